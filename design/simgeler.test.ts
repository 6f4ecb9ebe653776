import { readFileSync } from 'node:fs'
import { Blob, Face } from 'harfbuzzjs'
import { expect, it } from 'vitest'
import kodlar from '@/assets/simgeler/kodlar.json'
import { DOLU_SIMGELER, SIMGELER, type SimgeAdi } from './simgeler'

it.each([
  ['simgeler', Object.keys(SIMGELER) as SimgeAdi[]],
  ['simgeler-dolu', DOLU_SIMGELER],
])('finds every icon of the table in %s', (yazitipi, adlar) => {
  const dosya = readFileSync(new URL(`../assets/simgeler/${yazitipi}.ttf`, import.meta.url))
  const fonttakiler = new Set(new Face(new Blob(new Uint8Array(dosya).buffer)).collectUnicodes())
  expect(adlar.filter((ad) => !fonttakiler.has(kodlar[SIMGELER[ad]]))).toEqual([])
})
