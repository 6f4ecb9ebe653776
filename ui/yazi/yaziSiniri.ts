/** How far the phone's text size may enlarge each kind of text. */
export const YAZI_SINIRI = { govde: 2, baslik: 1.6, buyuk: 1.4, sekme: 1.25, rozet: 1.6 } as const

export const BUYUK_YAZI_ESIGI = 1.5

export function buyukYaziMi(fontScale: number): boolean {
  return fontScale >= BUYUK_YAZI_ESIGI
}

const EN_UZUN_YER_TUTUCU = 22

/** A placeholder that still fits its search box in large text: without its example, else just "Ara". */
export function aramaYerTutucusu<T extends string | undefined>(metin: T): T | string {
  if (!metin) return metin
  const parantez = metin.trimEnd().endsWith(')') ? metin.indexOf('(') : -1
  const kisa = parantez < 0 ? metin : metin.slice(0, parantez).trimEnd()
  return kisa.length > EN_UZUN_YER_TUTUCU ? 'Ara' : kisa
}
