import { expect, it } from 'vitest'
import { batchTotal, parsePriceTry, takasFarki, takasFarkindan, takasFarkMetni } from './tutar'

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

it.each([
  [['1000.00', '2000.5', '0.10'], '3000.60'],
  [['1000.00', null], null],
  [['1000.00', '1e3'], null],
  [[], null],
])('totals %j to %j', (tutarlar, toplam) => {
  expect(batchTotal(tutarlar)).toBe(toplam)
})

it.each([
  ['800.00', '950.00', 'musteri_oder', '150.00', '150.00', 'Müşteri öder 150,00 ₺'],
  ['900.00', '600.00', 'dukkan_oder', '300.00', '-300.00', 'Dükkân öder 300,00 ₺'],
  ['900.00', '900.00', 'esit', '0.00', '0.00', 'Fark yok'],
])('%s against %s: %s %s', (alis, satis, yon, tutarTry, farkTry, metin) => {
  const fark = takasFarki(alis, satis)
  expect(fark).toEqual({ yon, tutarTry, farkTry })
  expect(takasFarkindan(farkTry)).toEqual(fark)
  expect(takasFarkMetni(fark)).toBe(metin)
})
