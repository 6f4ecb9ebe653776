import { barkodMu } from './barkod'

// Hand-held readers type like a keyboard and end each code with Enter. Only their speed tells them from people.

/** What has come into a field at once: mostly one letter. Busy phones tell of several keys together. */
interface Vurus {
  metin: string
  /** When the last of its keys was pressed, in milliseconds by the clock of whoever took them. */
  an: number
}

/** Readers lose their link for a moment at times. After a longer pause somebody else goes on. */
const DURAK_MS = 250

/** People take longer than this from the last key to Enter. */
const ENTER_MS = 120

/**
 * From one key to the next. Readers take 5 to 20 ms, and up to 80 where a phone can't follow. Practised
 * hands roll over the letters of a word in 60 ms, but never over digits.
 */
const EN_YAVAS_MS = { rakam: 90, harf: 50 }

/**
 * Finds the code that a reader has typed before this Enter, and the first keystrokes of it (`ilk`). Null where
 * a person has typed.
 */
export function okunanKod<V extends Vurus>(
  vuruslar: readonly V[],
  enter: number,
): { kod: string; ilk: V } | null {
  /** After each entry: how long the next one took to come, and how many keys were pressed in that time. */
  const araliklar = vuruslar.map(({ an }, sira) => {
    const { metin, an: sonra } = vuruslar[sira + 1] ?? { metin: ENTER, an: enter }
    return { sure: sonra - an, tus: metin.length }
  })
  const hizlar = araliklar.map(({ sure, tus }) => sure / tus)
  let bas = araliklar.reduce(
    (bas, { sure, tus }, sira) =>
      sure - (tus - 1) * EN_YAVAS_MS.rakam > DURAK_MS ? sira + 1 : bas,
    0,
  )
  const hiz = ortanca(
    araliklar.slice(bas).flatMap(({ sure, tus }) => Array<number>(tus).fill(sure / tus)),
  )
  // Somebody was still typing when the reader began.
  while ((hizlar[bas] ?? 0) > Math.max(4 * hiz, ENTER_MS)) bas++

  const okunan = vuruslar.slice(bas)
  const kod = okunan.map(({ metin }) => metin).join('')
  const enYavas = /^\d+$/.test(kod) ? EN_YAVAS_MS.rakam : EN_YAVAS_MS.harf
  const [ilk] = okunan
  return ilk && barkodMu(kod) && hiz <= enYavas && (hizlar.at(-1) ?? 0) <= ENTER_MS
    ? { kod, ilk }
    : null
}

const ENTER = '\n'

const ortanca = (sayilar: readonly number[]): number =>
  [...sayilar].sort((a, b) => a - b)[(sayilar.length - 1) >> 1] ?? 0

interface AlanVurusu extends Vurus {
  /** What the field held before. */
  once: string
  /** Puts a text into it, as the screen was then. */
  yaz: (metin: string) => void
}

/**
 * Follows the text of one field. Readers type into the one that has the focus, and phones don't say which
 * keyboard a key came from.
 */
export function okuyucuIzi(ilk: string) {
  let duran = ilk
  let vuruslar: AlanVurusu[] = []
  /**
   * The field's text with the last code in it. That code is taken out of the field, but on a slow phone the next
   * one may come first.
   */
  let okunmus = ''
  return {
    /** The screen has put this text into the field. */
    yazildi(metin: string) {
      duran = metin
    },
    /** Phones tell of many keys before the field is drawn anew. */
    degisti(metin: string, { an, yaz }: Pick<AlanVurusu, 'an' | 'yaz'>) {
      // Exactly the same text: the code had been taken out, and was read once more.
      const kalmis = okunmus && metin !== okunmus && metin.startsWith(okunmus)
      const taban = kalmis ? okunmus : duran
      const eklenen = eklenenMetin(taban, metin)
      const vurus = { metin: eklenen, an, once: duran, yaz }
      vuruslar = eklenen ? [...vuruslar.slice(-EN_COK_VURUS), vurus] : []
      okunmus = ''
      duran = metin
    },
    /** Gives the code that this Enter ends. The field then holds again what it held before. */
    girildi(an: number): string | null {
      const okunan = okunanKod(vuruslar, an)
      vuruslar = []
      if (!okunan) return null
      const { once, yaz } = okunan.ilk
      okunmus = duran
      duran = once
      yaz(once)
      return okunan.kod
    },
  }
}

/** The longest code, and what somebody may have typed right before it. */
const EN_COK_VURUS = 64

/**
 * What a field has got. Empty where something was only taken away, and where a keyboard has put a word right:
 * that may come with Enter.
 */
function eklenenMetin(once: string, sonra: string): string {
  // Typed over all that was selected.
  if (sonra.length === 1) return sonra
  let bas = 0
  while (bas < once.length && once[bas] === sonra[bas]) bas++
  let son = 0
  const kalan = Math.min(once.length, sonra.length) - bas
  while (son < kalan && once.at(-1 - son) === sonra.at(-1 - son)) son++
  const eklenen = sonra.slice(bas, sonra.length - son)
  const duzeltilen = bas + son < once.length && eklenen.length > 1 && /\D/.test(eklenen)
  return duzeltilen ? '' : eklenen
}
