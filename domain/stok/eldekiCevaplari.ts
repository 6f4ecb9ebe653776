import type { BelgeKosulu } from '../belge/cevaplar'
import type { StockSummary } from '../kar'
import type { CatalogEntry } from '../katalog/cevaplar'
import type { TlTutar } from '../temel/bicim'

/** A phone on hand with all that the shop and the market know of it. */
export interface StockInsightItem
  extends Omit<BelgeKosulu, 'hasBox' | 'hasInvoice' | 'replacedParts' | 'faceidOk' | 'cameraOk'> {
  deviceId: string
  imeiBidx: string
  /** The sealed `TradeDevice`. */
  encPayload: string
  /** What the IMEI's first digits tell of the model. */
  tac: string | null
  tacBrand: string | null
  tacModel: string | null
  model: Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'> | null
  /** "manual" when no purchase document stands behind it. */
  source: string
  acquiredAt: string
  daysInStock: number
  purchasePriceTry: TlTutar | null
  suggestedMinTry: TlTutar | null
  suggestedMaxTry: TlTutar | null
  purchaseDocId: string | null
  purchaseDocNo: string | null
  purchaseLookupId: string | null
  /** The purchase document's sealed content. */
  purchaseEnc: string | null
}

export interface EldekilerYaniti {
  items: StockInsightItem[]
  summary: StockSummary
}
