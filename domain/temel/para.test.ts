import { expect, it } from 'vitest'
import { parsePriceTry, tlSayi, tlTopla, tlYaz, tutarOku } from './para'

it.each([
  ['1.234,56', '1234.56'],
  ['1234,5', '1234.50'],
  ['1234.56', '1234.56'],
  ['1.234', '1234.00'], // dots group thousands,
  ['1.23', '1.23'], // unless fewer than three digits follow
  ['12.345.678', '12345678.00'],
  [' 1 500 ', '1500.00'],
  ['1\u00a0234,50', '1234.50'],
  ['0,00', '0.00'],
  ['9.999.999.999,99', '9999999999.99'],
  ['999999999999', null], // the server takes ten digits
  ['0.500', '500.00'],
  ['1.250,00 ₺', '1250.00'],
  ['1.2,50', '12.50'], // beside a comma every dot groups thousands
  ['12 50', '1250.00'],
  ['1 234.567', null],
  ['1,234', null],
  ['1.234.5', null],
  ['1,2,3', null],
  ['-5', null],
  ['+5', null],
  [',5', null],
  ['5,', null],
  ['1e3', null],
  ['٥', null],
  ['  ', null],
])('reads %j as %j', (yazilan, beklenen) => {
  const tutar = tlSayi(yazilan)
  expect(tutar && tlYaz(tutar)).toBe(beklenen)
})

it.each([
  ['0', null],
  ['0,01', '0.01'],
  ['10.000.000', '10000000.00'],
  ['10.000.000,01', null],
])('takes %j for a payment as %j', (yazilan, beklenen) => {
  expect(tutarOku(yazilan)).toBe(beklenen)
})

it('adds without losing a kurus and never writes a negative zero', () => {
  expect(tlTopla(['1.10', null, '', '2.25'])).toBe('3.35')
  expect(tlTopla(['0.10', '0.20', '-0.30'])).toBe('0.00')
  expect(tlYaz('-0.004')).toBe('0.00')
  expect(tlYaz('1.005')).toBe('1.01')
})

it.each([
  ['15.000', '15000.00'],
  ['15.5', '15.50'],
  ['₺ 2.500 tl', '2500.00'],
  ['15 000,5', '15000.50'],
  ['10.000.000', '10000000.00'],
  ['10.000.000,01', null],
  ['0,00', null],
  ['-5', null],
  ['1.5.0', null],
  ['15.00,50', null],
  ['1,500', null],
  // Were the sign dropped here, this would be 1.550 lira.
  ['15 TL 50', null],
  ['TL', null],
])('reads the price %j as %j', (yazilan, tutar) => {
  expect(parsePriceTry(yazilan)).toBe(tutar)
})
