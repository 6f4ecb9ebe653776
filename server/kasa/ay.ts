import { type KasaAyi, type KasaYonu, kasaToplami, type OdemeYolu, type TlTutar } from '@/domain'
import type { Veritabani } from '../veritabani'
import { tl } from './tutar'

interface Toplam {
  dir: KasaYonu
  method: OdemeYolu
  amount: number
}

/** A month may hold thousands of moves, so only their sums leave the tables. */
export function kasaAyi(db: Veritabani, shopId: string, ay: string): KasaAyi {
  const ayda = [shopId, `${ay}-01`, `${ay}-31`]
  const { giris, cikis, net } = kasaToplami(
    db
      .hepsi<Toplam>(
        `SELECT dir, method, sum(amount) AS amount FROM cash_moves
         WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NULL GROUP BY dir, method`,
        ...ayda,
      )
      .map(({ amount, ...toplam }) => ({ ...toplam, amountTry: tl(amount) })),
  )
  const iptaller = db.tek<{ adet: number }>(
    `SELECT count(*) AS adet FROM cash_moves
     WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NOT NULL`,
    ...ayda,
  )
  const gunSonlari = db.tek<{ adet: number; fark: number }>(
    `SELECT count(*) AS adet, coalesce(sum(counted - expected), 0) AS fark FROM cash_closings
     WHERE shopId = ? AND day BETWEEN ? AND ?`,
    ...ayda,
  )
  return {
    totals: { giris, cikis, net },
    canceled: iptaller?.adet ?? 0,
    closings: gunSonlari?.adet ?? 0,
    closingDiff: tl(gunSonlari?.fark ?? 0),
    byCategory: kategoriyeGore(db, ayda),
    byDay: guneGore(db, ayda),
  }
}

/** Money in first, and of each direction the largest. */
const kategoriyeGore = (db: Veritabani, ayda: readonly string[]) =>
  db
    .hepsi<Omit<KasaAyi['byCategory'][number], 'total'> & { total: number }>(
      `SELECT c.id, c.name, c.dir, t.count, t.total
       FROM (SELECT categoryId, count(*) AS count, sum(amount) AS total FROM cash_moves
             WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NULL GROUP BY categoryId) t
       JOIN cash_categories c ON c.id = t.categoryId ORDER BY c.dir DESC, t.total DESC`,
      ...ayda,
    )
    .map(({ total, ...kategori }) => ({ ...kategori, total: tl(total) }))

/** The latest day first. */
const guneGore = (db: Veritabani, ayda: readonly string[]) =>
  db
    .hepsi<{ day: string; giris: number; cikis: number }>(
      `SELECT day, coalesce(sum(amount) FILTER (WHERE dir = 'giris'), 0) AS giris,
         coalesce(sum(amount) FILTER (WHERE dir = 'cikis'), 0) AS cikis
       FROM cash_moves WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NULL
       GROUP BY day ORDER BY day DESC`,
      ...ayda,
    )
    .map(({ day, giris, cikis }) => ({ day, giris: tl(giris), cikis: tl(cikis) }))

/**
 * What was paid out by hand, the largest first: money that belongs to a record has a source. A fixed
 * expense counts in the month that it was marked for, whenever it was paid. The plus keeps SQLite from
 * walking through all that was ever written by hand.
 */
export const ayinGiderleri = (db: Veritabani, shopId: string, ay: string) =>
  db
    .hepsi<{ name: string; total: number }>(
      `SELECT c.name, sum(amount) AS total FROM (
         SELECT categoryId, amount FROM cash_moves
         WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NULL AND dir = 'cikis'
           AND source IS NULL AND +repeatKey IS NULL
         UNION ALL
         SELECT m.categoryId, m.amount FROM recurring_expenses g JOIN cash_moves m
           ON m.shopId = g.shopId AND m.repeatKey = 'sabit:' || g.id || ':' || ?
         WHERE g.shopId = ? AND m.canceledAt IS NULL)
       JOIN cash_categories c ON c.id = categoryId GROUP BY c.id ORDER BY total DESC`,
      shopId,
      `${ay}-01`,
      `${ay}-31`,
      ay,
      shopId,
    )
    .map(({ name, total }) => ({ name, totalTry: tl(total) }))

/** What came in on a day less what went out. */
export const gununNeti = (db: Veritabani, shopId: string, gun: string): TlTutar =>
  tl(
    db.tek<{ net: number }>(
      `SELECT coalesce(sum(iif(dir = 'giris', amount, -amount)), 0) AS net FROM cash_moves
       WHERE shopId = ? AND day = ? AND canceledAt IS NULL`,
      shopId,
      gun,
    )?.net ?? 0,
  )
