import {
  type CatalogEntry,
  daysBetween,
  type EldekilerYaniti,
  kosulunSorusu,
  type Registration,
  type StockDevice,
  type StockInsightItem,
  summarizeStock,
} from '@/domain'
import { fiyatla } from '../fiyat/fiyatla'
import { imeiModeli } from '../imei'
import { isletmeOku } from '../isletme'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import type { CihazAlani } from './govde'

type Satir = Pick<StockDevice, 'imeiBidx' | 'encPayload'> &
  Pick<
    StockInsightItem,
    'deviceId' | 'purchaseDocId' | 'purchaseDocNo' | 'purchaseLookupId' | 'purchaseEnc'
  > & {
    tac: string
    acquiredAt: string
    amount: number | null
    fields: string
    registration: Registration | null
    /** Whether its model is still in the catalog. */
    active: number | null
  } & { [Ad in 'brand' | 'model' | 'storageGb']: CatalogEntry[Ad] | null }

/** The phones on hand, the latest first, with what each has cost and what it would bring today. */
export function eldekiler(db: Veritabani, shopId: string, simdi: number): EldekilerYaniti {
  const { city } = isletmeOku(db, shopId)
  const an = iso(simdi)
  const items = db
    .hepsi<Satir>(
      `SELECT s.id AS deviceId, s.imeiBidx, s.encPayload, tac, acquiredAt, s.amount, s.fields,
         d.id AS purchaseDocId, docNo AS purchaseDocNo, lookupId AS purchaseLookupId,
         d.encPayload AS purchaseEnc, d.fields ->> 'edevletResult' AS registration,
         brand, model, storageGb, active
       FROM stock_devices s LEFT JOIN trade_documents d ON d.id = purchaseId
       LEFT JOIN catalog c ON c.id = s.fields ->> 'catalogId'
       LEFT JOIN phone_models m ON m.id = modelId
       WHERE s.shopId = ? AND onHand ORDER BY acquiredAt DESC`,
      shopId,
    )
    .map((satir): StockInsightItem => {
      const { amount, fields, registration, brand, model, storageGb, active, ...cihaz } = satir
      const { catalogId, modelSource, ...kosul }: CihazAlani = JSON.parse(fields)
      const tacModeli = imeiModeli(db, satir.tac)
      const soru =
        catalogId &&
        active &&
        // Nobody has asked the register about a phone that was entered by hand.
        kosulunSorusu(kosul, { catalogId, registration: registration ?? 'import_registered' })
      const fiyat = soru ? fiyatla(db, soru, city, simdi) : null
      const { hasBox, hasInvoice, replacedParts, faceidOk, cameraOk, ...gorulen } = kosul
      return {
        ...cihaz,
        ...gorulen,
        tacBrand: tacModeli?.brand ?? null,
        tacModel: tacModeli?.model ?? null,
        model: brand && model && storageGb ? { brand, model, storageGb } : null,
        source: cihaz.purchaseDocId ? 'document' : 'manual',
        daysInStock: daysBetween(cihaz.acquiredAt, an),
        purchasePriceTry: amount === null ? null : tl(amount),
        suggestedMinTry: fiyat?.ok ? fiyat.sellMinTry : null,
        suggestedMaxTry: fiyat?.ok ? fiyat.sellMaxTry : null,
      }
    })
  return { items, summary: summarizeStock(items, an) }
}
