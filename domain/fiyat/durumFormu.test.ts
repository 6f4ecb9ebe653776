import { describe, expect, it } from 'vitest'
import { kozmetikHarfi } from './cihazDurumu'
import { FIYAT_DURUMU_BASLANGIC, type FiyatDurumu, fiyatKosulu, turSec } from './durumFormu'

const kosul = (degisen: Partial<FiyatDurumu>) =>
  fiyatKosulu({ ...FIYAT_DURUMU_BASLANGIC, ...degisen })

describe('what the form sends', () => {
  it('is a well-kept used phone at first', () => {
    expect(kosul({})).toEqual({
      deviceKind: 'used',
      batteryHealth: 90,
      screenScore: 9,
      bodyScore: 9,
      screenCracked: false,
      backGlassCracked: false,
      cosmeticGrade: 'A',
      warrantyType: 'none',
      warrantyMonthsLeft: 0,
      registration: 'import_registered',
      hasBox: true,
      hasInvoice: true,
      replacedParts: [],
      faceIdOk: true,
      cameraOk: true,
    })
  })

  it('tells of a new phone nothing that was entered for a used one', () => {
    const bozuk = { ekran: 2, pil: '70', faceId: false, kamera: false, kutu: false }
    expect(fiyatKosulu(turSec({ ...FIYAT_DURUMU_BASLANGIC, ...bozuk }, 'new_af'))).toEqual({
      deviceKind: 'new_af',
      batteryHealth: 100,
      warrantyType: 'tr_official',
      warrantyMonthsLeft: 24,
      registration: 'import_registered',
      hasBox: false,
      hasInvoice: true,
      replacedParts: [],
      faceIdOk: null,
      cameraOk: true,
    })
  })

  it.each([
    ['  ', null],
    ['0', 0],
    ['100', 100],
    ['101', null],
  ])('reads the battery %j as %j', (pil, batteryHealth) => {
    expect(kosul({ pil })).toMatchObject({ batteryHealth })
  })

  it.each([
    ['unknown', 12, 0],
    ['shop', 30, 24],
    ['shop', -3, 0],
    ['shop', 2.7, 2],
    ['shop', Number.NaN, 0],
  ] as const)('counts a warranty of kind %s for %d months as %d', (garanti, garantiAy, ay) => {
    expect(kosul({ garanti, garantiAy })).toMatchObject({ warrantyMonthsLeft: ay })
  })
})

it.each([
  [10, 9, false, 'A'],
  [8, 10, false, 'B'],
  [7, 7, false, 'B'],
  [6, 10, false, 'C'],
  [4, 4, false, 'C'],
  [3, 10, false, 'D'],
  [10, 10, true, 'D'],
])('grades %d and %d, cracked: %j, as %s', (ekran, govde, kirik, harf) => {
  expect(kozmetikHarfi(ekran, govde, kirik)).toBe(harf)
})
