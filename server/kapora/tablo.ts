import type { KaporaDurumu } from '@/domain'

/**
 * `deviceId` is the stock entry that was reserved. The phone may get another one meanwhile, so it is known by
 * the index of its IMEI.
 */
export const KAPORA_SEMASI = `
  CREATE TABLE reserve_reservations (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), label TEXT NOT NULL,
    qty INTEGER NOT NULL, deviceId TEXT, imeiBidx TEXT, productId TEXT, deposit INTEGER NOT NULL,
    price INTEGER, dueOn TEXT NOT NULL, createdAt TEXT NOT NULL, closedAt TEXT,
    status TEXT NOT NULL DEFAULT 'active', saleDocId TEXT REFERENCES trade_documents (id),
    reminded INTEGER NOT NULL DEFAULT 0, keyVersion INTEGER NOT NULL, enc TEXT NOT NULL);
  CREATE INDEX reserve_shop ON reserve_reservations (shopId, status);
  CREATE UNIQUE INDEX reserve_phone ON reserve_reservations (shopId, imeiBidx)
    WHERE status = 'active' AND imeiBidx IS NOT NULL;
  CREATE INDEX reserve_sale ON reserve_reservations (saleDocId) WHERE saleDocId IS NOT NULL;
`

export interface KaporaSatiri {
  id: string
  shopId: string
  label: string
  qty: number
  deviceId: string | null
  imeiBidx: string | null
  productId: string | null
  /** In kuruş. */
  deposit: number
  price: number | null
  dueOn: string
  createdAt: string
  closedAt: string | null
  status: KaporaDurumu
  saleDocId: string | null
  saleDocNo: string | null
  enc: string
}
