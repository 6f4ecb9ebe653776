import { readFileSync } from 'node:fs'
import { Blob, Face } from 'harfbuzzjs'
import { expect, it } from 'vitest'
import kodlar from '@/assets/simgeler/kodlar.json'
import { SIMGELER } from './simgeler'

it('finds every icon of the table in the icon font', () => {
  const dosya = readFileSync(new URL('../assets/simgeler/simgeler.ttf', import.meta.url))
  const fonttakiler = new Set(new Face(new Blob(new Uint8Array(dosya).buffer)).collectUnicodes())
  const eksikler = Object.values(SIMGELER).filter((ad) => !fonttakiler.has(kodlar[ad]))
  expect(eksikler).toEqual([])
})
