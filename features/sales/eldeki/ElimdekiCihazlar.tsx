import { useLocalSearchParams } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import { AGING_DAYS, ayrilmaz, fmtTry, type StockSummary, TUM_MARKALAR } from '@/domain'
import { useElimdekiSatirlar } from '@/features/devices'
import { markaLogosu } from '@/features/market'
import { useAcikYol, useGit } from '@/shell'
import { Bekleme, Bos, Dugme, Katlanan, MarkaLogo, Metin, Ozet, OzetSerit, Sayfa } from '@/ui'
import { EldekiListesi } from './EldekiListesi'

/** The phones that the shop has for sale: by brand, searched, sorted, and each with all that is known of it. */
export function ElimdekiCihazlar() {
  const { marka } = useLocalSearchParams<{ marka?: string }>()
  const elimdeki = useElimdekiSatirlar()
  const { eldekiler, satirlar, markalar } = elimdeki
  if (!eldekiler.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[eldekiler]} />
      </Sayfa>
    )
  }
  const bos = satirlar.length === 0
  return (
    <Sayfa okumalar={[eldekiler]}>
      {marka ? (
        <View style={BASLIK}>
          {marka !== TUM_MARKALAR && (
            <MarkaLogo boyut={34} logo={markaLogosu(markalar, marka)} marka={marka} />
          )}
          <Metin role="heading" style={{ flex: 1 }} tur="buyuk">
            {marka === TUM_MARKALAR ? 'Tüm cihazlar' : marka}
          </Metin>
        </View>
      ) : (
        <Eylemler ozet={bos ? null : eldekiler.data.summary} />
      )}
      {bos ? (
        <Bos baslik="Stokta cihaz yok" simge="square.stack.3d.up" testID="stok-bos">
          Alım belgesi kestiğiniz ya da elle eklediğiniz cihazlar satılana kadar burada görünür.
        </Bos>
      ) : (
        <EldekiListesi {...elimdeki} marka={marka} />
      )}
    </Sayfa>
  )
}

const BASLIK = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const

/** The way to add a phone. The rest is folded, so that the phones are in sight. */
function Eylemler({ ozet }: { ozet: StockSummary | null }) {
  const git = useGit()
  const stokta = useAcikYol()('/stok')
  const stok = stokta && (
    <Dugme
      baslik="Aksesuar ve parça stoku"
      onPress={() => git('/stok')}
      simge="shippingbox"
      testID="elimdeki-stok"
      tur="sade"
    />
  )
  return (
    <>
      <Dugme
        baslik="Cihaz ekle"
        onPress={() => git('/elimdeki-cihazlar/ekle')}
        simge="plus"
        testID="stok-ekle"
      />
      {ozet ? (
        <Katlanan
          alt={`Özet, vitrin etiketi${stokta ? ', aksesuar stoku' : ''}`}
          baslik={`${ozet.devices} cihaz · ${ayrilmaz(fmtTry(ozet.capitalTry))}`}
          testID="stok-ozet"
        >
          <Ozetler ozet={ozet} />
          <View>
            <Dugme
              baslik="Vitrin etiketi"
              onPress={() => git('/elimdeki-cihazlar/etiket')}
              simge="printer"
              testID="elimdeki-etiket"
              tur="sade"
            />
            {stok}
          </View>
        </Katlanan>
      ) : (
        stok
      )}
    </>
  )
}

function Ozetler({ ozet }: { ozet: StockSummary }) {
  const { devices, capitalTry, avgDaysInStock, aging, unknownPrice } = ozet
  return (
    <View style={{ gap: 10 }}>
      <OzetSerit>
        <Ozet deger={`${devices}`} etiket="Cihaz" />
        <Ozet deger={fmtTry(capitalTry)} etiket="Bağlı para" />
      </OzetSerit>
      <OzetSerit>
        <Ozet
          deger={avgDaysInStock === null ? '-' : `${avgDaysInStock} gün`}
          etiket="Ortalama bekleme"
        />
        <Ozet deger={`${aging}`} etiket={`${AGING_DAYS} günden uzun`} />
      </OzetSerit>
      {unknownPrice > 0 && (
        <Metin tur="dipnot">
          {`${unknownPrice} cihazın alış fiyatı bilinmiyor; bağlı paraya girmedi.`}
        </Metin>
      )}
    </View>
  )
}
