import { createHash } from 'node:crypto'
import { expect, it } from 'vitest'
import { sha256Bytes } from './anahtarAkisi'
import {
  entropyToPhrase,
  ifadeyiBol,
  normalizeWord,
  phraseToEntropy,
  pickPositions,
  suggest,
} from './ifade'
import { WORDLIST, WORDLIST_SHA256 } from './kelimeler'

const entropy = Uint8Array.from({ length: 16 }, (_, sira) => 200 + sira)
// Worked out apart from this code, with whole numbers.
const SIRALAR = [1606, 626, 1431, 1228, 1767, 831, 538, 466, 1694, 1333, 941, 1395]
const TURKCE: Record<string, string> = { c: 'ç', g: 'ğ', o: 'ö', s: 'ş', u: 'ü' }
const kelimeler = entropyToPhrase(entropy, sha256Bytes)

it('has the word list that phrases were made with', () => {
  const metin = WORDLIST.map((kelime) => `${kelime}\n`).join('')
  expect(createHash('sha256').update(metin).digest('hex')).toBe(WORDLIST_SHA256)
  expect(WORDLIST).toHaveLength(2048)
  expect(WORDLIST.every((kelime) => /^[a-z]{4,8}$/.test(kelime))).toBe(true)
  expect([...WORDLIST].sort()).toEqual(WORDLIST)
  expect(new Set(WORDLIST.map((kelime) => kelime.slice(0, 4))).size).toBe(2048)
})

it('writes 11 bits a word, the check bits last', () => {
  const sifirlar = entropyToPhrase(new Uint8Array(16), sha256Bytes)
  expect(sifirlar).toEqual([...Array(11).fill(WORDLIST[0]), WORDLIST[3]])
  expect(kelimeler.map((kelime) => WORDLIST.indexOf(kelime))).toEqual(SIRALAR)
})

it.each<[string, (kelime: string) => string]>([
  ['as printed', (kelime) => kelime],
  ['cut to 4 letters', (kelime) => kelime.slice(0, 4)],
  ['in Turkish capitals', (kelime) => ` ${kelime.toLocaleUpperCase('tr')} `],
  ['with Turkish letters', (kelime) => kelime.replace(/[cgosu]/g, (harf) => TURKCE[harf] ?? harf)],
])('reads a phrase typed %s', (_, yaz) => {
  expect(phraseToEntropy(kelimeler.map(yaz), sha256Bytes)).toEqual(entropy)
})

it('reads a pasted phrase', () => {
  const yapistirilan = `\n${kelimeler.map((kelime, sira) => `${sira + 1}.  ${kelime}`).join('\r\n')} \n`
  expect(phraseToEntropy(ifadeyiBol(yapistirilan), sha256Bytes)).toEqual(entropy)
})

it.each([
  ['a missing word', kelimeler.slice(1), { code: 'word_count' }],
  ['an empty word', kelimeler.with(4, ' '), { code: 'unknown_word', position: 4 }],
  ['3 letters', kelimeler.with(0, 'aba'), { code: 'unknown_word', position: 0 }],
  ['a wrong ending', kelimeler.with(2, 'abajor'), { code: 'unknown_word', position: 2 }],
  [
    'two words swapped',
    kelimeler.toSpliced(0, 2, kelimeler[1] ?? '', kelimeler[0] ?? ''),
    { code: 'checksum' },
  ],
])('refuses a phrase with %s', (_, yazilan, hata) => {
  expect(() => phraseToEntropy(yazilan, sha256Bytes)).toThrow(expect.objectContaining(hata))
})

it.each([
  [' Çiçek ', 'cicek'],
  ['KA-LEM', 'kalem'],
  ['İĞNE', 'igne'],
  ['ISLIK', 'islik'],
])('reads the word %j as %j', (yazilan, okunan) => {
  expect(normalizeWord(yazilan)).toBe(okunan)
})

it('suggests words from the second letter on', () => {
  expect(suggest('ç')).toEqual([])
  expect(suggest('Çİ')).toEqual(WORDLIST.filter((kelime) => kelime.startsWith('ci')).slice(0, 4))
})

it('draws every word place equally often', () => {
  // 252 to 255 would favour the first places of 12, so they are drawn again.
  const baytlar = [255, 252, 251, 0, 0]
  const cek = () => Uint8Array.of(baytlar.shift() ?? 0)
  expect(pickPositions(3, cek)).toEqual([1, 2, 12])
})
