import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'

export type KaporaDurumu = 'active' | 'sold' | 'refunded' | 'kept'

/** A phone on hand, or some of a product, that a customer has paid for in advance. */
export interface KaporaKaydi {
  id: string
  /** What is reserved, as the server names it. */
  label: string
  /** More than one only of a product. */
  qty: number
  /** Exactly one of these two is set. */
  deviceId: string | null
  productId: string | null
  depositTry: TlTutar
  /** The agreed price, if there is one. */
  priceTry: TlTutar | null
  /** The last day of the reservation. */
  dueOn: string
  createdAt: string
  closedAt: string | null
  status: Gelen<KaporaDurumu>
  overdue: boolean
  /** Of a phone: "in_stock" while the shop still has it. */
  deviceStatus: string | null
  /** The sale that closed it, or with which its phone has gone while it is open. */
  saleDocId: string | null
  saleDocNo: string | null
  /** What of it stands in the cash book; null in a shop without one. */
  cash: { deposit: boolean; refund: boolean; offset: boolean } | null
  /** The sealed `KisiIcerigi` of the customer. */
  enc: string
}
