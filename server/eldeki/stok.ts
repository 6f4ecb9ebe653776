import { randomUUID } from 'node:crypto'
import type { StockDevice } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { asilGelis, type Gelis, type Satis, telefonuIzle } from './gecmis'
import type { CihazAlani } from './govde'

/**
 * Each time a phone came into the shop. `tradedAt` is its place in the order of trade, and `onHand` what
 * `stoguIzle` says of it. Amounts are in kuruş, `usdTry` is the rate of their day. `saleId` is the sale but for
 * which nobody would know that the phone had been there.
 */
export const ELDEKI_SEMASI = `
  CREATE TABLE stock_devices (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), imeiBidx TEXT NOT NULL,
    tradedAt TEXT NOT NULL, purchaseId TEXT, saleId TEXT, onHand INTEGER NOT NULL DEFAULT 0,
    acquiredAt TEXT NOT NULL, amount INTEGER, usdTry TEXT, tac TEXT NOT NULL, fields TEXT NOT NULL,
    keyVersion INTEGER NOT NULL, encPayload TEXT NOT NULL);
  CREATE INDEX stock_devices_imei ON stock_devices (shopId, imeiBidx);
  CREATE INDEX stock_devices_on_hand ON stock_devices (shopId, acquiredAt) WHERE onHand;
  CREATE INDEX stock_devices_purchase ON stock_devices (purchaseId);
  CREATE INDEX stock_devices_sale ON stock_devices (saleId) WHERE saleId IS NOT NULL;
`

export interface Telefon {
  shopId: string
  imeiBidx: string
}

interface YeniGelis extends Telefon {
  tradedAt: string
  purchaseId?: string
  saleId?: string
  acquiredAt: string
  amount?: number
  usdTry?: string
  tac: string
  fields: CihazAlani
  keyVersion: number
  encPayload?: string
}

export function gelisYaz(db: Veritabani, { fields, ...gelis }: YeniGelis): string {
  const id = randomUUID()
  db.ekle('stock_devices', { id, ...gelis, fields: JSON.stringify(fields) })
  return id
}

/**
 * Works out anew where a phone is, after anything that has happened to it or to its papers. Each sale then
 * names the entry that it sold, and when that came back.
 */
export function stoguIzle(db: Veritabani, { shopId, imeiBidx }: Telefon) {
  const gelisler = db.hepsi<Gelis>(
    `SELECT s.id, s.tradedAt AS an, purchaseId IS NOT NULL AS belgeli, acquiredAt
     FROM stock_devices s LEFT JOIN trade_documents d ON d.id = purchaseId
     LEFT JOIN trade_papers p ON p.id = d.paperId
     WHERE s.shopId = ? AND s.imeiBidx = ? AND coalesce(p.status, '') <> 'cancelled'
     ORDER BY s.tradedAt`,
    shopId,
    imeiBidx,
  )
  const satislar = db.hepsi<Satis>(
    `SELECT d.id, d.tradedAt AS an FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.imeiBidx = ? AND p.shopId = ? AND p.kind = 'sale' AND p.status = 'issued'
     ORDER BY d.tradedAt`,
    imeiBidx,
    shopId,
  )
  const { eldekiler, satilanlar } = telefonuIzle(gelisler, satislar)
  db.yaz(
    'UPDATE stock_devices SET onHand = (id IS ?) WHERE shopId = ? AND imeiBidx = ?',
    asilGelis(eldekiler)?.id,
    shopId,
    imeiBidx,
  )
  for (const [satisId, { gelis, dondu }] of satilanlar) {
    db.yaz(
      'UPDATE trade_documents SET deviceId = ?, returnedAt = ? WHERE id = ?',
      gelis?.id,
      dondu,
      satisId,
    )
  }
  return { eldekiler, satilanlar }
}

/** Forgets those that were entered without a document, of one and the same stay of a phone. */
export function belgesizleriSil(db: Veritabani, gelisler: readonly Gelis[]): void {
  for (const { id, belgeli } of gelisler) {
    if (!belgeli) db.yaz('DELETE FROM stock_devices WHERE id = ?', id)
  }
}

// --- Reads

interface EldekiTelefon {
  id: string
  imeiBidx: string
  catalogId: string | null
  encPayload: string
}

/** The phone on hand that has this entry, or this IMEI. */
export const eldekiTelefon = (
  db: Veritabani,
  shopId: string,
  { id, imeiBidx }: { id: string; imeiBidx?: undefined } | { id?: undefined; imeiBidx: string },
): EldekiTelefon | undefined =>
  db.tek(
    `SELECT id, imeiBidx, encPayload, fields ->> 'catalogId' AS catalogId FROM stock_devices
     WHERE ${id ? 'id' : 'imeiBidx'} = ? AND shopId = ? AND onHand`,
    id ?? imeiBidx,
    shopId,
  )

type StokSatiri = Pick<StockDevice, 'id' | 'imeiBidx' | 'encPayload' | 'acquiredAt'> & {
  amount: number | null
  fields: string
}

/** The phones on hand, the latest first. */
export const stokCihazlari = (db: Veritabani, shopId: string): StockDevice[] =>
  db
    .hepsi<StokSatiri>(
      `SELECT id, imeiBidx, encPayload, acquiredAt, amount, fields FROM stock_devices
       WHERE shopId = ? AND onHand ORDER BY acquiredAt DESC`,
      shopId,
    )
    .map(({ amount, fields, ...cihaz }) => ({
      ...cihaz,
      priceTry: amount === null ? null : tl(amount),
      ...JSON.parse(fields),
    }))
