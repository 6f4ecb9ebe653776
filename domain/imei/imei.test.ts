import { expect, it } from 'vitest'
import { validateImei, validateImeiPair } from './imei'

const A = '356938035643809'

it.each([
  ['35-693803.564380/9 ', A],
  [' - ', 'empty'],
  ['35693803564380A', 'non_digit'],
  ['35693803564380', 'length'],
  ['3569380356438091', 'length'],
  ['356938035643808', 'luhn'],
])('checks the IMEI %j as %j', (yazilan, beklenen) => {
  const sonuc = validateImei(yazilan)
  expect(sonuc.ok ? sonuc.imei : sonuc.error).toBe(beklenen)
})

it('compares the two IMEIs of a phone', () => {
  expect(validateImeiPair(A, ' ')).toMatchObject({ imei2: null, duplicate: false })
  expect(validateImeiPair(A, `${A.slice(0, 8)} ${A.slice(8)}`).duplicate).toBe(true)
  expect(validateImeiPair('1', '1').duplicate).toBe(false)
})
