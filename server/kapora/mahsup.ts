import { bugun, type KaporaKaydi, type KasaHareketi, type OdemeYolu, type Taninan } from '@/domain'
import { gunKapali, hareketYaz, karsiHareketYaz, tl, type YeniHareket } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import type { KaporaSatiri } from './tablo'

// A deposit's money in the cash book: taken, and then paid back or offset against the sale. The sale's own
// money stands there in full, so an offset takes the deposit out again. Where a sale is cancelled it goes on
// from there: each move takes back the one before, and the last one tells where the money is.

type Yer = keyof NonNullable<KaporaKaydi['cash']>

export const KAPORA_YERLERI = {
  deposit: { dir: 'giris', source: 'kapora', kategori: 'Kapora' },
  refund: { dir: 'cikis', source: 'kapora_iade', kategori: 'Kapora iadesi' },
  offset: { dir: 'cikis', source: 'kapora_mahsup', kategori: 'Kapora mahsubu' },
} as const

/** The repeat key of a deposit's first, second … move. */
export const kaporaAnahtari = (id: string, sira: number) => `kapora:${id}:${sira}`

type Kapora = Pick<KaporaSatiri, 'id' | 'shopId' | 'deposit' | 'status'>

type Hareket = Taninan<Pick<KasaHareketi, 'id' | 'dir' | 'source' | 'method'>>

const hareketleri = (db: Veritabani, { id, shopId }: Kapora) =>
  db.hepsi<Hareket>(
    `SELECT id, dir, source, method FROM cash_moves
     WHERE shopId = ? AND repeatKey > ? AND repeatKey < ? AND canceledAt IS NULL ORDER BY at`,
    shopId,
    `kapora:${id}:`,
    `kapora:${id};`,
  )

function yeri({ dir, source }: Hareket): Yer {
  if (dir === 'giris') return 'deposit'
  return source === 'kapora_iade' ? 'refund' : 'offset'
}

export function kasadakiKapora(db: Veritabani, kapora: Kapora): NonNullable<KaporaKaydi['cash']> {
  const son = hareketleri(db, kapora).at(-1)
  const yer = son && yeri(son)
  const kapali = kapora.status !== 'active'
  return {
    // Opened again after it was paid back, it has yet to come in.
    deposit: kapali ? yer !== undefined : yer === 'deposit',
    refund: kapali && yer === 'refund',
    offset: kapali && yer === 'offset',
  }
}

export interface KaporaHareketi extends Pick<YeniHareket, 'userId' | 'refNo' | 'lowers'> {
  yer: Yer
  /** Left out: the way that the deposit was paid. */
  method?: OdemeYolu
}

/** Posts where a deposit's money goes. Where it is there already, the move that stands is the answer. */
export function kaporaParasiniYaz(
  db: Veritabani,
  kapora: Kapora,
  yeni: KaporaHareketi,
  simdi: number,
): KasaHareketi {
  const { yer, method, ...ortak } = yeni
  const { id, shopId, deposit } = kapora
  const hareketler = hareketleri(db, kapora)
  const son = hareketler.at(-1)
  const simdiki = son && yeri(son)
  const sonAnahtar = kaporaAnahtari(id, hareketler.length)
  const tekrarAnahtari = kaporaAnahtari(id, hareketler.length + 1)
  if (son?.dir === 'cikis' && yer !== simdiki) {
    // Takes back the last move first, by the method that it was paid with.
    const kim = { shopId, userId: yeni.userId }
    const geri = { ...hareketi(yeri(son)), ...kim, neyin: sonAnahtar, tekrarAnahtari }
    karsiHareketYaz(db, geri, simdi)
    return kaporaParasiniYaz(db, kapora, yeni, simdi)
  }
  return hareketYaz(
    db,
    {
      ...ortak,
      ...hareketi(yer),
      shopId,
      amountTry: tl(deposit),
      method: method ?? hareketler[0]?.method ?? 'nakit',
      reverses: son?.id,
      tekrarAnahtari: yer === simdiki ? sonAnahtar : tekrarAnahtari,
    },
    simdi,
  )
}

function hareketi(yer: Yer) {
  const { kategori: ad, ...hareket } = KAPORA_YERLERI[yer]
  return { ...hareket, kategori: { ad } }
}

// --- With the document of its sale

interface Satis {
  userId: string
  documentId: string
}

/** Who gives a phone back gets the whole price, the deposit the way it was paid. */
export function iptalEdileninKaporasi(
  db: Veritabani,
  { userId, documentId }: Satis,
  simdi: number,
): void {
  const kapora = db.tek<Kapora>(
    `UPDATE reserve_reservations SET status = 'refunded', closedAt = ?
     WHERE saleDocId = ? AND status = 'sold' RETURNING *`,
    iso(simdi),
    documentId,
  )
  if (kapora && kasadakiKapora(db, kapora).deposit) {
    kaporaParasiniYaz(db, kapora, { userId, yer: 'refund' }, simdi)
  }
}

/** A sale that is written anew was never given back: its phone is still kept for the same customer. */
export function yenidenKesileninKaporasi(
  db: Veritabani,
  { userId }: Pick<Satis, 'userId'>,
  /** Both papers. */
  { yeni, eski }: { yeni: string; eski: string },
  an: string,
): void {
  const kaporalar = db.hepsi<Kapora>(
    `UPDATE reserve_reservations AS r SET status = 'active', closedAt = NULL, saleDocId = NULL
     WHERE status = 'refunded' AND saleDocId IN (
         SELECT eski.id FROM trade_documents eski JOIN trade_documents yeni USING (imeiBidx)
         WHERE eski.paperId = ? AND yeni.paperId = ?)
       AND NOT EXISTS (SELECT 1 FROM reserve_reservations
         WHERE shopId = r.shopId AND imeiBidx = r.imeiBidx AND status = 'active')
     RETURNING *`,
    eski,
    yeni,
  )
  for (const kapora of kaporalar) {
    const son = hareketleri(db, kapora).at(-1)
    const odenmis = son && yeri(son) === 'refund'
    // Papers are issued after the day's count as well. Then somebody posts the deposit tomorrow.
    if (odenmis && !gunKapali(db, kapora.shopId, bugun(an))) {
      kaporaParasiniYaz(db, kapora, { userId, yer: 'deposit' }, Date.parse(an))
    }
  }
}
