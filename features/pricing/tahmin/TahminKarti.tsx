import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { PUBLIC_ESTIMATE_REASON_TEXT, refProxyText } from '@/contract/metinler'
import { space } from '@/design'
import {
  fmtKur,
  fmtTryAralik,
  fmtTryKisa,
  type NewPriceRef,
  type PriceEstimate,
  type SuggestionBody,
  tablodan,
} from '@/domain'
import { useMisafirIkinciEl } from '@/features/market'
import { Dugme, Kart, Metin, Uyari, useDurulan, useDuyuru } from '@/ui'
import { BekleyenKart } from '../BekleyenKart'
import { useTahmin } from './useTahmin'

const DURULMA_MS = 400

/** What shops could pay a guest for a phone. Whoever changes its condition is answered once they pause. */
export function TahminKarti({ body }: { body: SuggestionBody }) {
  const istek = JSON.stringify(body)
  const sorulan = useDurulan(istek, DURULMA_MS)
  const tahmin = useTahmin(sorulan)
  if (!tahmin.data) return <BekleyenKart okuma={tahmin} />
  const yenileniyor = tahmin.isFetching || sorulan !== istek
  return (
    <View style={yenileniyor && { opacity: 0.6 }}>
      {tahmin.data.ok ? (
        <Tahmin catalogId={body.catalogId} tahmin={tahmin.data} />
      ) : (
        <Uyari
          baslik="Tahmin yapılamadı"
          simge="exclamationmark.triangle"
          testID="kac-yok"
          ton="warning"
        >
          {tablodan(
            PUBLIC_ESTIMATE_REASON_TEXT,
            tahmin.data.reason,
            'Bu telefon için tahmin yapılamıyor.',
          )}
        </Uyari>
      )}
    </View>
  )
}

/** Only an offer of this very phone is what it costs new today. */
function sifirMetni(ref: NewPriceRef): string {
  const fiyat = fmtTryKisa(ref.priceTry)
  const baskaTelefondan = refProxyText(ref)
  if (baskaTelefondan) return baskaTelefondan
  if (ref.source === 'market') return `Sıfırı bugün ${fiyat}`
  return `${ref.source === 'official' ? 'Üretici çıkış fiyatı' : 'Sıfır fiyatı'} ${fiyat}`
}

function Tahmin({ catalogId, tahmin }: { catalogId: string; tahmin: PriceEstimate }) {
  const router = useRouter()
  const ikinciEl = useMisafirIkinciEl().data?.items.find((satir) => satir.catalogId === catalogId)
  const { ref, usedBase, rate } = tahmin
  const aralik = fmtTryAralik(tahmin.buyMinTry, tahmin.buyMaxTry)
  useDuyuru(`Varnocuların ödeyebileceği aralık ${aralik}`, true)
  return (
    <Kart testID="kac-sonuc">
      <View style={{ gap: space[1] }}>
        <Metin tur="dipnot">Varnocuların ödeyebileceği aralık</Metin>
        <Metin sayi testID="kac-alis" tur="buyuk">
          {aralik}
        </Metin>
      </View>
      <View style={{ gap: space[1] }}>
        {ref ? (
          <Metin testID="kac-sifir" tur="dipnot">
            {sifirMetni(ref)}
          </Metin>
        ) : (
          usedBase && (
            <Metin testID="kac-taban" tur="dipnot">
              {usedBase.estimated
                ? 'Tahmini tavsiye fiyattan hesaplandı, aralık geniş.'
                : 'Tavsiye fiyat listesinden hesaplandı.'}
            </Metin>
          )
        )}
        {ikinciEl && (
          <Metin testID="kac-satis" tur="dipnot">
            Varnocuların ikinci el satış fiyatı ~{fmtTryKisa(ikinciEl.medianTry)}
          </Metin>
        )}
        <Metin tur="dipnot">
          Kur {fmtKur(rate.usdTry)}
          {rate.isFallback && ' (yedek)'}
        </Metin>
      </View>
      <Uyari testID="kac-not">
        Kesin fiyat değildir; telefonu gören varnocu belirler. Ekran, pil ve garanti durumu fiyatı
        değiştirir.
      </Uyari>
      <Dugme
        baslik="Yakındaki varnocular"
        onPress={() => router.navigate('/bul')}
        simge="map"
        testID="kac-bul"
        tur="ikincil"
      />
    </Kart>
  )
}
