import { expect, it } from 'vitest'
import { aramaYerTutucusu, buyukYaziMi } from './yaziSiniri'

it('counts as large text from one and a half on', () => {
  expect([1.49, 1.5].map(buyukYaziMi)).toEqual([false, true])
})

it.each([
  ['Model veya hafıza ara (ör. 13 128)', 'Model veya hafıza ara'],
  ['Telefon ara (ör. iphone 16 128) ', 'Telefon ara'],
  ['No, kod, cihaz, müşteri, telefon, IMEI', 'Ara'],
  ['Ürün (barkod) ara', 'Ürün (barkod) ara'], // only what stands at the end is an example
  ['Yirmi iki harfli metin', 'Yirmi iki harfli metin'],
  ['', ''],
  [undefined, undefined],
])('shortens the placeholder %j to %j', (metin, beklenen) => {
  expect(aramaYerTutucusu(metin)).toBe(beklenen)
})
