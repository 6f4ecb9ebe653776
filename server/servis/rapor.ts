import { type AyToplamlari, IS_SAYILAN_DURUMLAR } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { Donem } from '../zaman'

// Repairs in the summaries of a day and of a month. They count where the phone was handed back.

interface TeslimToplami {
  delivered: number
  revenue: number
  unpriced: number
}

export function servisAyi(
  db: Veritabani,
  shopId: string,
  { from, to }: Donem,
): NonNullable<AyToplamlari['service']> {
  const teslimler = db.tek<TeslimToplami>(
    `SELECT count(*) AS delivered, coalesce(sum(price), 0) AS revenue,
       -- Nobody pays for a repair under warranty.
       count(*) FILTER (WHERE price IS NULL AND warrantyOf IS NULL) AS unpriced
     FROM service_tickets WHERE shopId = ? AND deliveredAt >= ? AND deliveredAt < ?`,
    shopId,
    from,
    to,
  )
  const parcalar = db.tek<{ cost: number; unknownCost: number }>(
    `SELECT coalesce(sum(i.qty * i.cost), 0) AS cost, count(*) - count(i.cost) AS unknownCost
     FROM service_tickets t JOIN service_items i ON i.ticketId = t.id
     WHERE shopId = ? AND deliveredAt >= ? AND deliveredAt < ?
       AND i.kind = 'parca' AND i.voidedAt IS NULL`,
    shopId,
    from,
    to,
  )
  return {
    delivered: teslimler?.delivered ?? 0,
    revenueTry: tl(teslimler?.revenue ?? 0),
    partCostTry: tl(parcalar?.cost ?? 0),
    unpriced: teslimler?.unpriced ?? 0,
    unknownCost: parcalar?.unknownCost ?? 0,
  }
}

export const teslimSayisi = (db: Veritabani, shopId: string, { from, to }: Donem): number =>
  db.tek<{ adet: number }>(
    `SELECT count(*) AS adet FROM service_tickets
     WHERE shopId = ? AND deliveredAt >= ? AND deliveredAt < ?`,
    shopId,
    from,
    to,
  )?.adet ?? 0

/** How many repairs each member took in, as far as they count as work. */
export const servisAcanlar = (db: Veritabani, shopId: string, { from, to }: Donem) =>
  db.hepsi<{ userId: string; adet: number }>(
    `SELECT openedBy AS userId, count(*) AS adet FROM service_tickets
     WHERE shopId = ? AND createdAt >= ? AND createdAt < ?
       AND status IN (SELECT value FROM json_each(?)) GROUP BY openedBy`,
    shopId,
    from,
    to,
    JSON.stringify(IS_SAYILAN_DURUMLAR),
  )
