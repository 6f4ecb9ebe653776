import type { StokHareketi, StokKategorisi, StokUrunu } from './urun'

// What the server tells of the products.

export interface StokKatalogu {
  /** Whether the signed-in member is the shop's owner. */
  owner: boolean
  categories: StokKategorisi[]
}

export interface UrunAyrintisi {
  product: StokUrunu
  /** Newest first. */
  moves: StokHareketi[]
}

/** What is left of a product after a repair has taken one. */
export interface AlinanParca {
  label: string
  stockQty: number
  minQty: number
}
