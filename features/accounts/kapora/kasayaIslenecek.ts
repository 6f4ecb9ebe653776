import type { KaporaKaydi } from '@/domain'

/** What of the money somebody has yet to post. */
export function kasayaIslenecek({ status, cash, saleDocId }: KaporaKaydi) {
  if (status === 'active') {
    return cash?.deposit ? null : { baslik: 'Kaporayı kasaya işle', odemeSorulur: true }
  }
  if (!cash?.deposit) return null
  if (status === 'refunded') {
    return cash.refund ? null : { baslik: 'İadeyi kasaya işle', odemeSorulur: true }
  }
  return status === 'sold' && !cash.offset
    ? { baslik: 'Kapora mahsubunu kasaya işle', odemeSorulur: !saleDocId }
    : null
}
