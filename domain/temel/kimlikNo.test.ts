import { expect, it } from 'vitest'
import { validateTaxNo, validateTcKimlik } from './kimlikNo'

it.each([
  ['100 000 001 46', '10000000146'],
  ['10000000147', 'checksum'],
  ['10000000156', 'checksum'],
  ['01000000146', 'leading_zero'],
  ['1000000014', 'length'],
  ['1000000014x', 'non_digit'],
  [' ', 'empty'],
])('checks the identity number %j as %j', (yazilan, beklenen) => {
  const sonuc = validateTcKimlik(yazilan)
  expect(sonuc.ok ? sonuc.tc : sonuc.error).toBe(beklenen)
})

it.each([
  ['123 456 7890', 'vkn'],
  ['1234567891', 'checksum'],
  ['10000000146', 'tckn'],
  ['01000000146', 'checksum'],
  ['123456789', 'length'],
  ['123456789012', 'length'],
  ['12345678x0', 'non_digit'],
  ['', 'empty'],
])('checks the tax number %j as %j', (yazilan, beklenen) => {
  const sonuc = validateTaxNo(yazilan)
  expect(sonuc.ok ? sonuc.kind : sonuc.error).toBe(beklenen)
})
