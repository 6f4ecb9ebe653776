import type { KaporaKaydi } from '@/domain'

/** Of what somebody has to say how it was paid. An offset goes the way that the sale was paid. */
export const ODEME_SORULARI = {
  alindi: 'Kapora nasıl alındı?',
  iade: 'Kapora nasıl geri veriliyor?',
  satis: 'Satış nasıl ödendi? Kapora ondan düşülür.',
} as const

interface Islenecek {
  baslik: string
  /** None where the cash book knows it. */
  soru: keyof typeof ODEME_SORULARI | null
}

/** What of the money somebody has yet to post. */
export function kasayaIslenecek({ status, cash, saleDocId }: KaporaKaydi): Islenecek | null {
  if (status === 'active') {
    return cash?.deposit ? null : { baslik: 'Kaporayı kasaya işle', soru: 'alindi' }
  }
  if (!cash?.deposit) return null
  if (status === 'refunded') {
    return cash.refund ? null : { baslik: 'İadeyi kasaya işle', soru: 'iade' }
  }
  return status === 'sold' && !cash.offset
    ? { baslik: 'Kapora mahsubunu kasaya işle', soru: saleDocId ? null : 'satis' }
    : null
}
