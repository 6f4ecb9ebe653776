import {
  adimTanimlari,
  bugun,
  deviceLabel,
  eksik,
  type Kur,
  satirAdimlari,
  type TopluSatir,
} from '@/domain'
import { Dugme, Gizlenen, HataSatiri, Metin } from '@/ui'
import {
  CihazAdimi,
  FiyatAdimi,
  FotoAdimi,
  FotoSahibi,
  KontrolAdimi,
  type TaslakYaz,
} from '../adimlar'
import { SihirbazSayfasi, useBelgeAdimlari, useBelgeOnerisi } from '../sihirbaz'
import { SatirImei } from './SatirImei'

type Props = {
  satir: TopluSatir
  /** Its place, from 0. */
  sira: number
  /** Another phone of the batch has the same number. */
  ayniVar: boolean
  kur: Kur | null
  set: TaslakYaz
  kapat: () => void
  cikar: () => void
}

/** Fills in one phone of the batch. What is typed is in the batch at once. */
export function SatirDuzenleyici({ satir, sira, ayniVar, kur, set, kapat, cikar }: Props) {
  const { t } = satir
  const akis = useBelgeAdimlari(adimTanimlari(satirAdimlari(t)), {
    birak: kapat,
    // The lookup's age doesn't count here: old ones are renewed when the batch is issued.
    eksik: (adim) => eksik(adim, t, bugun(), t.imei?.zaman ?? 0),
  })
  const oneri = useBelgeOnerisi(t, akis.adim === 'fiyat', set)
  const sonAdim = akis.sira === akis.adet - 1
  const ileri = () => akis.ilerle(kapat)

  return (
    <SihirbazSayfasi
      akis={akis}
      alt={<Dugme baslik="Bu cihazı çıkar" onPress={cikar} testID="satir-cikar" tur="sade" />}
      bitir={kapat}
      cikis="Listeye dön"
      ileri={sonAdim ? { baslik: 'Cihazı kaydet', simge: 'checkmark' } : { baslik: 'İleri' }}
      onEk="satir"
      rozet={t.stokCihaz && <Metin tur="ikincil">{deviceLabel(t.stokCihaz)}</Metin>}
      ust={`${sira + 1}. cihaz`}
    >
      {/* Goes on asking while the other steps are filled in. */}
      <Gizlenen gorunur={akis.adim === 'imei'}>
        <SatirImei arandi={akis.adim === 'imei' ? akis.arandi : 0} satir={satir} set={set} />
      </Gizlenen>
      {akis.adim === 'imei' && ayniVar && (
        <HataSatiri>Bu IMEI listede zaten var; bir cihaz iki kez eklenmez.</HataSatiri>
      )}
      {akis.adim === 'cihaz' && <CihazAdimi set={set} t={t} tac={t.imei?.lookup.tac ?? null} />}
      {akis.adim === 'kontrol' && <KontrolAdimi set={set} t={t} />}
      {akis.adim === 'fiyat' && (
        <FiyatAdimi ileri={ileri} kur={kur} oneri={oneri} set={set} t={t} />
      )}
      {akis.adim === 'foto' && (
        <FotoSahibi value={satir.id}>
          <FotoAdimi set={set} t={t} />
        </FotoSahibi>
      )}
    </SihirbazSayfasi>
  )
}
