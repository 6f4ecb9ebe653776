import { expect, it } from 'vitest'
import { belgeKisiEslesir, sayfaDugmeleri, sayfaSayisi } from './liste'

it.each([
  [0, 1],
  [25, 1],
  [26, 2],
])('%i documents stand on %i pages', (satir, sayfa) => {
  expect(sayfaSayisi(satir)).toBe(sayfa)
})

it.each([
  [4, 7, '1 2 3 4 5 6 7'],
  [1, 10, '1 2 3 4 … 10'],
  [4, 10, '1 2 3 4 5 … 10'],
  [5, 10, '1 … 4 5 6 … 10'],
  [10, 10, '1 … 7 8 9 10'],
  [5, 8, '1 … 4 5 6 7 8'],
])('on page %i of %i: %s', (sayfa, sayfalar, dugmeler) => {
  expect(sayfaDugmeleri(sayfa, sayfalar).join(' ')).toBe(dugmeler)
})

it.each([
  [' ', 'tc', true],
  ['KAYA ayse', 'ad', true],
  ['ayşe can', 'ad', false],
  ['000 001', 'tc', true],
  ['ayşe', 'tc', false],
  ['0532 123', 'telefon', true],
  ['+90 532', 'telefon', true],
  ['0533', 'telefon', false],
  ['0', 'telefon', true],
] as const)('the search %j in %s finds the person: %j', (aranan, alan, bulunur) => {
  const kisi = { ad: 'Ayşe Işık Kaya', tc: '10000000146', telefon: '+905321234567' }
  expect(belgeKisiEslesir(kisi, aranan, alan)).toBe(bulunur)
  if (aranan.trim()) {
    expect(belgeKisiEslesir({ ad: null, tc: null, telefon: null }, aranan, alan)).toBe(false)
  }
})
