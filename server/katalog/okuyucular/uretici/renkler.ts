import { jsonOku, tekBosluk, varlikCoz } from '@/domain'

/** The colours of one model, as its maker's page names both. */
export interface RenkSonucu {
  model: string
  renkler: string[]
}

const EN_UZUN_RENK = 40

/** A pattern that captures a name out of a script's JSON. */
export const JSON_METNI = String.raw`"((?:[^"\\]|\\.){0,300})"`

export function temizle(metin: string): string {
  return tekBosluk(varlikCoz(metin))
}

/** What `JSON_METNI` captured, with its escapes resolved. */
export function jsonMetin(yazilan: string): string {
  const metin = jsonOku(`"${yazilan}"`)
  return temizle(typeof metin === 'string' ? metin : yazilan)
}

/** Models with their colours, each colour once however its case is written. */
export function renkSonucu(modeller: ReadonlyMap<string, readonly string[]>): RenkSonucu[] {
  return Array.from(modeller, ([model, adlar]) => {
    const renkler = new Map<string, string>()
    for (const ad of adlar) {
      const anahtar = ad.toLocaleLowerCase('tr')
      if (ad && ad.length <= EN_UZUN_RENK && !renkler.has(anahtar)) renkler.set(anahtar, ad)
    }
    return { model, renkler: [...renkler.values()] }
  })
}
