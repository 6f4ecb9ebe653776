import type { TlTutar } from '../temel/bicim'
import type { ProfitSummary } from './kar'

/** A sold phone in the profit report. */
export interface KarSatisi {
  saleDocId: string
  saleDocNo: string
  soldAt: string
  /** Without a storage where nobody has chosen it and the IMEI alone tells the model. */
  model: { brand: string; model: string; storageGb: number | null } | null
  purchasePriceTry: TlTutar | null
  salePriceTry: TlTutar
}

/** The phones sold in a period, the latest first. */
export interface KarRaporu {
  items: KarSatisi[]
  summary: ProfitSummary
}
