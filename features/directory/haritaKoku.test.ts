import { expect, it } from 'vitest'
import { haritaKoku } from './haritaKoku'

it.each([
  ['/harita', '/harita'],
  ['/harita/dukkan', '/harita'],
  ['/haritalar', '/bul'],
  ['/bul/dukkan', '/bul'],
])('stays in the tab of %s', (yol, kok) => {
  expect(haritaKoku(yol)).toBe(kok)
})
