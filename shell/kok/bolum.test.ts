import { expect, it } from 'vitest'
import type { Isletme } from '@/domain'
import type { IsletmeBaglami, OturumDurumu } from '@/session'
import { bolumSec } from './bolum'

const dukkan = { id: 'd1' } as Isletme
const dukkanda = { isletmeler: [dukkan], isletme: dukkan, musteriGorunumu: false }

it.each<[string, OturumDurumu, Partial<IsletmeBaglami>, string]>([
  ['signed out', 'girisYok', {}, 'misafir'],
  ['no connection', 'baglantiYok', {}, 'baglantisiz'],
  ['a chosen shop', 'acik', {}, 'isletme'],
  ['customer view', 'acik', { musteriGorunumu: true }, 'misafir'],
  ['no shop', 'acik', { isletmeler: [], isletme: null }, 'misafir'],
  ['a list that failed to load', 'acik', { isletmeler: undefined, isletme: null }, 'misafir'],
  ['no shop chosen', 'acik', { isletmeler: [dukkan, dukkan], isletme: null }, 'isletmeSecimi'],
])('%s', (_, durum, baglam, bolum) => {
  expect(bolumSec(durum, { ...dukkanda, ...baglam })).toBe(bolum)
})
