import { describe, expect, it } from 'vitest'
import { BOS_CIHAZ, cihazUygula, hafizaGb, katalogSatiri } from './cihazFormu'

describe('the form of a phone', () => {
  const puanli = cihazUygula(BOS_CIHAZ, { ekran: 9, govde: 8 })

  it.each([
    [{}, 'B'],
    [{ camKirik: true }, 'D'],
    [{ govde: null }, null],
    [{ turu: 'new_af' }, 'A'],
  ] as const)('grades the phone anew after %j', (degisen, kozmetik) => {
    expect(cihazUygula(puanli, degisen).kozmetik).toBe(kozmetik)
  })

  it('gives each kind its warranty, and a used phone its old grade back', () => {
    const sifir = cihazUygula(puanli, { turu: 'new_mf' })
    expect(sifir).toMatchObject({ garantiTur: 'importer', garantiAy: '24', ekran: 9 })
    const degisik = cihazUygula(sifir, { turu: 'new_mf', garantiAy: '12' })
    expect(degisik.garantiAy).toBe('12')
    expect(cihazUygula(degisik, { turu: 'used' })).toEqual(puanli)
  })
})

it.each([
  [' ', null],
  ['128', 128],
  [' 256 gb ', 256],
  ['1 TB', 1024],
  ['4tb', 4096],
  ['5 TB', 'hata'],
  ['0', 'hata'],
  ['1,5 TB', 'hata'],
  ['128 MB', 'hata'],
])('reads the storage %j as %j', (yazilan, gb) => {
  expect(hafizaGb(yazilan)).toBe(gb)
})

it.each([
  ['apple', 'IPHONE 13', '128 GB', 128],
  // Several storages, and nobody has said which.
  ['Apple', 'iPhone 13', '', undefined],
  ['Apple', 'iPhone 13', '64', undefined],
  ['Apple', 'iPhone 13 Pro', '', 512],
  ['', 'iPhone 13', '128', undefined],
])('%s %s with "%s" is the catalog’s row of %s GB', (marka, model, hafiza, gb) => {
  const satirlar = [
    { brand: 'Apple', model: 'iPhone 13', storageGb: 128 },
    { brand: 'Apple', model: 'iPhone 13', storageGb: 256 },
    { brand: 'Apple', model: 'iPhone 13 Pro', storageGb: 512 },
  ]
  expect(katalogSatiri(satirlar, { marka, model, hafiza })?.storageGb).toBe(gb)
})
