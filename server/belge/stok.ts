import { randomUUID } from 'node:crypto'
import type { StockDevice } from '@/domain'
import { cakisma } from '../hata'
import { kurus, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { GUN } from '../zaman'
import { StokAlanlari, type TelefonGovdesi } from './govde'
import type { Kagit } from './kagit'

/**
 * The phones that a shop has or had. One is on hand from its purchase on, until it is sold or removed.
 * Both are kept apart: a phone can be sold and its purchase be cancelled later.
 */
export const STOK_SEMASI = `
  CREATE TABLE stock_devices (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), imeiBidx TEXT NOT NULL,
    purchaseId TEXT, saleId TEXT, removedAt TEXT, acquiredAt TEXT, amount INTEGER,
    fields TEXT NOT NULL, keyVersion INTEGER NOT NULL, encPayload TEXT NOT NULL);
  CREATE INDEX stock_devices_imei ON stock_devices (shopId, imeiBidx);
  CREATE INDEX stock_devices_on_hand ON stock_devices (shopId, acquiredAt)
    WHERE saleId IS NULL AND removedAt IS NULL;
  CREATE INDEX stock_devices_purchase ON stock_devices (purchaseId);
  CREATE INDEX stock_devices_sale ON stock_devices (saleId);
`

const ELDE = 'saleId IS NULL AND removedAt IS NULL'

/** One phone of a paper that is being written. */
export interface YazilanBelge {
  kagit: Pick<Kagit, 'id' | 'shopId' | 'kind' | 'createdAt' | 'usdTry'> & { keyVersion: number }
  documentId: string
  telefon: TelefonGovdesi
  /** The cancelled paper in whose place this one is written. */
  replaces?: string
}

/** The phone's record as the shop holds it from now on. Its price is only known from a purchase. */
function kayitEkle(
  db: Veritabani,
  { kagit: { shopId, keyVersion }, telefon }: YazilanBelge,
  yeri: { purchaseId: string; acquiredAt: string; amount: number } | { saleId: string },
): string {
  const id = randomUUID()
  db.ekle('stock_devices', {
    id,
    shopId,
    imeiBidx: telefon.imeiBidx,
    fields: JSON.stringify(StokAlanlari.parse(telefon)),
    keyVersion,
    encPayload: telefon.deviceEnc,
    ...yeri,
  })
  return id
}

/**
 * Takes a bought phone into stock and gives its entry. A purchase written anew keeps the entry of the
 * one it replaces, with whatever has become of the phone since.
 */
export function stogaAl(db: Veritabani, belge: YazilanBelge): string {
  const { kagit, documentId, telefon, replaces } = belge
  const amount = kurus(telefon.priceTry)
  const eski =
    replaces &&
    db.tek<{ id: string }>(
      `SELECT id FROM stock_devices WHERE shopId = ? AND imeiBidx = ?
         AND purchaseId IN (SELECT id FROM trade_documents WHERE paperId = ?)`,
      kagit.shopId,
      telefon.imeiBidx,
      replaces,
    )
  if (!eski) {
    return kayitEkle(db, belge, { purchaseId: documentId, acquiredAt: kagit.createdAt, amount })
  }
  db.yaz(
    `UPDATE stock_devices SET purchaseId = ?, removedAt = NULL, amount = ?, fields = ?,
       keyVersion = ?, encPayload = ? WHERE id = ?`,
    documentId,
    amount,
    JSON.stringify(StokAlanlari.parse(telefon)),
    kagit.keyVersion,
    telefon.deviceEnc,
    eski.id,
  )
  return eski.id
}

/**
 * Takes a sold phone out of stock: every entry of it, whether or not the sale names one. That of a
 * cancelled purchase too, which may yet be written anew. `days` is how long the shop had the phone.
 */
export function stoktanCikar(
  db: Veritabani,
  belge: YazilanBelge,
): { deviceId: string; days?: number } {
  const { kagit, documentId, telefon } = belge
  const kayitlar = db.hepsi<{ id: string; acquiredAt: string | null; elde: number }>(
    `SELECT id, acquiredAt, ${ELDE} AS elde FROM stock_devices
     WHERE shopId = ? AND imeiBidx = ? AND saleId IS NULL ORDER BY elde DESC, acquiredAt DESC`,
    kagit.shopId,
    telefon.imeiBidx,
  )
  const satilan = telefon.deviceId
    ? kayitlar.find(({ id, elde }) => elde && id === telefon.deviceId)
    : kayitlar[0]
  if (telefon.deviceId && !satilan) {
    throw cakisma(
      'stokta_yok',
      'Bu cihaz artık stokta değil: satılmış ya da alım belgesi iptal edilmiş. Stoktan yeniden seçin.',
    )
  }
  if (!satilan) return { deviceId: kayitEkle(db, belge, { saleId: documentId }) }
  for (const { id } of kayitlar) {
    db.yaz('UPDATE stock_devices SET saleId = ? WHERE id = ?', documentId, id)
  }
  const { id: deviceId, acquiredAt } = satilan
  if (!acquiredAt) return { deviceId }
  const gecen = Date.parse(kagit.createdAt) - Date.parse(acquiredAt)
  return { deviceId, days: Math.floor(gecen / GUN) }
}

/**
 * What a cancelled document did to the stock is undone. A phone that was sold twice stays with the sale
 * that still stands, unless the shop has bought it back since.
 */
export function stoguGeriAl(
  db: Veritabani,
  { kind, documentId, an }: { kind: Kagit['kind']; documentId: string; an: string },
): void {
  if (kind === 'sale') {
    db.yaz(
      `UPDATE stock_devices AS s SET saleId = (
         SELECT iif(p.kind = 'sale', d.id, NULL) FROM trade_documents d
         JOIN trade_papers p ON p.id = d.paperId
         WHERE d.imeiBidx = s.imeiBidx AND p.shopId = s.shopId AND p.status = 'issued'
         ORDER BY p.createdAt DESC LIMIT 1) WHERE saleId = ?`,
      documentId,
    )
  } else {
    db.yaz('UPDATE stock_devices SET removedAt = ? WHERE purchaseId = ?', an, documentId)
  }
}

type StokSatiri = Pick<StockDevice, 'id' | 'imeiBidx' | 'encPayload' | 'acquiredAt'> & {
  amount: number | null
  fields: string
}

/** Each phone once, as it was last bought: it may have come back while an older entry stood. */
export const stokCihazlari = (db: Veritabani, shopId: string): StockDevice[] =>
  db
    .hepsi<StokSatiri>(
      `SELECT id, imeiBidx, encPayload, max(acquiredAt) AS acquiredAt, amount, fields
       FROM stock_devices WHERE shopId = ? AND ${ELDE}
       GROUP BY imeiBidx ORDER BY max(acquiredAt) DESC`,
      shopId,
    )
    .map(({ amount, fields, ...cihaz }) => ({
      ...cihaz,
      priceTry: amount === null ? null : tl(amount),
      ...JSON.parse(fields),
    }))
