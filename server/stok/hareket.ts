import { randomUUID } from 'node:crypto'
import { type StokHareketi, type StokHareketTuru, stokYetmez } from '@/domain'
import { cakisma } from '../hata'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

/** What came into the shop, went out of it or was counted. */
export const HAREKET_SEMASI = `
  CREATE TABLE stock_moves (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    productId TEXT NOT NULL REFERENCES stock_products (id),
    userId TEXT REFERENCES users (id) ON DELETE SET NULL, at TEXT NOT NULL, kind TEXT NOT NULL,
    qty INTEGER NOT NULL, reason TEXT, unitCost INTEGER,
    ticketId TEXT REFERENCES service_tickets (id));
  CREATE INDEX stock_moves_product ON stock_moves (productId, position);
`

interface YeniStokHareketi {
  /** One of the shop's own. */
  productId: string
  /** The member whose doing it is. */
  userId: string
  kind: StokHareketTuru
  /** Positive for what comes in, negative for what goes out. */
  qty: number
  /** For a move that has to be known again. */
  id?: string
  reason?: string | null
  /** In kuruş. */
  unitCost?: number | null
  ticketId?: string
}

/**
 * The one way for products in and out; gives how many are left. Call it inside the transaction that writes
 * the record behind the move. The counter sells only what is there; a repair may use a part that nobody
 * has counted yet.
 */
export function stokHareketiYaz(
  db: Veritabani,
  { id = randomUUID(), ...hareket }: YeniStokHareketi,
  simdi: number,
): number {
  const urun = db.tek<{ name: string; qty: number }>(
    'UPDATE stock_products SET qty = qty + ? WHERE id = ? RETURNING name, qty',
    hareket.qty,
    hareket.productId,
  )
  if (!urun) throw new Error(`No such product: ${hareket.productId}`)
  if (hareket.kind === 'satis' && urun.qty < 0) {
    throw cakisma('stok_yetmez', stokYetmez(urun.name, urun.qty - hareket.qty))
  }
  db.ekle('stock_moves', { id, ...hareket, at: iso(simdi) })
  return urun.qty
}

type HareketSatiri = Omit<StokHareketi, 'unitCost' | 'ticket'> & {
  unitCost: number | null
  ticketId: string | null
  ticketNo: number | null
}

/** Newest first. What goods cost is for the owner alone. */
export const urununHareketleri = (
  db: Veritabani,
  productId: string,
  maliyetli: boolean,
): StokHareketi[] =>
  db
    .hepsi<HareketSatiri>(
      `SELECT m.id, kind, qty, at, reason, unitCost, u.phone AS byPhone, ticketId, t.no AS ticketNo
       FROM stock_moves m LEFT JOIN users u ON u.id = userId
         LEFT JOIN service_tickets t ON t.id = ticketId
       WHERE productId = ? ORDER BY position DESC`,
      productId,
    )
    .map(({ unitCost, ticketId, ticketNo, ...hareket }) => ({
      ...hareket,
      unitCost: maliyetli && unitCost !== null ? tl(unitCost) : null,
      ticket: ticketId && ticketNo !== null ? { id: ticketId, no: ticketNo } : null,
    }))
