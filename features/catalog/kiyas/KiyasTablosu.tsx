import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { LOSS_REASON_TEXT } from '@/contract/metinler'
import { font, space } from '@/design'
import {
  fmtDate,
  fmtTryKisa,
  KIYAS_EN_COK,
  type KiyasGrubu,
  type KiyasTelefonu,
  kiyasTablosu,
  tablodan,
} from '@/domain'
import { Kart, Metin, Secim } from '@/ui'
import { type Duzen, TABLO_KENARI, useDuzen } from './duzen'
import { TabloBasligi } from './TabloBasligi'
import { TabloSatiri } from './TabloSatiri'
import type { useAdlarGecildi } from './useAdlarGecildi'

export type Kip = 'tum' | 'fark'

type Props = Omit<ComponentProps<typeof TabloBasligi>, keyof Duzen | 'onLayout'> & {
  kip: Kip
  kipSec: (kip: Kip) => void
  yer: ReturnType<typeof useAdlarGecildi>['yer']
}

/** A column for each phone: its prices, then its specifications with the better values in green. */
export function KiyasTablosu({ kip, kipSec, yer, ac, cikar, ekle, ...sutunlar }: Props) {
  const { telefonlar } = sutunlar
  const duzen = { ...sutunlar, ...useDuzen(sutunlar) }
  const gruplar = kiyasTablosu(telefonlar.map(({ specs }) => specs))
  // One phone differs from nobody, and would be left without any specifications.
  const farkSorulur = telefonlar.length > 1 && gruplar.length > 0
  const yalnizFarklar = farkSorulur && kip === 'fark'
  const gorunenler = yalnizFarklar ? farklilar(gruplar) : gruplar
  return (
    <>
      {farkSorulur && (
        <Secim deger={kip} etiket="Gösterilen özellikler" sec={kipSec} secenekler={KIPLER} />
      )}
      <View onLayout={yer.tablo}>
        <Kart style={{ paddingHorizontal: TABLO_KENARI }} testID="kiyas-tablo">
          <TabloBasligi {...duzen} ac={ac} cikar={cikar} ekle={ekle} onLayout={yer.adlar} />
          <View>
            {pazarSatirlari(telefonlar).map(({ id, ad, deger }) => (
              <TabloSatiri
                {...duzen}
                ad={ad}
                degerler={telefonlar.map(deger)}
                key={id}
                testID={`kiyas-${id}`}
              />
            ))}
          </View>
          {gorunenler.map(({ baslik, satirlar }) => (
            <View key={baslik} style={{ gap: space[1] }} testID={`kiyas-grup-${baslik}`}>
              <Metin role="heading" style={{ fontWeight: font.weight.bold }} tur="dipnot">
                {baslik}
              </Metin>
              <View>
                {satirlar.map(({ ad, degerler, iyi }) => (
                  <TabloSatiri
                    {...duzen}
                    ad={ad}
                    degerler={degerler.map((deger) => deger ?? YOK)}
                    iyi={iyi}
                    key={ad}
                    testID={`kiyas-${ad}`}
                  />
                ))}
              </View>
            </View>
          ))}
          {yalnizFarklar && !gorunenler.length && (
            <Metin testID="kiyas-fark-yok" tur="ikincil">
              Bilinen özelliklerin hepsi aynı.
            </Metin>
          )}
        </Kart>
      </View>
      <Metin tur="dipnot">{DIPNOT}</Metin>
    </>
  )
}

const KIPLER = [
  { id: 'tum', ad: 'Tüm özellikler', testID: 'kiyas-tum' },
  { id: 'fark', ad: 'Yalnız farklar', testID: 'kiyas-farklar' },
] as const

const DIPNOT = `Sıfır: mağazalardaki en ucuz (yoksa üretici). İkinci el: varnocuların son 30 gün satış ortası, en az 5 satış ve 3 varnocu olunca. Değer kaybı: model ailesinin fiyat eğrisinden tahmin; kesin değildir. Yeşil: o satırda daha iyi değer; bilinmeyen ve zevk işi olan (ekran boyutu, işlemci adı) işaretlenmez. En çok ${KIYAS_EN_COK} telefon karşılaştırılır.`

const YOK = '—'

function farklilar(gruplar: readonly KiyasGrubu[]): KiyasGrubu[] {
  return gruplar
    .map((grup) => ({ ...grup, satirlar: grup.satirlar.filter(({ fark }) => fark) }))
    .filter(({ satirlar }) => satirlar.length > 0)
}

interface PazarSatiri {
  id: string
  ad: string
  deger: (telefon: KiyasTelefonu) => string
}

const FIYATLAR: readonly PazarSatiri[] = [
  { id: 'sifir', ad: 'Sıfır', deger: ({ newMinTry }) => (newMinTry ? fmtTryKisa(newMinTry) : YOK) },
  {
    id: 'ikinci',
    ad: 'İkinci el (varnocu)',
    deger: ({ used }) => (used ? `~${fmtTryKisa(used.medianTry)}` : 'Yeterli işlem yok'),
  },
  {
    id: 'kayip',
    ad: '1 yılda değer kaybı',
    deger: ({ loss1y }) =>
      loss1y.ok ? `%${loss1y.percent}` : tablodan(LOSS_REASON_TEXT, loss1y.reason, YOK),
  },
  {
    id: 'cikis',
    ad: 'Çıkış',
    deger: ({ releaseDate }) => (releaseDate ? fmtDate(releaseDate) : YOK),
  },
]

const TURKIYE_SATISI: PazarSatiri = {
  id: 'tr',
  ad: 'Türkiye satışı',
  deger: ({ abroad }) => (abroad ? 'Görülmedi (yurt dışı)' : 'Var'),
}

function pazarSatirlari(telefonlar: readonly KiyasTelefonu[]): readonly PazarSatiri[] {
  return telefonlar.some(({ abroad }) => abroad) ? [...FIYATLAR, TURKIYE_SATISI] : FIYATLAR
}
