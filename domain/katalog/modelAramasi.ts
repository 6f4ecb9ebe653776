import { katla } from '../temel/arama'
import type { HafizaliModel } from './cevaplar'
import { hafizaEtiketi } from './modeller'

// The search of every list of phones: "17 pro 256", "ip13 128".

type Ad = Pick<HafizaliModel, 'brand' | 'model'>
type Hafiza = Pick<HafizaliModel, 'storageGb'>
type Grup = Ad & { satirlar: readonly Hafiza[] }

const modelAdi = ({ brand, model }: Ad) => katla(`${brand} ${model}`)

const bitisik = (metin: string) => metin.replace(/ /g, '')

/** How a storage may be typed: "1024gb" and "1tb". */
function hafizaYazilislari({ storageGb }: Hafiza): string[] {
  return [`${storageGb}gb`, bitisik(hafizaEtiketi(storageGb)).toLowerCase()]
}

// --- Matching: every typed word, in any order

/** Without blanks, so that "17pro" finds "17 Pro". */
function aramaMetni(model: Grup | (Ad & Hafiza), ad = modelAdi(model)): string {
  const hafizalar = 'satirlar' in model ? model.satirlar : [model]
  // The S25+ is also called S25 Plus.
  const soylenen = ad.includes('+') ? 'plus ' : ''
  return soylenen + bitisik(ad) + hafizalar.flatMap(hafizaYazilislari).join('')
}

function eslesen(yazilan: string): (metin: string) => boolean {
  const kelimeler = katla(yazilan).split(' ')
  // The "4g" of a network isn't the end of "64gb".
  const gecer = (kelime: string, metin: string) =>
    metin.includes(kelime) &&
    (!/^[45]g$/.test(kelime) || metin.replaceAll('gb', '').includes(kelime))
  return (metin) => kelimeler.every((kelime) => gecer(kelime, metin))
}

/** "a16 5g" as "a16": the network stands on many boxes, but seldom in a phone's name here. */
function agsiz(yazilan: string): string {
  return katla(yazilan)
    .replace(/(?<!\S)(?:5g|4g|lte)(?!\S)/g, '')
    .trim()
}

/** "17pro512" as "17 pro 512". The letter of an "A17" stays with its number. */
function ayrik(yazilan: string): string {
  return katla(yazilan)
    .replace(/(\d)(?!(?:gb|tb)\b)([a-z]{2})/g, '$1 $2')
    .replace(/([a-z]{2})(\d)/g, '$1 $2')
}

export function sifirModelEslesir(grup: Grup, yazilan: string): boolean {
  return eslesen(yazilan)(aramaMetni(grup))
}

export function sifirEslesir(satir: Ad & Hafiza, yazilan: string): boolean {
  return eslesen(yazilan)(aramaMetni(satir))
}

// --- Order: whoever types "17 pro" means the 17 Pro first, then the 17 Pro Max

const HAFIZALAR = new Set(['64', '128', '256', '512', '1024', '2048'])

/** The typed text without the storage at its end: "17 pro" of "17 pro 256 gb" and "17 pro 1tb". */
function yazilanAd(yazilan: string): string {
  const katli = katla(yazilan)
  const kelimeler = katli
    .replace(/(\d)\s*(?:gb|tb)\b/g, '$1 ')
    .split(' ')
    .filter(Boolean)
  const son = () => (kelimeler.length > 1 && kelimeler.at(-1)) || ''
  while (HAFIZALAR.has(son())) kelimeler.pop()
  if (/^\d$/.test(son()) && /tb\b/.test(katli)) kelimeler.pop()
  return kelimeler.join(' ')
}

function yakinOnce<T>(bulunanlar: readonly { oge: T; ad: string }[], yazilan: string): T[] {
  const kelimeler = yazilanAd(yazilan).split(' ')
  const aranan = ` ${kelimeler.join(' ')}`
  const sonKelime = kelimeler.at(-1) ?? ''
  const siralar: T[][] = [[], [], [], [], []]
  for (const { oge, ad } of bulunanlar) {
    const tamam = ` ${ad} `
    if (tamam.endsWith(`${aranan} `)) siralar[0]?.push(oge)
    else if (tamam.includes(`${aranan} `)) siralar[1]?.push(oge)
    else if (tamam.includes(aranan)) siralar[2]?.push(oge)
    // "ip 13" and "iphone13" mean the iPhone 13 before the 13 Pro.
    else siralar[bitisik(ad).endsWith(sonKelime) ? 3 : 4]?.push(oge)
  }
  return siralar.flat()
}

export function sifirAramaSirala<T extends Ad>(bulunanlar: readonly T[], yazilan: string): T[] {
  return yakinOnce(
    bulunanlar.map((oge) => ({ oge, ad: modelAdi(oge) })),
    yazilan,
  )
}

// --- Both at once

export interface ModelDizini<T> {
  /**
   * The matches, nearest first; all in the list's own order while nothing is typed. With a maker
   * named, only its phones are looked at.
   */
  ara(yazilan: string, marka?: string): T[]
}

/**
 * Folds a list of phones once, so that each key press only compares. It finds what `sifirEslesir`
 * or `sifirModelEslesir` finds, as `sifirAramaSirala` orders it; where that is nothing, it tries the
 * words apart that were typed as one, and then without the network.
 * Build it where the list changes, not where the typed text does.
 */
export function modelDizini<T extends Grup | (Ad & Hafiza)>(
  modeller: readonly T[],
): ModelDizini<T> {
  const katlilar = modeller.map((oge) => {
    const ad = modelAdi(oge)
    return { oge, ad, metin: aramaMetni(oge, ad) }
  })
  function bul(yazilan: string, marka: string | undefined): T[] {
    const eslesir = eslesen(yazilan)
    return yakinOnce(
      katlilar.filter(({ oge, metin }) => (!marka || oge.brand === marka) && eslesir(metin)),
      yazilan,
    )
  }
  return {
    ara(yazilan, marka) {
      const ad = agsiz(yazilan)
      for (const soz of [yazilan, ayrik(yazilan), ad, ayrik(ad)]) {
        const bulunanlar = soz || !yazilan.trim() ? bul(soz, marka) : []
        if (bulunanlar.length) return bulunanlar
      }
      return []
    },
  }
}

// --- The same phone, as people call it

/** A phone's name in the words that tell it apart: "Samsung A54 5G 128 GB" is a "samsung a54". */
export const soylenenAd = (yazilan: string): string[] =>
  yazilanAd(
    ayrik(agsiz(yazilan))
      .replaceAll('+', ' plus ')
      .replace(/[^a-z\d]+/g, ' '),
  ).split(' ')

/**
 * Tells whether somebody who says such words means this very model. They may leave out its maker and its series, "A54",
 * but not what a mere number belongs to: a "Xiaomi 12" is no "Redmi Note 12".
 */
export function ayniModel({ brand, model }: Ad): (soylenen: readonly string[]) => boolean {
  const sozler = soylenenAd(model)
  const marka = soylenenAd(brand)
  return (soylenen) => {
    const bas = soylenen.findIndex((soz) => !marka.includes(soz))
    const kalan = bas < 0 ? [] : soylenen.slice(bas)
    const son = sozler.slice(-kalan.length)
    return (
      kalan.length > 0 &&
      kalan.every((soz, sira) => soz === son[sira]) &&
      (son.length === sozler.length || !/^\d+$/.test(kalan[0] ?? '')) &&
      sozler.every((soz) => !/\d/.test(soz) || kalan.includes(soz))
    )
  }
}

// --- The storage that was typed

/** Null when the text names none of the model's storages. */
export function yazilanHafiza(grup: Pick<Grup, 'satirlar'>, yazilan: string): number | null {
  const kelimeler = ayrik(yazilan)
    .replace(/ (?=(?:gb|tb)\b)/g, '')
    .split(' ')
  const satir = grup.satirlar.find((aday) =>
    [`${aday.storageGb}`, ...hafizaYazilislari(aday)].some((soz) => kelimeler.includes(soz)),
  )
  return satir?.storageGb ?? null
}

const TUM_HAFIZALAR = { satirlar: Array.from(HAFIZALAR, (gb) => ({ storageGb: Number(gb) })) }

/** The storage that a text names, of whichever phone. */
export const soylenenHafiza = (yazilan: string) => yazilanHafiza(TUM_HAFIZALAR, yazilan)

/** The storage with which to open a model that was searched for: the typed one, else the smallest. */
export function aramadakiHafiza(grup: Grup, yazilan: string): number | null {
  return yazilanHafiza(grup, yazilan) ?? grup.satirlar[0]?.storageGb ?? null
}
