// The places of the shop directory.

export const ISLETME_TURLERI = ['varnocu', 'tamirci', 'aksesuar', 'operator'] as const
export type IsletmeTuru = (typeof ISLETME_TURLERI)[number]

/** Keys of a place's opening hours. */
export const CALISMA_GUNLERI = [
  'Pazartesi',
  'Salı',
  'Çarşamba',
  'Perşembe',
  'Cuma',
  'Cumartesi',
  'Pazar',
] as const
export type CalismaGunu = (typeof CALISMA_GUNLERI)[number]

/** How far the back office has come with winning a place over. */
export const PLACE_SALES_STATUS = [
  'new',
  'contacted',
  'interested',
  'member',
  'not_interested',
] as const

export const WHATSAPP_EN_UZUN = 4096
