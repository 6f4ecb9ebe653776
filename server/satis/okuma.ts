import { type FisOzeti, type SatisGunu, type SatisKaydi, tlYaz } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { fisYok } from './fis'
import { araToplam, kalemToplami } from './fisToplami'
import type { FisKalemi, FisOdemesi } from './govde'

interface FisSatiri {
  id: string
  no: number
  at: string
  byPhone: string | null
  mine: number
  lines: string
  payments: string
  discount: number
  total: number
  profit: number
  costKnown: number
  canceledAt: string | null
  cancelReason: string | null
  canceledByPhone: string | null
}

/** Newest first. The condition comes from the code, never from a request. */
const fisleriOku = (
  db: Veritabani,
  goren: string,
  kosul: string,
  ...degerler: (string | undefined)[]
): FisSatiri[] =>
  db.hepsi(
    `SELECT f.id, no, at, u.phone AS byPhone, userId IS ? AS mine, lines, payments, discount, total,
       profit, costKnown, canceledAt, cancelReason, c.phone AS canceledByPhone
     FROM sale_receipts f LEFT JOIN users u ON u.id = userId LEFT JOIN users c ON c.id = canceledBy
     WHERE ${kosul} ORDER BY no DESC`,
    goren,
    ...degerler,
  )

/** Who looks, and whether the shop is theirs: profit is for its owner alone. */
interface Goren {
  userId: string
  sahip: boolean
}

const ortak = ({ id, no, at, byPhone, mine, total, canceledAt, cancelReason }: FisSatiri) => ({
  id,
  no,
  at,
  byPhone,
  mine: Boolean(mine),
  totalTry: tl(total),
  canceledAt,
  cancelReason,
})

export function fisOku(
  db: Veritabani,
  shopId: string,
  id: string | undefined,
  { userId, sahip }: Goren,
): SatisKaydi {
  const [fis] = fisleriOku(db, userId, 'f.id = ? AND f.shopId = ?', id, shopId)
  if (!fis) throw fisYok()
  const lines: FisKalemi[] = JSON.parse(fis.lines)
  return {
    ...ortak(fis),
    lines: lines.map((kalem, sira) => ({
      lineNo: sira + 1,
      name: kalem.name,
      qty: kalem.qty,
      unitTry: kalem.unitTry,
      discountTry: kalem.discountTry,
      totalTry: tlYaz(kalemToplami(kalem)),
    })),
    subtotalTry: tlYaz(araToplam(lines)),
    discountTry: tl(fis.discount),
    payments: JSON.parse(fis.payments),
    profitTry: sahip ? tl(fis.profit) : null,
    costKnown: Boolean(fis.costKnown),
    canceledByPhone: fis.canceledByPhone,
  }
}

/** All receipts of a day for the owner, and for others those that they cut. Cancelled ones count for nothing. */
export function satisGunu(
  db: Veritabani,
  { shopId, gun }: { shopId: string; gun: string },
  { userId, sahip }: Goren,
): SatisGunu {
  const fisler = sahip
    ? fisleriOku(db, userId, 'shopId = ? AND day = ?', shopId, gun)
    : fisleriOku(db, userId, 'shopId = ? AND day = ? AND userId = ?', shopId, gun, userId)
  const gecerli = fisler.filter(({ canceledAt }) => !canceledAt)
  const topla = (alan: 'total' | 'profit') =>
    tl(gecerli.reduce((toplam, fis) => toplam + fis[alan], 0))
  return {
    count: gecerli.length,
    totalTry: topla('total'),
    profitTry: sahip ? topla('profit') : null,
    costKnown: gecerli.every(({ costKnown }) => costKnown),
    sales: fisler.map(
      (fis): FisOzeti => ({
        ...ortak(fis),
        items: (JSON.parse(fis.lines) as FisKalemi[]).map(({ name }) => name),
        payments: (JSON.parse(fis.payments) as FisOdemesi[]).map(({ method }) => ({ method })),
      }),
    ),
  }
}

/**
 * What a month's receipts brought in and cost, for the shop's month summary. Of a line without a product
 * nobody expects to know what it cost.
 */
export function aksesuarAyi(db: Veritabani, shopId: string, ay: string) {
  const toplam = db.tek<{ count: number; total: number; cost: number; unknownCost: number }>(
    `SELECT count(*) AS count, coalesce(sum(total), 0) AS total, coalesce(sum(cost), 0) AS cost,
       count(*) FILTER (WHERE NOT costKnown AND EXISTS (
         SELECT 1 FROM json_each(lines) k JOIN json_each(costs) m ON m.key = k.key
         WHERE k.value ->> 'productId' IS NOT NULL AND m.value IS NULL)) AS unknownCost
     FROM sale_receipts WHERE shopId = ? AND day BETWEEN ? AND ? AND canceledAt IS NULL`,
    shopId,
    `${ay}-01`,
    `${ay}-31`,
  )
  const { count = 0, total = 0, cost = 0, unknownCost = 0 } = toplam ?? {}
  return { count, totalTry: tl(total), costTry: tl(cost), unknownCost }
}

/** How many receipts each member cut on a day. */
export const gununFisleri = (db: Veritabani, shopId: string, gun: string) =>
  db.hepsi<{ userId: string; adet: number }>(
    `SELECT userId, count(*) AS adet FROM sale_receipts
     WHERE shopId = ? AND day = ? AND canceledAt IS NULL GROUP BY userId`,
    shopId,
    gun,
  )
