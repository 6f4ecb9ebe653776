const SADE: Record<string, string> = {
  ç: 'c',
  ğ: 'g',
  ö: 'o',
  ş: 's',
  ü: 'u',
  â: 'a',
  î: 'i',
  û: 'u',
}

/** Letters whose marks are characters of their own, as some pages and files write them: "s\u0327" for "ş". */
const AYRIK_HARF = /[\u0300-\u036f]/

/** Folds a text so that case, Turkish letters and spacing no longer matter: "  KILIF " is "kilif". */
export function katla(metin: string): string {
  return (
    (AYRIK_HARF.test(metin) ? metin.normalize('NFC') : metin)
      // General lower-casing turns "İ" into two characters, so the i's come first.
      .replace(/[İIı]|i\u0307/g, 'i')
      .toLowerCase()
      .replace(/[çğöşüâîû]/g, (harf) => SADE[harf] ?? harf)
      .replace(/[\u2018\u2019\u02bc]/g, "'")
      .replace(/\s+/g, ' ')
      .trim()
  )
}

/** A typed word as it stands in folded texts, also where they part it: "iphone14" stands in "iphone 14". */
export function metindeGecer(metin: string, kelime: string): boolean {
  if (metin.includes(kelime)) return true
  const ayri = kelime.replace(/([a-z]{2})(\d)/g, '$1 $2').replace(/(\d)([a-z]{2})/g, '$1 $2')
  return ayri !== kelime && ` ${metin}`.includes(` ${ayri}`)
}

/** A row, folded once for many searches. */
interface KatliSatir {
  ad: string
  /** The name and the extra text, in which every query word must occur. */
  metin: string
}

function satirKatla(ad: string, ek: string | null | undefined): KatliSatir {
  const katliAd = katla(ad)
  return { ad: katliAd, metin: ek ? `${katliAd} ${katla(ek)}` : katliAd }
}

function kelimeler(sorgu: string): string[] {
  return katla(sorgu).split(' ').filter(Boolean)
}

function puanla(satir: KatliSatir, aranan: string[]): number | null {
  const [ilk] = aranan
  if (!ilk || !aranan.every((kelime) => metindeGecer(satir.metin, kelime))) return null
  if (satir.ad.startsWith(ilk)) return 0
  if (satir.ad.includes(` ${ilk}`)) return 1
  return satir.ad.includes(ilk) ? 2 : 3
}

/** Ranks folded rows as `aramaPuani` does. */
export function puanlayan(sorgu: string): (satir: KatliSatir) => number | null {
  const aranan = kelimeler(sorgu)
  return (satir) => puanla(satir, aranan)
}

/**
 * The rank of a row against what the user typed, or null when it doesn't match: 0 when the name
 * begins with the first word, 1 when a later word does, 2 inside a word, 3 only in the extra text.
 */
export function aramaPuani(
  ad: string,
  ek: string | null | undefined,
  sorgu: string,
): number | null {
  return puanla(satirKatla(ad, ek), kelimeler(sorgu))
}

interface Bulunan<T> {
  satir: T
  puan: number
}

interface AramaDizini<T> {
  /** Matches with their rank, best first; equal ranks keep the list's order. */
  ara(sorgu: string): Bulunan<T>[]
  /** Matches in the list's own order. */
  suz(sorgu: string): T[]
}

/**
 * Folds a list once, so that each key press only compares. Ranks are those of `aramaPuani`.
 * Build it where the list changes, not where the query does.
 */
export function aramaDizini<T>(
  satirlar: readonly T[],
  metinleri: (satir: T) => readonly [ad: string, ek?: string | null],
): AramaDizini<T> {
  const katlilar = satirlar.map((satir) => {
    const [ad, ek] = metinleri(satir)
    return { satir, katli: satirKatla(ad, ek) }
  })

  function eslesenler(sorgu: string): Bulunan<T>[] {
    const aranan = kelimeler(sorgu)
    return katlilar.flatMap(({ satir, katli }) => {
      const puan = puanla(katli, aranan)
      return puan === null ? [] : [{ satir, puan }]
    })
  }

  return {
    ara: (sorgu) => eslesenler(sorgu).sort((a, b) => a.puan - b.puan),
    suz: (sorgu) => eslesenler(sorgu).map(({ satir }) => satir),
  }
}
