import { expect, it } from 'vitest'
import { imeiUygula } from '..'
import { cihazUygula } from './cihazFormu'
import { imzalanan } from './imzalanan'
import { ALIM, BUGUN, kontrol, SIMDI, SORGU, STOK, STOKTAN_SATIS } from './ornekler'
import type { Taslak } from './taslak'

const yeniSorgu = (lookup = SORGU) =>
  imeiUygula(ALIM, kontrol({ ...lookup, lookupId: 'sorgu-2' }), SIMDI + 3_600_000)

it.each<[string, Taslak, Taslak, boolean]>([
  ['another price', ALIM, { ...ALIM, fiyat: '14.000' }, false],
  ['the price, written otherwise', ALIM, { ...ALIM, fiyat: '15000' }, true],
  [
    'a broken screen',
    ALIM,
    { ...ALIM, cihaz: cihazUygula(ALIM.cihaz, { ekranKirik: true }) },
    false,
  ],
  ['another model', ALIM, { ...ALIM, cihaz: { ...ALIM.cihaz, model: 'Galaxy A54' } }, false],
  ['another address', ALIM, { ...ALIM, kisi: { ...ALIM.kisi, address: 'Paylaşılmadı' } }, false],
  [
    'another phone from stock',
    STOKTAN_SATIS,
    { ...STOKTAN_SATIS, stok: { ...STOK, replacedParts: [] } },
    false,
  ],
  ['the same lookup, made anew', ALIM, yeniSorgu(), true],
  ['a lookup with another result', ALIM, yeniSorgu({ ...SORGU, resultHidden: true }), false],
  [
    'a new photo and what the shop alone sees',
    ALIM,
    { ...ALIM, fotolar: ['x'], personel: false },
    true,
  ],
])('%s', (_, imzali, simdiki, ayni) => {
  const konu = imzalanan([simdiki], BUGUN)
  expect(konu === imzalanan([imzali], BUGUN)).toBe(ayni)
})

it('says nothing while a phone isn’t known', () => {
  expect(imzalanan([ALIM, { ...ALIM, imei: null }], BUGUN)).toBeNull()
})
