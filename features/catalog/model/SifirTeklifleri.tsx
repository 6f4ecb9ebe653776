import { View } from 'react-native'
import { space } from '@/design'
import {
  enUcuz,
  enUcuzRenk,
  eskiMi,
  fmtDate,
  fmtTry,
  fmtTryKisa,
  hafizaEtiketi,
  type RenkFiyati,
  type SifirSatiri,
  sifirRenkleri,
} from '@/domain'
import { Dugme, Grup, Kart, Metin, Rozet, Satir, SatirGrubu } from '@/ui'
import { tarayicidaAcan } from '../tarayicidaAcan'
import { DigerIlanlar } from './DigerIlanlar'

interface Props {
  /** The chosen storage, which has a price. */
  satir: SifirSatiri
  /** All storages of the model: they name its colours. */
  satirlar: readonly SifirSatiri[]
}

/** Who asks what for a new phone: the cheapest first, then everybody, each colour and the maker. */
export function SifirTeklifleri({ satir, satirlar }: Props) {
  const satista = satir.offers.length > 0
  const renkler = sifirRenkleri(satirlar, satir)
  return (
    <>
      <FiyatKarti satir={satir} />
      {satista && <DigerIlanlar satir={satir} />}
      <Grup
        baslik="Renkler"
        not={
          renkler.length
            ? 'Her rengin en ucuz teklifi; fiyatı yoksa bu hafızada ilan görülmedi'
            : 'Mağazalar bu modelde renk yazmadı'
        }
      >
        {renkler.map((renk, sira) => (
          <RenkSatiri key={renk.color} renk={renk} son={sira === renkler.length - 1} />
        ))}
      </Grup>
      {satista && satir.official && (
        <SatirGrubu
          baslik="Üretici"
          satirlar={[
            {
              alt: `${satir.official.store} · ${fmtDate(satir.official.observedAt)}`,
              baslik: 'Üretici çıkış fiyatı',
              onPress: tarayicidaAcan(satir.official.url),
              sag: <Metin sayi>{fmtTryKisa(satir.official.priceTry)}</Metin>,
              simge: 'checkmark.seal',
              testID: 'sifir-resmi',
            },
          ]}
        />
      )}
    </>
  )
}

/** The cheapest offer; while no store has the phone, the price of its maker. */
function FiyatKarti({ satir }: { satir: SifirSatiri }) {
  const { storageGb, official } = satir
  const teklif = enUcuz(satir)
  const fiyat = teklif ?? official
  if (!fiyat) return null
  const ac = tarayicidaAcan(fiyat.url)
  const renk = enUcuzRenk(satir)
  const gorulen = `${fiyat.store} · ${fmtDate(fiyat.observedAt)}`
  return (
    <Kart testID={`sifir-detay-${storageGb}`}>
      <View style={{ gap: space[1] }}>
        <Metin tur="dipnot">
          {teklif ? 'En ucuz' : 'Üretici fiyatı'} · {hafizaEtiketi(storageGb)}
          {renk && ` · ${renk}`}
        </Metin>
        <View style={FIYAT}>
          <Metin sayi testID={`sifir-fiyat-${storageGb}`} tur="buyuk">
            {fmtTry(fiyat.priceTry)}
          </Metin>
          {eskiMi(satir) && (
            <Rozet testID={`sifir-eski-${storageGb}`} ton="warning">
              Eski fiyat
            </Rozet>
          )}
        </View>
        <Metin tur="dipnot">{teklif ? gorulen : `${gorulen} · mağazalarda henüz ilan yok`}</Metin>
      </View>
      {ac && (
        <Dugme
          baslik={teklif ? 'Mağazada aç' : 'Üreticide aç'}
          onPress={ac}
          simge="arrow.up.right.square"
          testID={`sifir-ac-${storageGb}`}
          tur="ikincil"
        />
      )}
    </Kart>
  )
}

const FIYAT = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
} as const

function RenkSatiri({ renk: { color, teklif }, son }: { renk: RenkFiyati; son: boolean }) {
  return (
    <Satir
      alt={
        teklif
          ? `${teklif.store} · ${fmtDate(teklif.observedAt)}${teklif.fresh ? '' : ' · eski'}`
          : 'Bu hafızada fiyat yok'
      }
      baslik={color}
      onPress={tarayicidaAcan(teklif?.url)}
      sag={
        teklif ? (
          <Metin sayi>{fmtTryKisa(teklif.priceTry)}</Metin>
        ) : (
          <Metin tur="dipnot">Fiyat yok</Metin>
        )
      }
      simge="paintpalette"
      son={son}
      testID={`sifir-renk-${color}`}
    />
  )
}
