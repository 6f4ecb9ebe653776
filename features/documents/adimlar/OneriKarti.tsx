/*
 * Shows the price range suggested for the phone of a draft, or a sentence on why there is none.
 * The caller asks the question and passes its state in `oneri`; a usable answer gets the full
 * card, everything else a small one with a spinner or a reason. The direction of the deal decides
 * whether buying or selling amounts are shown. Nothing changes the draft here by itself: the
 * button passes the middle amount to `yaz`.
 */
import type { ComponentProps } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { refProxyText, suggestionReasonText, usedBaseText } from '@/contract/metinler'
import { space } from '@/design'
import {
  ayrilmaz,
  type Confidence,
  fmtDate,
  fmtKur,
  fmtTry,
  type IslemYonu,
  iyelikli,
  type NewPriceRef,
  networkLine,
  type OneriYaniti,
  type PriceSuggestion,
  sellTimeLine,
  suggestionSummary,
  type Taslak,
  tablodan,
} from '@/domain'
import { NedenBuFiyat } from '@/features/pricing'
import { Dugme, Kart, Metin, Yukleniyor } from '@/ui'

export interface OneriProps {
  /** The question for a price, as it stands; null while too little is known of the phone. */
  oneri: { pending: boolean; data: OneriYaniti | null } | null
}

type Props = OneriProps & {
  t: Taslak
  /** Takes over an amount. */
  yaz: (tutar: string) => void
}

/** What the phone is worth, or why nobody can say. */
export function OneriKarti({ oneri, t, yaz }: Props) {
  const { fontScale } = useWindowDimensions()
  // As high as an answer mostly is: the amount below keeps its place, however late that comes.
  const yer = oneri && { minHeight: CEVAP_BOYU * fontScale }
  // An answer with `ok` false brings its own reason. A question that is no longer pending and has
  // no answer counts as failed, and with no question at all the draft tells what is lacking.
  const yanit = oneri?.data
  if (yanit?.ok) return <Oneri oneri={yanit} style={yer} t={t} yaz={yaz} />
  return (
    <Kart style={yer}>
      <Baslik>{ARALIK_ADI[t.tur]}</Baslik>
      {oneri?.pending ? (
        <Yukleniyor />
      ) : oneri && !yanit ? (
        <Metin tur="ikincil">Öneri alınamadı.</Metin>
      ) : (
        <Metin testID="oneri-yok" tur="ikincil">
          {yanit ? suggestionReasonText(yanit) : eksikBilgi(t)}
        </Metin>
      )}
    </Kart>
  )
}

/**
 * Meant for a font scale of 1 and multiplied by the real one: at 1.5 the card is at least 480
 * high. Without a question no height is reserved.
 */
const CEVAP_BOYU = 320

const ARALIK_ADI: Readonly<Record<IslemYonu, string>> = {
  purchase: 'Önerilen alış aralığı',
  sale: 'Önerilen satış aralığı',
}

/** Why no price can be asked for. A sale may leave the condition open. */
function eksikBilgi({ stok, cihaz }: Taslak): string {
  // Stock comes first because the record of such a phone decides, whatever the draft's own fields
  // hold. A catalog model comes with its storage, so past that point just the scores can be
  // lacking.
  if (stok) return 'Stok kaydında katalog modeli ya da durumu yok; fiyat önerisi yapılamıyor.'
  if (cihaz.katalog) return 'Fiyat önerisi için ekran ve gövde puanı gerekli.'
  return cihaz.hafiza.trim()
    ? 'Fiyat önerisi için cihaz katalogdan seçilmeli.'
    : 'Fiyat önerisi için hafıza da gerekli: Cihaz adımında yazın ya da cihazı katalogdan seçin.'
}

function Baslik({ children }: { children: string }) {
  return (
    <Metin role="heading" tur="dipnot">
      {children}
    </Metin>
  )
}

type CevapProps = Omit<Props, 'oneri'> &
  Pick<ComponentProps<typeof Kart>, 'style'> & { oneri: PriceSuggestion }

function Oneri({ oneri, style, t, yaz }: CevapProps) {
  const { tur, stok, cihaz } = t
  const { ref, usedBase, rate } = oneri
  const [minTry, maxTry] =
    tur === 'purchase' ? [oneri.buyMinTry, oneri.buyMaxTry] : [oneri.sellMinTry, oneri.sellMaxTry]
  // Without a reference price `refTry` is undefined. The percentage may be null, and is then left
  // out of the text.
  const { midTry, refPercent } = suggestionSummary({ minTry, maxTry, refTry: ref?.priceTry })
  const aralik = `${ayrilmaz(fmtTry(minTry))} – ${ayrilmaz(fmtTry(maxTry))}`
  // A stock record that doesn't tell the kind counts as used. The kind decides what stands large:
  // the price of a new one if the phone isn't used and a reference exists, otherwise the range.
  const cihazTuru = stok ? (stok.deviceKind ?? 'used') : cihaz.turu
  // The text on the used base goes before the one on the reference. Either of them also turns the
  // heading of the new price into an estimate.
  const dayanak = usedBaseText(usedBase) ?? refProxyText(ref)
  const dayanakNotu = dayanak && (
    <Metin testID="oneri-vekil" tur="dipnot">
      {dayanak}
    </Metin>
  )
  const sure = sellTimeLine(oneri.daysToSell, tur)
  // The button writes whole amounts without their decimals: "12500.00" becomes "12500", while
  // "12500.50" stays as it is.
  return (
    <Kart style={style}>
      <View style={{ gap: space[1] }}>
        {ref && cihazTuru !== 'used' ? (
          <>
            <Baslik>{dayanak ? 'Sıfır fiyatı (tahmini)' : 'Sıfır fiyatı'}</Baslik>
            <Metin sayi testID="oneri-sifir-fiyat" tur="buyuk">
              {fmtTry(ref.priceTry)}
            </Metin>
            <Metin testID="oneri-sifir" tur="dipnot">
              {sifirKaynagi(ref)}
              {cihazTuru === 'new_mf' && ' · müşteri faturalı (MF) olduğu için biraz altında'}
            </Metin>
            {dayanakNotu}
            <Metin sayi testID="oneri-aralik" tur="ikincil">
              {ARALIK_ADI[tur]}: {aralik}
            </Metin>
          </>
        ) : (
          <>
            <Baslik>{ARALIK_ADI[tur]}</Baslik>
            <Metin sayi testID="oneri-aralik" tur="buyuk">
              {aralik}
            </Metin>
            {ref && (
              <Metin testID="oneri-sifir" tur="dipnot">
                Sıfırı {fmtTry(ref.priceTry)} ({sifirKaynagi(ref)})
                {refPercent !== null && ` · bu cihaz sıfırın %${iyelikli(refPercent)}`}
              </Metin>
            )}
            {dayanakNotu}
          </>
        )}
        <Metin testID="oneri-ag" tur="dipnot">
          {networkLine(oneri.network, tur, usedBase ? 'used_base' : ref && 'ref')}
        </Metin>
        {sure && (
          <Metin testID="oneri-sure" tur="dipnot">
            {sure}
          </Metin>
        )}
        <Metin tur="dipnot">
          Güven: {tablodan(GUVEN, oneri.confidence, 'bilinmiyor')} · kur {fmtKur(rate.usdTry)} (
          {rate.source}
          {rate.isFallback && ', yedek'})
        </Metin>
      </View>
      <NedenBuFiyat satirlar={oneri.factors} />
      <Dugme
        baslik={`${fmtTry(midTry)} yaz`}
        onPress={() => yaz(midTry.replace(/\.00$/, ''))}
        testID="oneri-yaz"
        tur="ikincil"
      />
    </Kart>
  )
}

const GUVEN: Readonly<Record<Confidence, string>> = { low: 'düşük', medium: 'orta', high: 'yüksek' }

/**
 * A store and a day are named for market prices alone. With neither known, the text reads "mağaza,
 * güncel".
 */
function sifirKaynagi({ source, store, observedAt }: NewPriceRef): string {
  if (source === 'official') return 'üretici çıkış fiyatı'
  if (source !== 'market') return 'katalogdaki elle fiyat'
  return `${store ?? 'mağaza'}, ${observedAt ? fmtDate(observedAt) : 'güncel'}`
}
