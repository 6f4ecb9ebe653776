import { z } from 'zod'
import { type KasaHareketi, type KasaYonu, ODEME_YOLLARI } from '@/domain'
import { cakisma } from '../hata'
import { hareketYaz, karsiHareketYaz, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { takasBelgeleri } from './belge'
import { belgeYok, type Kagit } from './kagit'

/** The money of documents. It enters the cash book when somebody says how it was paid, and only once. */

export const KasaGovdesi = z.object({ refId: z.guid(), method: z.enum(ODEME_YOLLARI) })

interface Kim {
  shopId: string
  userId: string
}

/** A document, a batch or a trade-in, whose papers count only by their difference. */
export function belgeOdemesiYaz(
  db: Veritabani,
  { shopId, userId }: Kim,
  { refId, method }: z.infer<typeof KasaGovdesi>,
  simdi: number,
): KasaHareketi {
  const kagit = db.tek<Kagit>('SELECT * FROM trade_papers WHERE id = ? OR swapId = ?', refId, refId)
  if (kagit?.shopId !== shopId) throw belgeYok()
  if (kagit.swapId && kagit.swapId !== refId) {
    throw cakisma('takas_farki', 'Takasta kasaya yalnız iki belgenin farkı işlenir.')
  }
  if (kagit.status !== 'issued') {
    throw cakisma('belge_gecersiz', 'Bu belge artık geçerli değil; tutarı kasaya işlenmez.')
  }
  const { amount, ...odeme } = kagidinOdemesi(db, kagit)
  const hareket = { ...odeme, shopId, userId, amountTry: tl(amount), method }
  return hareketYaz(db, { ...hareket, source: 'belge' }, simdi)
}

const odemeAnahtari = ({ id, swapId }: Pick<Kagit, 'id' | 'swapId'>) => `belge:${swapId ?? id}`

/** What the shop received for a paper or paid for it, in kuruş. */
export function kagidinOdemesi(db: Veritabani, kagit: Kagit) {
  const { tutar, refNo } = kagit.swapId
    ? takasFarki(db, kagit.swapId)
    : { tutar: kagit.kind === 'sale' ? kagit.amount : -kagit.amount, refNo: kagit.docNo }
  const dir: KasaYonu = tutar < 0 ? 'cikis' : 'giris'
  return {
    dir,
    amount: Math.abs(tutar),
    kategori: { ad: dir === 'cikis' ? 'Cihaz alışı' : 'Cihaz satışı' },
    refNo,
    tekrarAnahtari: odemeAnahtari(kagit),
  }
}

function takasFarki(db: Veritabani, swapId: string) {
  const { alis, satis } = takasBelgeleri(db, swapId)
  return { tutar: satis.amount - alis.amount, refNo: `${alis.docNo} + ${satis.docNo}` }
}

/** Gives back what was posted for a paper that is being cancelled, the way it was paid. */
export function odemeyiIadeEt(db: Veritabani, kim: Kim, kagit: Kagit, simdi: number): void {
  const odeme = kagidinOdemesi(db, kagit)
  karsiHareketYaz(
    db,
    {
      ...kim,
      neyin: odeme.tekrarAnahtari,
      kategori: { ad: odeme.dir === 'giris' ? 'Satış iadesi' : 'Alış iadesi' },
      source: 'belge_iade',
      tekrarAnahtari: `belge_iade:${kagit.swapId ?? kagit.id}`,
    },
    simdi,
  )
}
