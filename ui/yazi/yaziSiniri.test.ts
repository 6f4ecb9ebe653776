import { expect, it } from 'vitest'
import {
  aramaYerTutucusu,
  buyukYaziMi,
  dugmeYaziSiniri,
  satirYaziSiniri,
  yerDarMi,
  yerTutucuSigar,
} from './yaziSiniri'

it('counts as large text from one and a half on', () => {
  expect([1.49, 1.5].map(buyukYaziMi)).toEqual([false, true])
})

it.each([
  [390, 1.3, false],
  [360, 1.3, true],
  [320, 1, false],
])('a phone %d wide has too little room at text size %d: %s', (genislik, olcek, dar) => {
  expect(yerDarMi(genislik, olcek)).toBe(dar)
})

it.each([
  ['Kod ekle', false, 2],
  ['Onaylamıyorum', false, 1.87],
  ['Onaylamıyorum', true, 1.67],
  ['Kasaya işle (+44.000,00 ₺)', false, 1.74],
])('lets the label %j of a button grow, with an icon: %s', (baslik, simgeli, kat) => {
  expect(dugmeYaziSiniri(baslik, 17, simgeli)).toBeCloseTo(kat, 2)
})

it.each([
  ['Müşteri daveti', 2],
  ['Fotoğraflardan seç', 1.4],
  ['ayse.kaya.telefon@ornek.com.tr', 1.4],
])('lets the row title %j grow %d times', (baslik, kat) => {
  expect(satirYaziSiniri(baslik)).toBeCloseTo(kat, 2)
})

it.each([
  ['15 haneli IMEI', 1.4, true],
  ['15 haneli IMEI (*#06#)', 1.4, false],
  ['ör. iPhone 13 Pro', 2, false],
])('a field has room for the placeholder %j at %d times its size: %s', (metin, kat, sigar) => {
  expect(yerTutucuSigar(metin, kat)).toBe(sigar)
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
