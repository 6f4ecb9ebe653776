import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import type { OnerZorunlusu } from './telefonSecimi'

// What the server tells of phones and their market prices.

/** One phone model in one storage size, which is what the whole system prices and records. */
export interface HafizaliModel {
  /** The maker's name, always written as in `PhoneBrand`. */
  brand: string
  /** Without the maker's name. */
  model: string
  storageGb: number
}

export interface CatalogEntry extends HafizaliModel {
  /** Other records call it their `catalogId`. */
  id: string
  releaseDate: string | null
  colors: string[]
}

export interface PhoneBrand {
  name: string
  /** A key of `MARKA_LOGOLARI`. */
  logo: string | null
  /** Smallest first; makers without one come last. */
  sort: number | null
}

export interface KatalogYaniti {
  items: CatalogEntry[]
}

export interface MarkalarYaniti {
  brands: PhoneBrand[]
}

export interface MisafirModel extends HafizaliModel {
  catalogId: string
  releaseDate: string | null
  /** The content hash that names the small photo. */
  photo: string | null
  /** Not yet seen on sale in Turkey. */
  abroad: boolean
}

export interface ModellerYaniti {
  items: MisafirModel[]
  brands: PhoneBrand[]
}

// --- New phones

/** What a store or marketplace asks for a new phone. */
export interface SifirTeklifi {
  store: string
  priceTry: TlTutar
  observedAt: string
  /** False once the price was seen too long ago to count as today's. */
  fresh: boolean
  url: string | null
  /** As the store wrote it. */
  color: string | null
}

type UreticiFiyati = Pick<SifirTeklifi, 'store' | 'priceTry' | 'observedAt' | 'url'>

export interface RenkTeklifi extends SifirTeklifi {
  color: string
}

export interface SifirSatiri extends HafizaliModel {
  /** Cheapest first. */
  offers: SifirTeklifi[]
  official: UreticiFiyati | null
  /** The cheapest offer of this storage in each colour. */
  colors: RenkTeklifi[]
  /** The model's colours as its maker names them. */
  modelColors?: string[]
  releaseDate: string | null
}

export interface SifirYaniti {
  items: SifirSatiri[]
}

export interface SifirIlani extends SifirTeklifi {
  /** Who sells it on a marketplace; null when the store itself does. */
  seller: string | null
}

export interface IlanlarYaniti {
  /** Cheapest first. */
  items: SifirIlani[]
}

// --- Used phones

/** What shops sold a used phone for in the last 30 days. */
export interface IkinciElSatiri extends HafizaliModel {
  catalogId: string
  medianTry: TlTutar
  /** Most sales lie between these two. */
  minTry: TlTutar
  maxTry: TlTutar
  nObs: number
  nShops: number
  lastAt: string
  releaseDate: string | null
}

export interface IkinciElYaniti {
  items: IkinciElSatiri[]
  /** The rate at which the prices, kept in dollars, became lira. */
  rate: { usdTry: string; isFallback: boolean } | null
}

// --- One model, several models, and the phone chooser

/** One line of a model's specifications, such as "RAM Kapasitesi": "8 GB". */
export interface OzellikSatiri {
  name: string
  value: string
}

export interface ModelOzellik {
  specs?: OzellikSatiri[]
  source: string | null
  url: string | null
  gsmUrl: string | null
  photo: { large: string } | null
  abroad: boolean
  /** Both amounts arrive ready to show. */
  abroadPrice: { text: string; approxTry: string | null; rateFallback: boolean } | null
}

/** Why a model's loss of value can't be told. */
export type DegerKaybiEngeli = 'aile_yok' | 'cikis_yok' | 'eski'

export interface KiyasTelefonu extends HafizaliModel {
  catalogId: string
  photo: string | null
  specs: OzellikSatiri[] | null
  /** The cheapest offer, else the maker's price. */
  newMinTry: TlTutar | null
  used: { medianTry: TlTutar } | null
  loss1y: { ok: true; percent: number } | { ok: false; reason: Gelen<DegerKaybiEngeli> }
  releaseDate: string | null
  abroad: boolean
}

export interface KiyasYaniti {
  items: KiyasTelefonu[]
}

export interface SecimOnerisi extends HafizaliModel {
  catalogId: string
  kind: Gelen<'sifir' | 'ikinci'>
  /** For a used phone: whether the price comes from sales, not from an estimate. */
  used: boolean
  priceTry: TlTutar
  /** 0 to 100 */
  score: number
  reasons: string[]
}

export interface SecimYaniti {
  /** Best first. */
  items: SecimOnerisi[]
  /** Models that the budget allows. */
  inBudget: number
  /** Models of which nothing is known on the chosen priorities. */
  unknown: number
  /** Models that a must-have ruled out: for lacking it, or because nothing is known of it. */
  eliminated: { must: Gelen<OnerZorunlusu>; missing: number; noInfo: number }[]
}
