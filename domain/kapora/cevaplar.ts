import type { TlTutar } from '../temel/bicim'

/** What a customer has paid for in advance, as lists of stock know it: a phone, or some of a product. */
export interface EtkinKapora {
  id: string
  deviceId: string | null
  productId: string | null
  qty: number
  depositTry: TlTutar
  /** The last day of the reservation. */
  dueOn: string
  overdue: boolean
}
