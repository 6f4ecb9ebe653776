import { type Gelen, taninan } from '../temel/gelen'

// How a phone's condition is put into words that shops, guests and the price engine share.

export const DEVICE_KINDS = ['used', 'new_af', 'new_mf'] as const
export type DeviceKind = (typeof DEVICE_KINDS)[number]

export const DEVICE_KIND_LABEL: Readonly<Record<DeviceKind, string>> = {
  used: 'İkinci el',
  new_af: 'Sıfır · ada fatura (AF)',
  new_mf: 'Sıfır · müşteri faturalı (MF)',
}

export const COSMETIC_GRADES = ['A', 'B', 'C', 'D'] as const
export type CosmeticGrade = (typeof COSMETIC_GRADES)[number]

/** What the state's register says of the phone. */
export const REGISTRATIONS = [
  'import_registered',
  'passport_registered',
  'unregistered',
  'closed_lost_stolen',
  'other',
] as const
export type Registration = (typeof REGISTRATIONS)[number]

/** Only the register itself can tell the others. */
export const MANUAL_REGISTRATIONS = [
  'import_registered',
  'passport_registered',
  'unregistered',
] as const satisfies readonly Registration[]
export type ManualRegistration = (typeof MANUAL_REGISTRATIONS)[number]

export const MANUAL_REGISTRATION_LABEL: Readonly<Record<ManualRegistration, string>> = {
  import_registered: 'Türkiye kayıtlı (yurt içi)',
  passport_registered: 'Yurt dışı, pasaportla kayıtlı',
  unregistered: 'Yurt dışı, kayıtsız',
}

/** In the order in which screens offer them. */
export const WARRANTY_LABEL = {
  tr_official: 'Türkiye resmi garantisi',
  importer: 'İthalatçı garantisi',
  shop: 'Dükkân garantisi',
  none: 'Garanti yok',
  unknown: 'Bilinmiyor',
} as const
export type WarrantyType = keyof typeof WARRANTY_LABEL

const GARANTILER = ['tr_official', 'importer', 'shop'] as const

/** Which warranty a phone has; none for a kind of which nobody knows whether it still is one. */
export const garantisi = (tur: Gelen<WarrantyType> | null) => taninan(GARANTILER, tur)

/** The most months that a form takes. */
export const WARRANTY_MONTHS_MAX = 24
export const WARRANTY_MONTH_SHORTCUTS = [0, 3, 6, 12, 18, 24] as const

export const REPLACED_PARTS = [
  'screen',
  'battery',
  'back_glass',
  'camera',
  'charging_port',
  'housing',
] as const
export type ReplacedPart = (typeof REPLACED_PARTS)[number]

export const REPLACED_PART_LABEL: Readonly<Record<ReplacedPart, string>> = {
  screen: 'Ekran',
  battery: 'Batarya',
  back_glass: 'Arka cam',
  camera: 'Kamera',
  charging_port: 'Şarj soketi',
  housing: 'Kasa',
}

/** Scores of screen and body, from broken to as new. */
export const SCORE_LEVELS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const
export type Score = (typeof SCORE_LEVELS)[number]

export const SCORE_HINT: Readonly<Record<Score, string>> = {
  10: 'Sıfır gibi, iz yok',
  9: 'Çok az kullanım izi',
  8: 'Hafif kullanım izi',
  7: 'Hafif çizik',
  6: 'Belirgin ince çizikler',
  5: 'Belirgin çizik',
  4: 'Derin çizik veya küçük ezik',
  3: 'Çok çizik, ezik',
  2: 'Ağır hasar',
  1: 'Çok ağır hasar',
  0: 'Kırık / kullanılamaz',
}

export function kozmetikHarfi(ekran: number, govde: number, kirik: boolean): CosmeticGrade {
  const puan = kirik ? 0 : Math.min(ekran, govde)
  if (puan >= 9) return 'A'
  if (puan >= 7) return 'B'
  return puan >= 4 ? 'C' : 'D'
}

/** A phone's condition as the price engine takes it. Null means "not known". */
export interface ConditionBody {
  deviceKind?: DeviceKind
  batteryHealth: number | null
  screenScore?: number
  bodyScore?: number
  screenCracked?: boolean
  backGlassCracked?: boolean
  cosmeticGrade?: CosmeticGrade
  warrantyType: string
  warrantyMonthsLeft: number
  registration: Registration
  hasBox: boolean
  hasInvoice: boolean
  replacedParts: string[]
  faceIdOk: boolean | null
  cameraOk: boolean
}

/** Asks for the price of one catalog entry in one condition. */
export interface SuggestionBody {
  catalogId: string
  condition: ConditionBody
}
