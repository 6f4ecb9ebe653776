import { expect, it } from 'vitest'
import {
  aramaYerTutucusu,
  buyukYaziMi,
  dugmeYaziSiniri,
  satirYaziSiniri,
  yerDarMi,
} from './yaziSiniri'

it('counts as large text from one and a half on', () => {
  expect([1.49, 1.5].map(buyukYaziMi)).toEqual([false, true])
})

it.each([
  [390, 1.49, false],
  [320, 1.2, false],
  [320, 1.4, true],
])('a phone %d wide has too little room at text size %d: %s', (genislik, olcek, dar) => {
  expect(yerDarMi(genislik, olcek)).toBe(dar)
})

it('lets the label of a button grow as far as its longest word fits', () => {
  const [kisa, uzun] = ['Kod ekle', 'Onaylamıyorum'].map((baslik) => dugmeYaziSiniri(baslik, 17))
  expect(kisa).toBe(2)
  expect(13 * 17 * 0.58 * (uzun ?? 0)).toBeLessThan(241)
})

it.each([
  ['Müşteri daveti', 2],
  ['Fotoğraflardan seç', 1.47],
  ['ayse.kaya.telefon@ornek.com.tr', 1.4],
])('lets the row title %j grow %d times', (baslik, kat) => {
  expect(satirYaziSiniri(baslik)).toBeCloseTo(kat, 2)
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
