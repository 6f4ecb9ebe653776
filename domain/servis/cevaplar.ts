import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import type { ServisDurumu } from './durum'
import type { MusteriOnayi, ServisKaydi, ServisOlayi } from './kayit'

// What the server tells of repairs: to the shop first, then to the phones' owners.

export interface ServisListesi {
  tickets: ServisKaydi[]
}

/** Customers who follow a repair of the shop in the app. */
export interface UygulamaMusterileri {
  total: number
  last30d: number
}

/** A text message that the shop wrote itself. */
export interface GidenMesaj {
  id: string
  /** The sealed `SmsMesajIcerigi`. */
  enc: string
  createdAt: string
  /** It never reached the customer. */
  failed: boolean
}

export interface GidenMesajlar {
  messages: GidenMesaj[]
}

// --- For everybody who holds the code of a slip

interface TakipDukkani {
  name: string
  district?: string
  city?: string
}

/** A slip may get lost, so its code alone tells only the shop and the stage. */
export type KodDurumu =
  | { found: false }
  | ({ found: true; status: Gelen<ServisDurumu>; shop: TakipDukkani } & Pick<
      ServisKaydi,
      'promisedAt' | 'deliveredAt' | 'updatedAt'
    >)

// --- For customers who linked the repair to their account

export interface TakipBagi {
  ticketId: string
}

export interface TamirdekiKayit
  extends Pick<
    ServisKaydi,
    | 'id'
    | 'code'
    | 'status'
    | 'deviceLabel'
    | 'promisedAt'
    | 'deliveredAt'
    | 'updatedAt'
    | 'priceEstimateTry'
    | 'priceFinalTry'
    | 'warrantyDays'
  > {
  shop: TakipDukkani & { phone?: string }
  /** Oldest first. */
  events: ServisOlayi[]
}

export interface TamirdekilerYaniti {
  tickets: TamirdekiKayit[]
}

export interface FiyatTeklifi {
  /** Null while the shop asks for no approval. */
  quote: {
    items: { label: string; qty: number; lineTry: TlTutar }[]
    /** Whether the price is the shop's estimate or the sum of the items; null without a price. */
    source: Gelen<'estimate' | 'items'> | null
    totalTry: TlTutar | null
  } | null
  approval: MusteriOnayi | null
}
