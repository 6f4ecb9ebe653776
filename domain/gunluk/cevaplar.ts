import type { TlTutar } from '../temel/bicim'

// What the server tells of a day and of a month. Nothing that was cancelled is in any figure.

/** Phones bought or sold by document. */
export interface BelgeToplami {
  count: number
  totalTry: TlTutar
}

export interface GunSonuVerisi {
  purchases: BelgeToplami
  sales: BelgeToplami
  /** Null while the shop keeps no cash book, as the next is without repairs. */
  cashNetTry: TlTutar | null
  serviceDelivered: number | null
  /** Documents issued, repairs opened and receipts: who did the most comes first. */
  staff: { userId: string; jobs: number }[]
}

/** When the owner wants to hear of the day. */
export interface GunSonuAyari {
  enabled: boolean
  /** The full hour, from 0 to 23. */
  sendHour: number
}

/** A block that is null or left out belongs to a module that the shop doesn't use. */
export interface AyToplamlari {
  /** "2026-12" */
  month: string
  purchases: BelgeToplami
  sales: BelgeToplami
  /** Of the sold phones whose cost is known; `unknown` counts the others. */
  deviceProfit?: { knownSaleTry: TlTutar; knownPurchaseTry: TlTutar; unknown: number } | null
  service?: {
    /** Repairs handed back. */
    delivered: number
    revenueTry: TlTutar
    partCostTry: TlTutar
    /** Repairs without a final price. */
    unpriced: number
    /** Parts of which nobody wrote what they cost. */
    unknownCost: number
  } | null
  accessory?: {
    /** Receipts. */
    count: number
    totalTry: TlTutar
    costTry: TlTutar
    /** Receipts with a product of which nobody knows what it cost. */
    unknownCost: number
  } | null
  line?: {
    qty: number
    /** What the operators owe for the month after steps and clawbacks. */
    shopTry: TlTutar | null
    /** What of it the staff get. */
    staffTry: TlTutar
    /** Sales that no commission table covers yet. */
    unpriced: number
  } | null
  cash?: {
    inTry: TlTutar
    outTry: TlTutar
    /** What was paid out by hand, by category. */
    expenses: { name: string; totalTry: TlTutar }[]
  } | null
}

export interface AyOzetiCevabi {
  current: AyToplamlari
  previous: AyToplamlari
}
