// The recovery phrase: 12 words on a card that carry 16 random bytes and 4 check bits. The keys
// come from the bytes, never from the words, so it doesn't matter how the words are typed.

import { katla } from '@/domain'
import { wipe } from './bicim'
import { WORDLIST } from './kelimeler'

export const WORD_COUNT = 12
export const ENTROPY_BYTES = 16

const BASLANGIC_HARFI = 4
const KELIME_BITI = 11

type Sha256 = (baytlar: Uint8Array) => Uint8Array
type RandomBytes = (adet: number) => Uint8Array

const siralar = new Map(WORDLIST.map((kelime, sira) => [kelime.slice(0, BASLANGIC_HARFI), sira]))

type PhraseErrorCode = 'word_count' | 'unknown_word' | 'checksum'

export class PhraseError extends Error {
  override readonly name = 'PhraseError'

  constructor(
    readonly code: PhraseErrorCode,
    /** Place of the unknown word, counted from 0. */
    readonly position?: number,
  ) {
    super(code)
  }
}

/** The form in which a typed word is compared with the list: " Çiçek" is "cicek". */
export function normalizeWord(text: string): string {
  return katla(text).replace(/[^a-z]/g, '')
}

/** Splits a pasted phrase; line breaks, extra blanks and numbering don't count as words. */
export function ifadeyiBol(text: string): string[] {
  return text.split(/\s+/).filter((parca) => normalizeWord(parca) !== '')
}

function kelimeSirasi(text: string): number | undefined {
  const yazilan = normalizeWord(text)
  const sira = siralar.get(yazilan.slice(0, BASLANGIC_HARFI))
  return sira !== undefined && WORDLIST[sira]?.startsWith(yazilan) ? sira : undefined
}

/** The word that the typed text names; its first 4 letters are enough. */
export function resolveWord(text: string): string | undefined {
  const sira = kelimeSirasi(text)
  return sira === undefined ? undefined : WORDLIST[sira]
}

export function suggest(text: string, limit = 4): string[] {
  const yazilan = normalizeWord(text)
  if (yazilan.length < 2) return []
  return WORDLIST.filter((kelime) => kelime.startsWith(yazilan)).slice(0, limit)
}

export function entropyToPhrase(entropy: Uint8Array, sha256: Sha256): string[] {
  if (entropy.length !== ENTROPY_BYTES) throw new Error('entropy_length')
  const baytlar = new Uint8Array(ENTROPY_BYTES + 1)
  const siraListesi = new Uint16Array(WORD_COUNT)
  try {
    baytlar.set(entropy)
    // The words have room for the first 4 bits of the hash. They are the check bits.
    baytlar.set(sha256(entropy).subarray(0, 1), ENTROPY_BYTES)
    bitleriBol(baytlar, 8, siraListesi, KELIME_BITI)
    return Array.from(siraListesi, (sira) => WORDLIST[sira] as string)
  } finally {
    wipe(baytlar)
    siraListesi.fill(0)
  }
}

/** The caller wipes the entropy. */
export function phraseToEntropy(words: readonly string[], sha256: Sha256): Uint8Array {
  if (words.length !== WORD_COUNT) throw new PhraseError('word_count')
  const siraListesi = words.map((kelime, konum) => {
    const sira = kelimeSirasi(kelime)
    if (sira === undefined) throw new PhraseError('unknown_word', konum)
    return sira
  })
  const entropy = new Uint8Array(ENTROPY_BYTES)
  bitleriBol(siraListesi, KELIME_BITI, entropy, 8)
  // The check bits are the end of the last word.
  if (entropyToPhrase(entropy, sha256).at(-1) !== WORDLIST[siraListesi.at(-1) ?? -1]) {
    wipe(entropy)
    throw new PhraseError('checksum')
  }
  return entropy
}

export function generatePhrase(randomBytes: RandomBytes, sha256: Sha256): string[] {
  const entropy = randomBytes(ENTROPY_BYTES)
  try {
    return entropyToPhrase(entropy, sha256)
  } finally {
    wipe(entropy)
  }
}

/** Draws different word places from 1 to 12, in rising order. */
export function pickPositions(count: number, randomBytes: RandomBytes): number[] {
  const kalan = Array.from({ length: WORD_COUNT }, (_, sira) => sira + 1)
  const secilen: number[] = []
  while (secilen.length < count) {
    const [bayt = 0] = randomBytes(1)
    // The last, incomplete round of byte values would favour the first places.
    if (bayt >= 256 - (256 % kalan.length)) continue
    secilen.push(...kalan.splice(bayt % kalan.length, 1))
  }
  return secilen.sort((a, b) => a - b)
}

/** Reads numbers as one row of bits, highest first, and cuts it anew. Bits left over are dropped. */
function bitleriBol(
  giren: Iterable<number>,
  girenBit: number,
  cikan: Uint8Array | Uint16Array,
  cikanBit: number,
): void {
  let bekleyen = 0
  let bit = 0
  let yer = 0
  for (const sayi of giren) {
    bekleyen = (bekleyen << girenBit) | sayi
    bit += girenBit
    while (bit >= cikanBit) {
      bit -= cikanBit
      cikan[yer++] = bekleyen >> bit
      bekleyen &= (1 << bit) - 1
    }
  }
}
