import { expect, it } from 'vitest'
import { tamLiraMi, tamLiraYazisi } from './tamLira'

it.each([
  ['45.000 ₺', '45000', true],
  // As the app itself writes prices; its kuruş must not become liras.
  ['45.000,00 ₺', '45000', true],
  ['99999991', '9999999', true],
  ['100', '100', true],
  ['99', '99', false],
  ['099', '099', false],
  ['', '', false],
])('reads %j as %j', (yazilan, rakamlar, fiyat) => {
  expect(tamLiraYazisi(yazilan)).toBe(rakamlar)
  expect(tamLiraMi(rakamlar)).toBe(fiyat)
})
