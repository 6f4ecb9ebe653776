import { expect, it } from 'vitest'
import { batchTotal, takasFarki, takasFarkindan, takasFarkMetni } from './tutar'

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
