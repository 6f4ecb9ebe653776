import { expect, it } from 'vitest'
import { tamLiraMi, tamLiraYazisi } from './tamLira'

it.each([
  ['45.000 ₺', '45000', true],
  // As the app itself writes prices; its kuruş must not become liras.
  ['45.000,00 ₺', '45000', true],
  ['45000.00', '45000', true],
  // Cut to its first digits it would be another price.
  ['12.500.000', '12500000', false],
  ['100', '100', true],
  ['99', '99', false],
  ['099', '099', false],
  ['', '', false],
])('reads %j as %j', (yazilan, rakamlar, fiyat) => {
  expect(tamLiraYazisi(yazilan)).toBe(rakamlar)
  expect(tamLiraMi(rakamlar)).toBe(fiyat)
})
