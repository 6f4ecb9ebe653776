import type { PriceFactors } from '@/contract'
import type { ConditionBody, IslemYonu, Kur, TlTutar } from '@/domain'

// What the price models work from. The server gathers it; the models read nothing themselves.

export interface PriceModelInput {
  catalog: CatalogPriceFacts
  condition: ConditionBody
  factors: PriceFactors
  now: number
  rate: Kur | null
  network?: NetworkInput
}

/** One model in one storage size. */
export interface CatalogPriceFacts {
  /** Names the curve by which its value falls. */
  family: string
  /** "2024-09" */
  releaseMonth: string | null
  storageGb: number | null
  refNewPriceTry: TlTutar | null
  /** Set when that new price is another phone's. */
  refProxy: RefProxy | null
  usedBase: UsedBase | null
  /** What a shop asks for this very phone refurbished. */
  refurbCapTry: TlTutar | null
}

interface RefProxy {
  /** Another size of the same model, or a near model of the family. */
  kind: 'storage' | 'family'
  fromStorageGb: number
  toStorageGb: number
}

/** A recommended used price, with the phone, the day and the condition that it was set for. */
export interface UsedBase {
  /** This phone's own price, another size's, or that of a near model. */
  kind: 'own' | 'storage' | 'line'
  sellTry: TlTutar
  buyTry: TlTutar
  usdTry: string
  setAt: string
  condition: ConditionBody
  releaseMonth: string | null
  storageGb: number
  model: string
  estimated: boolean
  /** The store whose refurbished price it was derived from. */
  refurb?: { store: string }
}

/** The last 30 days' trades of the same catalog entry. */
export interface NetworkInput extends Record<IslemYonu, readonly NetworkObservation[]> {
  /** The asking shop's province. */
  city: string | null
}

export interface NetworkObservation {
  shop: string
  priceTry: TlTutar
  usdTry: string
  observedAt: string
  /** How long the phone took to sell, when known. */
  days?: number | null
  /** As `saklananKosul` wrote it. */
  condition: unknown
  /** From the asking shop's province. */
  local: boolean
}
