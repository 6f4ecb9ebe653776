import { expect, it } from 'vitest'
import { dizgi } from './dizgi'

it.each([
  ['1.234,50 ₺ · 128 GB', '1.234,50\u00a0₺ · 128\u00a0GB'],
  ["IMEI, e-Devlet'e", "IMEI, e\u2011Devlet'e"],
  [[3, ' adet, ', 12, ' günde'], '3\u00a0adet, 12\u00a0günde'],
  ['söz 1 Ocak 2027', 'söz 1\u00a0Ocak 2027'],
  ['-80,00 ₺', '−80,00\u00a0₺'],
  ['fark -5 (%-12,5), (-%3)', 'fark −5 (−\u2060%12,5), (−\u2060%3)'],
  ['+%8', '+\u2060%8'],
  ['iPhone 13 Pro, A-12, 05-03', 'iPhone 13 Pro, A-12, 05-03'],
  ['SMS: +90 532 111 22 33', 'SMS: +90\u00a0532 111\u00a022\u00a033'],
  ['0532 111 22 33', '0532 111\u00a022\u00a033'],
  ['USB-C kablo, 1 m', 'USB-C kablo, 1\u00a0m'],
  ['-', '-'],
  ['محمد · 0533 777 88 99', '\u200e\u2068محمد\u2069 · \u20660533 777\u00a088\u00a099\u2069'],
  ['محمد (علي), 5', '\u200e\u2068محمد (علي)\u2069, 5'],
  ['vasi: Ayşe (أب)', '\u200evasi: Ayşe (\u2068أب\u2069)'],
  [['محمد علي', ', 5 adet'], '\u200e\u2068محمد علي\u2069, 5\u00a0adet'],
])('sets %j as %j', (yazi, beklenen) => {
  expect(dizgi(yazi)).toBe(beklenen)
})
