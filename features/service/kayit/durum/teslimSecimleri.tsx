/*
 * Two controlled inputs for handing a repair over: its warranty in days and how it was paid.
 * Neither keeps state: the value comes in as `deger`, and a choice goes out through `sec`, both
 * typed by their field of the form.
 */
import { View } from 'react-native'
import { type DurumFormu, fmtTry, GARANTI_SECENEKLERI, type KasaYolu, type TlTutar } from '@/domain'
import { KasaNotu, OdemeSecimi } from '@/features/records'
import { AdliSecim, Metin } from '@/ui'

type Props<Alan extends keyof DurumFormu> = {
  deger: DurumFormu[Alan]
  sec: (deger: DurumFormu[Alan]) => void
}

/**
 * Ids are strings here, so 0 becomes "0" and reads "Yok"; `GarantiSecimi` finds the number again
 * by the same conversion.
 */
const GARANTILER = GARANTI_SECENEKLERI.map((gun) => ({
  id: String(gun),
  ad: gun ? `${gun} gün` : 'Yok',
  testID: `teslim-garanti-${gun}`,
}))

export function GarantiSecimi({ deger, sec }: Props<'garanti'>) {
  return (
    <View style={ARALIK}>
      <AdliSecim
        deger={String(deger)}
        etiket="Garanti"
        sec={(secilen) => sec(GARANTI_SECENEKLERI.find((gun) => String(gun) === secilen) ?? 0)}
        secenekler={GARANTILER}
      />
      <Metin tur="dipnot">
        Bitiş teslimden sayılır; müşteri uygulamada görür. Garanti dönüşü bu kayda bağlanır.
      </Metin>
    </View>
  )
}

type OdemeProps = Props<'odeme'> & {
  /** Undefined while what is typed can't be read. */
  ucret: TlTutar | null | undefined
  yolu: KasaYolu
}

export function TeslimOdemesi({ deger, sec, ucret, yolu }: OdemeProps) {
  // Unreadable input counts as a fee, while null and zero both come to 0 and mean none.
  const ucretli = ucret === undefined || Number(ucret) > 0
  // Without 'simdi' there is no payment to choose: a note stands here, or nothing if there is no
  // fee.
  if (yolu !== 'simdi') {
    return ucretli && <KasaNotu nereden="bu kaydın ekranından" testID="teslim-kasaya" yolu={yolu} />
  }
  return (
    <View style={ARALIK}>
      <OdemeSecimi adli deger={deger} havale="Havale" sec={sec} testID="teslim-yol" yok="İşleme" />
      <Metin testID="teslim-kasaya" tur="dipnot">
        {ucretli
          ? `Son ücret${ucret ? ` ${fmtTry(ucret)}` : ''} kasaya giriş olarak işlenir; ikinci kez işlenmez. "İşleme" seçerseniz kasaya yazılmaz.`
          : 'Ücret yok; kasaya bir şey yazılmaz.'}
      </Metin>
    </View>
  )
}

const ARALIK = { gap: 6 }
