import type { Gelen } from '../temel/gelen'

// What the server tells of shops, their modules and their people.

export type Dogrulama = 'verified' | 'pending' | 'rejected' | 'suspended'

/** The roles that an owner can give. */
export type VerilenRol = 'staff' | 'technician'
export type Rol = 'owner' | VerilenRol

/** A shop in the list of those that the user works in. */
export interface Isletme {
  id: string
  name: string
  role: Gelen<Rol>
  city: string
  verification: Gelen<Dogrulama>
  mainActivity: string | null
  canReport: boolean
}

export interface IsletmelerCevabi {
  shops: Isletme[]
}

/** The shop's full record, as its members see it. */
export interface IsletmeGorunumu {
  id: string
  name: string
  legalName: string | null
  taxNo: string | null
  taxOffice: string | null
  city: string | null
  district: string | null
  address: string | null
  phone: string | null
  operators: string[]
  activities: string[]
  mainActivity: string | null
  verification: Gelen<Dogrulama>
  reviewNote: string | null
  hasTaxDocument: boolean
  encryptionReady: boolean
  demo: boolean
  idPhotoEnabled: boolean
  hasLogo: boolean
  recoveryNextCheckAt: string | null
}

/** The reply to an uploaded file. */
export interface YuklemeCevabi {
  shop: IsletmeGorunumu
}

/** A line of business that a shop can be in. The server keeps the list and its order. */
export interface IsTipi {
  id: string
  title: string
}

export interface IsTipleriCevabi {
  types: IsTipi[]
}

// --- Modules

/** What a member may do in a shop, each while its module is on. */
export type Izin =
  | 'credit.use'
  | 'daily.view'
  | 'insights.profit.view'
  | 'insights.stock.view'
  | 'operator.manage'
  | 'operator.sell'
  | 'repair.manage'
  | 'repair.use'
  | 'reserve.use'
  | 'service.manage'
  | 'stock.cash'
  | 'stock.manage'
  | 'stock.sell'
  | 'supplier.use'
  | 'wanted.use'

/** What the app shows of a shop to this member. */
export interface IsletmeUi {
  permissions: Izin[]
  modules: { id: string; displayName: string }[]
  /** Not switched on, but the owner can. */
  locked: { id: string; displayName: string; description: string; free: boolean }[]
  menu: {
    id: string
    moduleId: string
    label: string
    path: string
    icon: string
    group?: string
  }[]
  /** Without a path it only tells of a module that the owner can switch on. */
  news: { moduleId: string; title: string; body: string; path?: string }[]
}

/** One module of a shop, switched on or not. */
export interface IsletmeModulu {
  id: string
  displayName: string
  blurb?: string | null
  description?: string | null
  /** Fits what the shop does. */
  suggested: boolean
  on: boolean
  /** The owner may switch it. */
  canToggle: boolean
}

export interface ModullerCevabi {
  modules: IsletmeModulu[]
}

// --- People

export interface IsletmeUyesi {
  userId: string
  role: Gelen<Rol>
  /** Former members stay in the list, so that older records keep their names. */
  active: boolean
  displayName: string | null
  /** May open lost and stolen reports in the shops' network. */
  canReport: boolean
  phone: string | null
  email: string | null
}

/** An invitation that a shop has sent and nobody has answered yet. */
export interface GidenDavet {
  id: string
  phone: string
  role: Gelen<VerilenRol>
  expiresAt: string
}

export interface UyelerCevabi {
  members: IsletmeUyesi[]
  /** Empty for everyone but the owner. */
  invites: GidenDavet[]
}

export type DavetSmsi = 'gonderildi' | 'kapali' | 'gonderilemedi' | 'sinir'

export interface DavetCevabi {
  /** What became of the text message that tells of the invitation. */
  sms: Gelen<DavetSmsi>
}

export interface UyeCikarmaCevabi {
  devicesRevoked: number
}

/** An invitation to work in a shop, sent to the user's phone number. */
export interface GelenDavet {
  id: string
  shopName: string
  city: string
  role: Gelen<VerilenRol>
  canReport: boolean
  expiresAt: string
}

export interface GelenDavetlerCevabi {
  invites: GelenDavet[]
}

export interface DavetKabulCevabi {
  shopId: string
}

/** By which a shop invites its customers to the app. */
export interface MusteriDaveti {
  code: string
  url: string
}
