import type { Gelen } from '../temel/gelen'
import type { CalismaSaatleri } from './saat'
import type { IsletmeTuru } from './tur'

// What the server tells of the shop directory.

export interface Place {
  id: string
  name: string
  type: Gelen<IsletmeTuru>
  /** It belongs to a verified shop of the app. */
  member: boolean
  /** Its shop pays for being seen, now. */
  sponsored: boolean
  pro: boolean
  lat: number
  lng: number
  /** From the position that was asked for, in lists alone. */
  km: number | null
  /** As the outside record names it. */
  category: string | null
  mahalle: string | null
  ilce: string | null
  il: string | null
  address: string | null
  /** "+90" and ten digits. */
  phone: string | null
  website: string | null
  openHours: CalismaSaatleri | null
  /** On Google, like `reviewCount`. */
  rating: number | null
  reviewCount: number | null
  /** From the app's own reviews. */
  vrRating?: number | null
  vrCount?: number | null
}

/** A place that is read by itself. */
export interface TekYer extends Place {
  favoriteCount: number
  photoIds: string[]
}

export interface YerlerYaniti {
  places: Place[]
}

export interface IllerYaniti {
  cities: { il: string; ilceler: string[] }[]
}

/** What a place is to the signed-in user. */
export interface PlaceStatus {
  /** The user's own shop holds it. */
  owner: boolean
  favorite: boolean
  /**
   * "pending" or "approved"; any other counts as no claim, such as one that was turned down. Approved
   * without `owner`: the user works in the shop that holds it.
   */
  claimStatus: string | null
  /** The claim waits until the shop itself is verified. */
  claimWaitsShop: boolean
}

/** A place as its owner edits it. */
export interface SahipGorunumu {
  id: string
  name: string
  phone: string | null
  website: string | null
  address: string | null
  openHours: CalismaSaatleri | null
  lat: number
  lng: number
  /** Set once the owner has moved the pin. */
  locationSetBy: string | null
  category: string | null
  /** What the owner chose. */
  businessType: Gelen<IsletmeTuru> | null
  /** In the order to show. */
  photos: { id: string }[]
  photoLimit: number
}

export interface YorumKaydi {
  id: string
  rating: number
  body: string | null
  /** The owner's answer. */
  reply: string | null
  createdAt: string
  /** Only the writer learns that it was taken off the page. */
  hidden?: boolean
}

export interface YorumSayfasi {
  summary: { count: number; avg: number | null }
  google: { count: number; rating: number | null; url?: string }
  reviews: YorumKaydi[]
}

export interface YorumumYaniti {
  review: YorumKaydi | null
}

/** What a shop has of its ads. */
export interface ReklamKaydi {
  credits: number
  paused: boolean
  viewsPerCredit: number
  /** The last 30 days, the oldest first. */
  days: { views: number }[]
  places: { id: string; name: string; il: string | null; ilce: string | null }[]
  /** Newest first. */
  ledger: { at: string; delta: number; note: string | null; balance: number }[]
}

interface KartYeri {
  placeId: string
  name: string
}

/** What customers are asked once their phone is in repair, or back. */
export interface TakipKartlari {
  /** Shops that became favourites by it. */
  favorites: KartYeri[]
  /** Shops that would like a review. */
  reviews: KartYeri[]
}
