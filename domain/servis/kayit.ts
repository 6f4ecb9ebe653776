import type { TlTutar } from '../temel/bicim'
import { type Gelen, tablodan } from '../temel/gelen'
import type { OdemeYolu } from '../temel/para'
import type { ServisDurumu } from './durum'

// A repair as the server keeps it, and what only the shop's own phones can read of it.

/** The most photos that are kept of a phone as it came in. */
export const SERVIS_FOTO_SINIRI = 4

/** The parts of a repair's bill. */
export const KALEM_TURLERI = ['parca', 'iscilik'] as const
export type KalemTuru = (typeof KALEM_TURLERI)[number]

export const KALEM_TURU_ADI: Readonly<Record<KalemTuru, string>> = {
  parca: 'Parça',
  iscilik: 'İşçilik',
}

export const kalemTuruAdi = (tur: Gelen<KalemTuru>) => tablodan(KALEM_TURU_ADI, tur, 'Diğer')

/** A part or labour. It is never deleted: a voided one stays in the list and counts for nothing. */
export interface ServisKalemi {
  id: string
  kind: Gelen<KalemTuru>
  label: string
  qty: number
  unitPriceTry: TlTutar
  /** What the part cost the shop. Null or missing when nobody wrote it, and for who may not see it. */
  unitCostTry?: TlTutar | null
  /** The product it was taken from, when it came out of stock. */
  productId: string | null
  voidedAt: string | null
}

/** What a customer said to the price, in the app. */
export interface MusteriOnayi {
  /** False once the price, or what was asked, has changed since. */
  valid: boolean
  decision: Gelen<'approved' | 'rejected'>
  totalTry: TlTutar
  at: string
}

export interface ServisOlayi {
  status: Gelen<ServisDurumu>
  at: string
  /** The customer reads it too. */
  note?: string | null
}

/** A customer who follows the repair in the app. */
export interface ServisTakipcisi {
  /** Only when the customer shared it. */
  phone?: string | null
  consentAt: string
}

export interface ServisKaydi {
  id: string
  /** Counts up within the shop. */
  no: number
  /** Eight signs, without the hyphen. */
  code: string
  /** "iPhone 13 Pro" */
  deviceLabel: string
  status: Gelen<ServisDurumu>
  createdAt: string
  updatedAt: string
  promisedAt: string | null
  priceEstimateTry: TlTutar | null
  priceFinalTry: TlTutar | null
  outsideSentAt: string | null
  outsideDueAt: string | null
  deliveredAt: string | null
  /** One of `GARANTI_SECENEKLERI`, given at the delivery. */
  warrantyDays: number | null
  /** The earlier repair whose warranty brought the phone back. */
  warrantyOf: Pick<ServisKaydi, 'id' | 'no'> | null
  warrantyReturns: Pick<ServisKaydi, 'id' | 'no' | 'status'>[]
  approval: MusteriOnayi | null
  /** How it stands in the cash book. */
  cash: { method: Gelen<OdemeYolu>; amountTry: TlTutar } | null
  /** There is a `ServisTeslimKaydi`. */
  delivery: { signedAt: string } | null
  items: ServisKalemi[]
  photos: { id: string }[]
  /** Oldest first. */
  events: ServisOlayi[]
  links: ServisTakipcisi[]
  technicianUserId: string | null
  /** The sealed `ServisIcerigi`. */
  enc: string
}

/** What the shop asks for a repair that it often makes. */
export interface TamirFiyati {
  id: string
  /** Null when it holds for every model. */
  model: string | null
  /** "Ekran değişimi" */
  work: string
  kind: Gelen<KalemTuru>
  priceTry: TlTutar
  /** What the part costs the shop. Null or missing for who may not see it. */
  costTry?: TlTutar | null
}

// --- What is sealed

/** The version of what is sealed. */
export const SERVIS_ICERIK_SURUMU = 1

/** How a phone looked when it came in. */
export const SERVIS_HALLERI = [
  'ekran_cizik',
  'ekran_kirik',
  'kasa_ezik',
  'kamera_kirik',
  'sivi',
  'acilmis',
  'acilmiyor',
] as const
export type ServisHali = (typeof SERVIS_HALLERI)[number]

/** What the customer said to a backup of the phone's data. */
export const VERI_YEDEGI_SECENEKLERI = ['istedi', 'istemedi'] as const
export type VeriYedegi = (typeof VERI_YEDEGI_SECENEKLERI)[number]

/** What names the customer, and the shop's own notes. */
export interface ServisIcerigi {
  v: typeof SERVIS_ICERIK_SURUMU
  musteri: { ad: string; telefon: string }
  imei: string | null
  ariza: string
  /** The code or pattern that opens the phone. No paper may print it. */
  sifre: string | null
  /** What was handed in with the phone. */
  aksesuar: string | null
  not: string | null
  hal?: ServisHali[]
  halNot?: string
  /** The phone that the customer was lent. */
  yedekCihaz?: string
  veriYedegi?: VeriYedegi
  /** Where the phone was sent to be repaired. */
  disServis?: { yer: string }
  /** What the shop took for a phone that it gave back unrepaired. */
  iadeUcreti?: TlTutar
}

export const BOS_SERVIS_ICERIGI: ServisIcerigi = {
  v: SERVIS_ICERIK_SURUMU,
  musteri: { ad: '', telefon: '' },
  imei: null,
  ariza: '',
  sifre: null,
  aksesuar: null,
  not: null,
}

export const SERVIS_TESLIM_SURUMU = 1

/** Who took the phone, signed at the counter. Sealed as a file. */
export interface ServisTeslimKaydi {
  v: typeof SERVIS_TESLIM_SURUMU
  /** Null when it was the customer. */
  alan: string | null
  /** A PNG data address; null when nobody signed. */
  imza: string | null
}

/** The shop's own copy of a text message that it sent to a customer. */
export interface SmsMesajIcerigi {
  telefon: string
  metin: string
}

// --- Where each sealed value belongs. Copied elsewhere it doesn't open.

const yer = (table: string, rowId: string, shopId: string, schemaVersion = 1) => ({
  table,
  rowId,
  shopId,
  schemaVersion,
})

export const servisAad = (shopId: string, kayitId: string) =>
  yer('service_tickets', kayitId, shopId, SERVIS_ICERIK_SURUMU)

/** All photos of a repair share it. */
export const servisFotoAad = (shopId: string, kayitId: string) =>
  yer('service_photo', kayitId, shopId)

export const servisTeslimAad = (shopId: string, kayitId: string) =>
  yer('service_delivery', kayitId, shopId, SERVIS_TESLIM_SURUMU)

export const smsMesajAad = (shopId: string, mesajId: string) => yer('sms_messages', mesajId, shopId)
