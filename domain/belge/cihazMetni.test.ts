import { expect, it } from 'vitest'
import { deviceCondition, deviceLabel } from './cihazMetni'
import { STOK } from './taslak/ornekler'

it.each([
  [{ brand: 'Apple', model: 'iPhone 13', storageGb: 128 }, 'Apple iPhone 13 128 GB'],
  [{ brand: null, model: 'iPhone 13', storageGb: 1536 }, 'iPhone 13 1.5 TB'],
  [{ brand: 'Apple', model: ' ', storageGb: null }, 'Apple'],
  [{ brand: ' ', model: null, storageGb: 128 }, 'Model belirtilmedi'],
])('%j is called %j', (cihaz, ad) => {
  expect(deviceLabel(cihaz)).toBe(ad)
})

it.each([
  [{}, ['Pil %91', 'Garantili, 3 ay', 'Ekran 7 · gövde 8']],
  [
    { screenScore: 0, screenCracked: true, backGlassCracked: true },
    ['Pil %91', 'Garantili, 3 ay', 'Ekran 0 · gövde 8', 'Ekran kırık', 'Arka cam kırık'],
  ],
  [{ batteryHealth: null, bodyScore: null, warrantyMonthsLeft: 0 }, ['Garantili', 'B sınıfı']],
  [{ warrantyType: 'none', screenScore: null, cosmeticGrade: null }, ['Pil %91', 'Garantisiz']],
  [{ deviceKind: 'new_mf', screenCracked: true }, ['Sıfır (MF)', 'Garantili, 3 ay']],
  [{ deviceKind: 'new_af', warrantyType: 'unknown' }, ['Sıfır (AF)']],
] as const)('a phone in stock with %j: %j', (fark, sozler) => {
  expect(deviceCondition({ ...STOK, ...fark })).toEqual(sozler)
})
