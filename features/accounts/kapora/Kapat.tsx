import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { Dugme, FormHatasi, type Gonderim, Kart, Metin, SatirGrubu, useUsteGetir } from '@/ui'
import type { AcilanKapora, KaporaKapanisi } from './sorgular'

const KAPANISLAR = {
  sold: {
    baslik: 'Satıldı, kapora düşülsün',
    metin: 'Ürünü kasa satışından satın; kapora kasada düşülür.',
  },
  refunded: {
    baslik: 'Kaporayı iade et',
    metin: 'Kapora müşteriye geri verilir; kasaya işlendiyse kasadan çıkar.',
  },
  kept: {
    baslik: 'Kapora gelir yazılsın',
    metin: 'Müşteri gelmedi; kapora dükkânda kalır, cihaz yeniden satışa açılır.',
  },
} as const

type SecimProps = {
  kapora: AcilanKapora
  sec: (kapanis: KaporaKapanisi) => void
  /** Left out until it is known which phone is kept. */
  satisBelgesi: (() => void) | undefined
}

/** A phone that has been sold, and nobody has said yet whether to the customer who had reserved it. */
const SATILAN_CIHAZ = {
  baslik: 'Ayıran müşteriye satıldı, kaporayı düş',
  metin: 'Ayırma satış belgesiyle kapanır; kapora satıştan düşülür.',
}

/** The ways in which a deposit ends. A phone is sold by its document, which then closes it. */
export function KapanisSecimi({
  kapora: { deviceId, deviceStatus, saleDocId, saleDocNo },
  sec,
  satisBelgesi,
}: SecimProps) {
  const satilir = deviceId !== null && deviceStatus === 'in_stock'
  return (
    <SatirGrubu
      baslik="Kapat"
      not={
        satilir
          ? 'Cihazı satış belgesiyle satın; belge kesilince açılan ekranda “kaporayı düş”e dokunun.'
          : undefined
      }
      satirlar={[
        satilir && {
          baslik: 'Satış belgesi kes',
          onPress: satisBelgesi,
          simge: 'arrow.up.doc',
          testID: 'kapora-satis-belgesi',
        },
        saleDocId !== null && {
          alt: `Satış belgesi ${saleDocNo}`,
          baslik: SATILAN_CIHAZ.baslik,
          onPress: () => sec('sold'),
          simge: 'tag',
          testID: 'kapora-dus',
        },
        deviceId === null && {
          baslik: KAPANISLAR.sold.baslik,
          onPress: () => sec('sold'),
          simge: 'cart',
          testID: 'kapora-sat',
        },
        {
          baslik: KAPANISLAR.refunded.baslik,
          onPress: () => sec('refunded'),
          simge: 'arrow.counterclockwise',
          testID: 'kapora-iade',
        },
        {
          baslik: KAPANISLAR.kept.baslik,
          onPress: () => sec('kept'),
          simge: 'banknote',
          testID: 'kapora-gelir',
        },
      ]}
    />
  )
}

type OnayProps = PropsWithChildren<{
  kapora: AcilanKapora
  kapanis: KaporaKapanisi
  yazma: Gonderim
  onayla: () => void
  vazgec: () => void
}>

export function KapanisOnayi({ kapora, kapanis, children, ...onay }: OnayProps) {
  const { yazma, onayla, vazgec } = onay
  const { baslik, metin } =
    kapanis === 'sold' && kapora.saleDocId ? SATILAN_CIHAZ : KAPANISLAR[kapanis]
  // The card opens at the page's end, mostly below the screen's edge.
  const yer = useUsteGetir(true)
  return (
    <View ref={yer}>
      <Kart testID="kapora-onay">
        <Metin role="heading" tur="baslik">
          {baslik}
        </Metin>
        <Metin tur="ikincil">{metin}</Metin>
        {children}
        <FormHatasi hata={yazma.error} />
        <Dugme
          baslik="Onayla"
          yazma={yazma}
          onPress={onayla}
          testID="kapora-onayla"
          tur={kapanis === 'refunded' ? 'yikici' : 'birincil'}
        />
        <Dugme baslik="Vazgeç" devreDisi={yazma.isPending} onPress={vazgec} tur="sade" />
      </Kart>
    </View>
  )
}
