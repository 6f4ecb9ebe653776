import type { CatalogEntry } from '../katalog/cevaplar'
import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import type { GelenAlarmKosulu } from './alarm'

// What the server tells of phones and their prices.

// --- Followed and owned phones

interface IzlenenTelefon extends Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'> {
  id: string
  /** False once the model has left the public list; nothing is followed until it comes back. */
  active: boolean
}

export type FiyatAlarmi = IzlenenTelefon &
  GelenAlarmKosulu & {
    /** The cheapest new price or the middle of the used ones, as the alarm's kind wants it. */
    nowTry: TlTutar | null
    lastFiredAt: string | null
  }

export interface AlarmlarYaniti {
  items: FiyatAlarmi[]
  limit: number
}

export interface TelefonumKaydi extends IzlenenTelefon {
  /** What shops would pay today, and the middle of it. */
  value: { midTry: TlTutar; minTry: TlTutar; maxTry: TlTutar } | null
  /** Why there is no value. */
  valueReason: Gelen<SuggestionReason> | null
  /** Signed whole percent, against the price paid or else the value when the phone was added. */
  change: { pct: number; base: Gelen<'purchase' | 'added'> } | null
  purchasedOn: string
  purchasePriceTry: TlTutar | null
  /** The last day of the warranty. */
  warrantyUntil: string | null
  /** Negative after the end. */
  warrantyDaysLeft: number | null
}

export interface TelefonlarimYaniti {
  items: TelefonumKaydi[]
  limit: number
}

// --- The price of a phone

/** The exchange rate of the moment, which every priced record keeps. */
export interface Kur {
  /** Liras for a dollar. */
  usdTry: string
  source: string
  /** Read from the second source, as the first didn't answer. */
  isFallback: boolean
  receivedAt: string
}

export interface KurYaniti {
  rate: Kur
}

/** One reason of a price: what it counts for, and by how much it changes the price. */
export interface FactorLine {
  key: string
  factor: string
}

/** Why there is no price; the first two are the server's, the others the price model's. */
export type SuggestionReason =
  | 'no_factors'
  | 'no_family'
  | 'no_rate'
  | 'stale_rate'
  | 'no_ref_price'
  | 'no_used_base'
  | 'abroad_few'
  | 'not_priceable'
  | 'missing_factor'
  | 'invalid_input'

export interface PriceRefusal {
  ok: false
  reason: Gelen<SuggestionReason>
  detail?: string
}

export type IslemYonu = 'sale' | 'purchase'

/** Trades of the shops' network that a price rests on. */
export interface NetworkPool {
  nObs: number
  nShops: number
  /** The network's share in the price, from "0" to "1". */
  weight: string
  /** Missing in answers of older servers. */
  windowDays?: number
  /** Prices moved so much lately that only the latest trades count. */
  jump: Gelen<'up' | 'down'> | null
}

export interface NetworkEntry extends NetworkPool {
  kind: Gelen<IslemYonu>
  /** The part of the asking shop's own province. */
  city: (NetworkPool & { name: string | null }) | null
  /** The registration that all phones of the pool share. */
  pool?: string
}

/** Days until a phone is sold, overall and from each third of the price range. */
export interface DaysToSell {
  all: number | null
  low: number | null
  mid: number | null
  high: number | null
  nObs: number
}

export type Confidence = 'low' | 'medium' | 'high'

/** What the price model works out. */
export interface PriceRanges {
  ok: true
  sellMinTry: TlTutar
  sellMaxTry: TlTutar
  buyMinTry: TlTutar
  buyMaxTry: TlTutar
  confidence: Gelen<Confidence>
  nObs: number
  nShops: number
  modelVersion: number
  factors: FactorLine[]
  network: NetworkEntry[]
  daysToSell: DaysToSell | null
  rate: Kur
}

/** The price of the same phone new. */
export interface NewPriceRef {
  priceTry: TlTutar
  /** "market": a store's offer; "official": the maker's price; any other: entered by hand. */
  source: string
  store: string | null
  observedAt: string | null
  /** The phone whose new price stood in: another size of the model ("storage") or a near model. */
  proxy?: { kind: string; brand: string; model: string; storageGb: number } | null
}

/** The recommended or refurbished price that a used phone's price started from. */
export interface UsedBaseRef {
  /** "own": this phone; "storage": another size of the same model; "line": a near model. */
  kind: string
  storageGb: number
  setAt: string
  estimated: boolean
  model: string
  refurb?: { store: string } | null
}

/** A guest's estimate. */
export interface PriceEstimate extends PriceRanges {
  ref: NewPriceRef | null
  usedBase: UsedBaseRef | null
}

/** A shop's suggestion, kept by the server so that a document can name it. */
export interface PriceSuggestion extends PriceEstimate {
  suggestionId: string
}

export type TahminYaniti = PriceEstimate | PriceRefusal
export type OneriYaniti = PriceSuggestion | PriceRefusal
