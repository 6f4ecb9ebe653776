import { expect, it } from 'vitest'
import type { Isletme } from '@/domain'
import { ApiHatasi, type IsletmeBaglami, type OturumDurumu } from '@/session'
import { bolumSec } from './bolum'

const dukkan = { id: 'd1' } as Isletme
const dukkanda = { isletmeler: [dukkan], isletme: dukkan, musteriGorunumu: false, hata: null }
const okunamadi = (durum: number) => ({
  isletmeler: undefined,
  isletme: null,
  hata: new ApiHatasi(durum, 'x', 'Olmadı.'),
})

it.each<[string, OturumDurumu, Partial<IsletmeBaglami>, string | undefined]>([
  ['signed out', 'girisYok', {}, 'misafir'],
  ['no connection', 'baglantiYok', {}, 'baglantisiz'],
  ['a store that tells nothing', 'okunamadi', {}, 'baglantisiz'],
  ['a chosen shop', 'acik', {}, 'isletme'],
  ['customer view', 'acik', { musteriGorunumu: true }, 'misafir'],
  ['no shop', 'acik', { isletmeler: [], isletme: null }, 'misafir'],
  ['a list that is refused', 'acik', okunamadi(400), 'misafir'],
  ['a list that the server fails to give', 'acik', okunamadi(500), 'baglantisiz'],
  ['a list without a line', 'acik', okunamadi(0), 'baglantisiz'],
  ['a list that is asked for again', 'acik', { ...okunamadi(0), hata: null }, undefined],
  ['no shop chosen', 'acik', { isletmeler: [dukkan, dukkan], isletme: null }, 'isletmeSecimi'],
])('%s', (_, durum, baglam, bolum) => {
  expect(bolumSec(durum, { ...dukkanda, ...baglam })).toBe(bolum)
})
