import { z } from 'zod'
import { type KasaHareketi, type KasaYonu, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { cakisma } from '../hata'
import { hareketYaz, karsiHareketYaz, kasadakiHareket, tl } from '../kasa'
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

/** A paper's money as it stands in the cash book; undefined while nobody has posted it. */
const kasadakiOdeme = (db: Veritabani, kagit: Kagit) =>
  db.tek<{ id: string; method: OdemeYolu }>(
    'SELECT id, method FROM cash_moves WHERE id = ?',
    kasadakiHareket(db, kagit.shopId, odemeAnahtari(kagit)),
  )

/** The money of one phone's document, and whether somebody still has to post it. */
export function belgeninParasi(db: Veritabani, documentId: string) {
  const kagit = db.tek<Kagit>(
    'SELECT p.* FROM trade_papers p JOIN trade_documents d ON d.paperId = p.id WHERE d.id = ?',
    documentId,
  )
  if (!kagit) throw belgeYok()
  const odeme = kasadakiOdeme(db, kagit)
  const islenir = kagit.status === 'issued' && kagidinOdemesi(db, kagit).amount > 0
  return { odeme, bekliyor: !odeme && islenir, takas: kagit.swapId !== null }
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
