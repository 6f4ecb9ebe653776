import { z } from 'zod'
import { type KasaHareketi, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { belgeninParasi } from '../belge/para'
import { cakisma } from '../hata'
import { hareketYaz, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { KAPORA_ANAHTARLARI, type KaporaCikisi, kaporayiCikar, kasadakiKapora } from './mahsup'
import type { KaporaSatiri } from './tablo'

export const KasaGovdesi = z.object({ reservationId: z.guid(), method: z.enum(ODEME_YOLLARI) })

/** Posts what is open of a deposit. Asked for again it answers with the move that stands. */
export function kaporayiKasayaIsle(
  db: Veritabani,
  kapora: KaporaSatiri,
  { userId, method }: { userId: string; method: OdemeYolu },
  simdi: number,
): KasaHareketi {
  const { id, shopId, status, deposit } = kapora
  if (status === 'active') {
    return hareketYaz(
      db,
      {
        shopId,
        userId,
        dir: 'giris',
        amountTry: tl(deposit),
        method,
        kategori: { ad: 'Kapora' },
        source: 'kapora',
        tekrarAnahtari: KAPORA_ANAHTARLARI.deposit(id),
      },
      simdi,
    )
  }
  const kasada = status !== 'kept' && kasadakiKapora(db, kapora).deposit
  const cikan =
    kasada && kaporayiCikar(db, kapora, { userId, ...cikisYolu(db, kapora, method) }, simdi)
  if (!cikan) throw cakisma('kapora_kasada_yok', 'Bu kaporanın kasaya işlenecek parası yok.')
  return cikan
}

function cikisYolu(
  db: Veritabani,
  { status, saleDocId, saleDocNo }: KaporaSatiri,
  method: OdemeYolu,
): Omit<KaporaCikisi, 'userId'> {
  if (status === 'refunded') return { is: 'refund', method }
  if (!saleDocId) return { is: 'offset', method }
  const { odeme: satis, bekliyor } = belgeninParasi(db, saleDocId)
  if (bekliyor) {
    throw cakisma(
      'kapora_belge_kasada_yok',
      'Satış kasaya işlenmemiş, kapora ondan düşülemez. Müşteriden kalanı aldıysanız Kasa ekranından “Giriş” ile yazın.',
    )
  }
  return { is: 'offset', satis, refNo: saleDocNo ?? undefined }
}
