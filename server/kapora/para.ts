import { z } from 'zod'
import { type KasaHareketi, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { belgeninParasi } from '../belge/para'
import { cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { type KaporaHareketi, kaporaParasiniYaz, kasadakiKapora } from './mahsup'
import type { KaporaSatiri } from './tablo'

export const KasaGovdesi = z.object({ reservationId: z.guid(), method: z.enum(ODEME_YOLLARI) })

/** Posts what is open of a deposit. */
export function kaporayiKasayaIsle(
  db: Veritabani,
  kapora: KaporaSatiri,
  { userId, method }: { userId: string; method: OdemeYolu },
  simdi: number,
): KasaHareketi {
  const { status } = kapora
  const kasada = kasadakiKapora(db, kapora)
  const hareket = status !== 'kept' && islenecek(db, kapora, method)
  if (!hareket || (status !== 'active' && !kasada.deposit) || kasada[hareket.yer]) {
    throw cakisma('kapora_kasada_yok', 'Bu kaporanın kasaya işlenecek parası yok.')
  }
  return kaporaParasiniYaz(db, kapora, { userId, ...hareket }, simdi)
}

function islenecek(
  db: Veritabani,
  { status, saleDocId, saleDocNo }: KaporaSatiri,
  method: OdemeYolu,
): Omit<KaporaHareketi, 'userId'> {
  if (status === 'active') return { yer: 'deposit', method }
  if (status === 'refunded') return { yer: 'refund', method }
  if (!saleDocId) return { yer: 'offset', method }
  const { odeme: satis, bekliyor, takas } = belgeninParasi(db, saleDocId)
  if (bekliyor) {
    throw cakisma(
      'kapora_belge_kasada_yok',
      takas
        ? 'Takas kasaya işlenmemiş, kapora ondan düşülemez. Müşteriden kalanı aldıysanız Kasa ekranından “Giriş” ile yazın.'
        : 'Satış kasaya işlenmemiş, kapora ondan düşülemez. Önce satışı belgesinin ekranından kasaya işleyin; kapora onunla düşülür.',
    )
  }
  // Paid the same way as the sale, whatever the phone says: the cash book subtracts it from the sale's money,
  // and the totals by method have to stay right.
  return { yer: 'offset', method: satis?.method, lowers: satis?.id, refNo: saleDocNo ?? undefined }
}
