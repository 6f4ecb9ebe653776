import { font } from '@/design'

/** How far the phone's text size may enlarge each kind of text. */
export const YAZI_SINIRI = { govde: 2, baslik: 1.6, buyuk: 1.4, sekme: 1.25, rozet: 1.6 } as const

const BUYUK_YAZI_ESIGI = 1.5

export function buyukYaziMi(fontScale: number): boolean {
  return fontScale >= BUYUK_YAZI_ESIGI
}

const EN_AZ_YER = 290

/** On a narrow phone words break into pieces before its text counts as large. */
export function yerDarMi(genislik: number, fontScale: number): boolean {
  return genislik / fontScale < EN_AZ_YER
}

/** What a button in a card has for its label on the narrowest phone, and the width of a bold letter. */
const DUGME_YERI = 240
const SIMGE_YERI = 26
const HARF_ENI = 0.58

function enUzunKelime(metin: string): number {
  return Math.max(...metin.split(/\s/).map((kelime) => kelime.length))
}

/** How wide the longest word of a bold text is, before the phone enlarges it. */
export const kelimeEni = (metin: string, boy: number) => enUzunKelime(metin) * boy * HARF_ENI

/** How far a button's label may grow, so that its longest word or amount stays in one piece, also beside an icon. */
export function dugmeYaziSiniri(baslik: string, boy: number, simgeli = false): number {
  const yer = DUGME_YERI - (simgeli ? SIMGE_YERI : 0)
  const sigan = yer / kelimeEni(baslik.replace(/\s₺/g, '.₺'), boy)
  return Math.max(1, Math.min(YAZI_SINIRI.govde, sigan))
}

/** What the title over a group of rows has there, and the width of a capital. */
const GRUP_YERI = 256
const BUYUK_HARF_ENI = 0.72

/** The same for such a title. */
export function grupBasligiSiniri(baslik: string): number {
  const sigan = GRUP_YERI / (enUzunKelime(baslik) * font.size.footnote * BUYUK_HARF_ENI)
  return Math.max(1, Math.min(YAZI_SINIRI.govde, sigan))
}

/** The longest word that a row with an icon holds on the narrowest phone, at twice the size. */
const SATIR_KELIMESI = 9.4

/** The same for a row's title. What is no word, like an e-mail address, breaks rather than stay small. */
export function satirYaziSiniri(baslik: string): number {
  const sigan = (YAZI_SINIRI.govde * SATIR_KELIMESI) / enUzunKelime(baslik)
  return Math.max(YAZI_SINIRI.buyuk, Math.min(YAZI_SINIRI.govde, sigan))
}

/** What a field in a card has for its placeholder on the narrowest phone, and the width of a thin letter. */
const ALAN_YERI = 232
const INCE_HARF_ENI = 0.5

/** Whether a field shows its placeholder whole when its text grows so far. */
export function yerTutucuSigar(metin: string, sinir: number): boolean {
  return metin.length * font.size.bodyMobile * sinir * INCE_HARF_ENI <= ALAN_YERI
}

const EN_UZUN_YER_TUTUCU = 22

/** A placeholder that still fits its search box in large text: without its example, else just "Ara". */
export function aramaYerTutucusu<T extends string | undefined>(metin: T): T | string {
  if (!metin) return metin
  const parantez = metin.trimEnd().endsWith(')') ? metin.indexOf('(') : -1
  const kisa = parantez < 0 ? metin : metin.slice(0, parantez).trimEnd()
  return kisa.length > EN_UZUN_YER_TUTUCU ? 'Ara' : kisa
}
