import { fmtAdet } from '../temel/bicim'
import { type Gelen, tablodan } from '../temel/gelen'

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

export const ONER_OLCUT_ADI: Readonly<Record<OnerOlcutu, string>> = {
  kamera: 'Kamera',
  pil: 'Pil',
  performans: 'Performans',
  ekran: 'Ekran',
  kompakt: 'Hafif ve küçük',
  dayaniklilik: 'Suya dayanıklı',
  destek: 'Uzun güncelleme',
  deger: 'Değerini korusun',
}

export const ONER_ZORUNLULARI = ['5g', 'nfc', 'esim', 'kart', 'ip67', 'kucuk'] as const
export type OnerZorunlusu = (typeof ONER_ZORUNLULARI)[number]

export const ONER_ZORUNLU_ADI: Readonly<Record<OnerZorunlusu, string>> = {
  '5g': '5G',
  nfc: 'NFC',
  esim: 'eSIM',
  kart: 'Hafıza kartı yuvası',
  ip67: 'IP67 ve üstü',
  kucuk: 'Küçük ekran (6,3" ve altı)',
}

/** How many models a must-have ruled out: for lacking it, and because nothing is known of it. */
export interface ElenenModeller {
  zorunlu: Gelen<OnerZorunlusu>
  yok: number
  bilgiYok: number
}

export function onerElenenMetni(elenenler: readonly ElenenModeller[]): string {
  return elenenler
    .map(({ zorunlu, yok, bilgiYok }) => {
      const bilinmeyen = bilgiYok > 0 ? ` (${fmtAdet(bilgiYok)} tanesinin bilgisi yok)` : ''
      return `${tablodan(ONER_ZORUNLU_ADI, zorunlu, 'Diğer şartlar')} yüzünden ${fmtAdet(yok + bilgiYok)} model elendi${bilinmeyen}`
    })
    .join('; ')
}

/** The priorities of the first chooser, which older apps still send. */
export const SECIM_ONCELIKLERI = ['kamera', 'pil', 'oyun', 'deger'] as const
export type SecimOnceligi = (typeof SECIM_ONCELIKLERI)[number]
