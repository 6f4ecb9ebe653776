import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'

export type IstekDurumu = 'open' | 'found' | 'canceled'

/** A phone that a customer asked for and the shop doesn't have. */
export interface IstekKaydi {
  id: string
  model: string
  /** Null when any size will do. */
  storageGb: number | null
  budgetTry: TlTutar | null
  /** The last day of the search. */
  expiresOn: string
  createdAt: string
  closedAt: string | null
  status: Gelen<IstekDurumu>
  /** The sealed `KisiIcerigi` of the customer. */
  enc: string
}
