import { View } from 'react-native'
import { refProxyText, suggestionReasonText, usedBaseText } from '@/contract/metinler'
import { space } from '@/design'
import {
  type Confidence,
  type DeviceKind,
  type DurumTonu,
  fmtDate,
  fmtKur,
  fmtTryAralik,
  fmtTryKisa,
  iyelikli,
  type NewPriceRef,
  networkLine,
  type PriceSuggestion,
  type SuggestionBody,
  sellTimeLine,
  suggestionSummary,
  type TlTutar,
  tablodan,
} from '@/domain'
import { Kart, Metin, Rozet, Uyari, useBuyukYazi, useDuyuru } from '@/ui'
import { BekleyenKart } from '../BekleyenKart'
import { NedenBuFiyat } from './NedenBuFiyat'
import { useOneri } from './sorgular'

/** What a shop could pay and ask for a phone in this condition, and why. */
export function Sonuc({ body }: { body: SuggestionBody }) {
  // Under another phone's name no price may stay, not even for a moment.
  return <Oneri body={body} key={body.catalogId} />
}

function Oneri({ body }: { body: SuggestionBody }) {
  const oneri = useOneri(body)
  if (!oneri.data) return <BekleyenKart okuma={oneri} />
  const { cevap, body: sorulan } = oneri.data
  return (
    <View
      style={oneri.isFetching && { opacity: 0.6 }}
      testID={oneri.isFetching ? 'fiyat-yenileniyor' : undefined}
    >
      {cevap.ok ? (
        <OneriKarti oneri={cevap} tur={sorulan.condition.deviceKind ?? 'used'} />
      ) : (
        <Uyari baslik="Öneri yok" simge="exclamationmark.triangle" testID="fiyat-yok" ton="warning">
          {suggestionReasonText(cevap)}
        </Uyari>
      )}
    </View>
  )
}

function OneriKarti({ oneri, tur }: { oneri: PriceSuggestion; tur: DeviceKind }) {
  const { ref, usedBase, network, daysToSell } = oneri
  const taban = usedBaseText(usedBase) ?? refProxyText(ref)
  const sure = sellTimeLine(daysToSell, 'sale')
  const kullanilmis = tur === 'used'
  return (
    <Kart testID="fiyat-sonuc">
      {ref && !kullanilmis && <SifirFiyati sifir={ref} tahmini={taban !== null} tur={tur} />}
      <Araliklar oneri={oneri} />
      <View style={{ gap: space[1] }}>
        {ref && kullanilmis && <SifiraGore oneri={oneri} sifir={ref} />}
        {taban && <Metin tur="dipnot">{taban}</Metin>}
        <Metin testID="fiyat-ag" tur="dipnot">
          {networkLine(network, 'sale', usedBase ? 'used_base' : ref && 'ref')}
        </Metin>
        {sure && (
          <Metin testID="fiyat-sure" tur="dipnot">
            {sure}
          </Metin>
        )}
      </View>
      <Guven oneri={oneri} />
      <NedenBuFiyat satirlar={oneri.factors} />
    </Kart>
  )
}

function sifirKaynagi({ source, store, observedAt }: NewPriceRef): string {
  if (source === 'official') return 'üretici çıkış fiyatı'
  if (source !== 'market') return 'katalogdaki elle fiyat'
  return [store ?? 'mağaza', observedAt && fmtDate(observedAt)].filter(Boolean).join(', ')
}

type SifirProps = { sifir: NewPriceRef; tahmini: boolean; tur: DeviceKind }

function SifirFiyati({ sifir, tahmini, tur }: SifirProps) {
  return (
    <View style={{ gap: space[1] }}>
      <Metin tur="dipnot">{tahmini ? 'Sıfır fiyatı (tahmini)' : 'Sıfır fiyatı'}</Metin>
      <Metin sayi testID="fiyat-sifir" tur="buyuk">
        {fmtTryKisa(sifir.priceTry)}
      </Metin>
      <Metin tur="dipnot">
        {sifirKaynagi(sifir)}
        {tur === 'new_mf' && ' · müşteri faturalı (MF) olduğu için biraz altında'}
      </Metin>
    </View>
  )
}

function Araliklar({ oneri }: { oneri: PriceSuggestion }) {
  const altAlta = useBuyukYazi()
  const { buyMinTry, buyMaxTry, sellMinTry, sellMaxTry } = oneri
  const alis = fmtTryAralik(buyMinTry, buyMaxTry)
  useDuyuru(`Alış aralığı ${alis}, satış aralığı ${fmtTryAralik(sellMinTry, sellMaxTry)}`, true)
  const aralik = (baslik: string, minTry: TlTutar, maxTry: TlTutar, testID: string) => (
    <View style={[{ gap: space[1] }, !altAlta && { flex: 1 }]}>
      <Metin tur="dipnot">{baslik}</Metin>
      <Metin sayi testID={testID} tur="baslik">
        {fmtTryAralik(minTry, maxTry)}
      </Metin>
      <Metin sayi tur="dipnot">
        Orta: {fmtTryKisa(suggestionSummary({ minTry, maxTry }).midTry)}
      </Metin>
    </View>
  )
  return (
    <View style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
      {aralik('Alış aralığı', buyMinTry, buyMaxTry, 'fiyat-alis')}
      {aralik('Satış aralığı', sellMinTry, sellMaxTry, 'fiyat-satis')}
    </View>
  )
}

/** What the phone costs new, and how near to that it sells. */
function SifiraGore({ oneri, sifir }: { oneri: PriceSuggestion; sifir: NewPriceRef }) {
  const { refPercent } = suggestionSummary({
    minTry: oneri.sellMinTry,
    maxTry: oneri.sellMaxTry,
    refTry: sifir.priceTry,
  })
  return (
    <Metin testID="fiyat-ref" tur="dipnot">
      Sıfırı {fmtTryKisa(sifir.priceTry)} ({sifirKaynagi(sifir)})
      {refPercent !== null && ` · satış ortası sıfırın %${iyelikli(refPercent)}`}
    </Metin>
  )
}

const GUVEN: Readonly<Record<Confidence, { ad: string; ton: DurumTonu }>> = {
  high: { ad: 'yüksek', ton: 'success' },
  medium: { ad: 'orta', ton: 'accent' },
  low: { ad: 'düşük', ton: 'neutral' },
}

/** How far the price can be trusted, and the exchange rate behind it. */
function Guven({ oneri: { confidence, rate } }: { oneri: PriceSuggestion }) {
  const { ad, ton } = tablodan(GUVEN, confidence, { ad: 'bilinmiyor', ton: 'neutral' } as const)
  return (
    <View style={GUVEN_SATIRI}>
      <Metin tur="dipnot">Güven</Metin>
      <Rozet ton={ton}>{ad}</Rozet>
      <Metin tur="dipnot">
        · kur {fmtKur(rate.usdTry)} ({rate.source}
        {rate.isFallback && ', yedek'})
      </Metin>
    </View>
  )
}

const GUVEN_SATIRI = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: space[1],
} as const
