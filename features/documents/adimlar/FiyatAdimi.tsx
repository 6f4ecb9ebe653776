import { font } from '@/design'
import {
  ayrilmaz,
  fmtAn,
  fmtKur,
  fmtTry,
  type Kur,
  parsePriceTry,
  sellTimeForPrice,
} from '@/domain'
import { Alan, Kart, Metin } from '@/ui'
import type { AdimProps } from './adim'
import { OneriKarti, type OneriProps } from './OneriKarti'

type Props = AdimProps &
  OneriProps & {
    /** The rate that the document will carry. */
    kur: Kur | null
    /** Enter in the amount goes on, as the wizard's own button does. */
    ileri?: () => void
  }

/** What the shop pays or gets, beside what the phone is worth. */
export function FiyatAdimi({ t, set, oneri, kur, ileri }: Props) {
  const { tur, fiyat } = t
  const tutar = parsePriceTry(fiyat)
  const yanit = oneri?.data
  const sure =
    tur === 'sale' && yanit?.ok
      ? sellTimeForPrice(yanit.daysToSell, tutar, yanit.sellMinTry, yanit.sellMaxTry)
      : null
  const yaz = (yazilan: string) => set((eski) => ({ ...eski, fiyat: yazilan }))
  return (
    <>
      <OneriKarti oneri={oneri} t={t} yaz={yaz} />
      <Kart>
        <Alan
          eksik={!tutar}
          etiket={tur === 'purchase' ? 'Ödenen tutar (TL)' : 'Satış tutarı (TL)'}
          keyboardType="decimal-pad"
          onChangeText={yaz}
          onSubmitEditing={() => ileri?.()}
          placeholder="15.000"
          returnKeyType="go"
          style={{ fontSize: font.size.title1, fontVariant: ['tabular-nums'] }}
          testID="fiyat"
          value={fiyat}
        />
        {/* Its line stays: "15." on the way to "15.000" is no amount. */}
        <Metin sayi testID={tutar ? 'fiyat-gosterim' : undefined} tur="dipnot">
          {tutar ? fmtTry(tutar) : ' '}
        </Metin>
        {sure && (
          <Metin testID="fiyat-sure" tur="dipnot">
            {sure}
          </Metin>
        )}
        {kur && (
          <Metin testID="kur" tur="dipnot">
            Belgeye yazılacak kur: {fmtKur(kur.usdTry)} USD/TRY · {kur.source}
            {kur.isFallback && ' (yedek kaynak)'} · {ayrilmaz(fmtAn(kur.receivedAt))}
          </Metin>
        )}
      </Kart>
    </>
  )
}
