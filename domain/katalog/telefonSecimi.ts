// What a buyer may ask of the comparison and of the phone chooser.

/** The most phones in one comparison. */
export const KIYAS_EN_COK = 4

export const ONER_TURLERI = ['sifir', 'ikinci', 'ikisi'] as const
export type OnerTuru = (typeof ONER_TURLERI)[number]

export const ONER_OLCUTLERI = [
  'kamera',
  'pil',
  'performans',
  'ekran',
  'kompakt',
  'dayaniklilik',
  'destek',
  'deger',
] as const
export type OnerOlcutu = (typeof ONER_OLCUTLERI)[number]

export const ONER_ZORUNLULARI = ['5g', 'nfc', 'esim', 'kart', 'ip67', 'kucuk'] as const
export type OnerZorunlusu = (typeof ONER_ZORUNLULARI)[number]

/** The priorities of the first chooser, which older apps still send. */
export const SECIM_ONCELIKLERI = ['kamera', 'pil', 'oyun', 'deger'] as const
export type SecimOnceligi = (typeof SECIM_ONCELIKLERI)[number]
