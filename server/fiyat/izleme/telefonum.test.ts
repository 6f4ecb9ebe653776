import { describe, expect, it } from 'vitest'
import { fiyatKosulu } from '@/domain'
import {
  degerOrtasi,
  degisimYuzdesi,
  garantiHatirlatmasi,
  garantiKalanAy,
  garantiKalanGun,
  telefonDegerKarari,
  telefonDurumu,
} from './telefonum'

// Already the 15th in Istanbul.
const simdi = '2025-01-14T21:30:00Z'

it.each([
  ['2024-12-01', -45, 0],
  ['2025-01-15', 0, 0],
  ['2025-03-14', 58, 1],
  ['2025-03-15', 59, 2],
  ['2028-01-15', 1095, 24],
  [null, null, 0],
])('a warranty until %s has %s days and %i months left', (bitis, gun, ay) => {
  expect(garantiKalanGun(bitis, simdi)).toBe(gun)
  expect(garantiKalanAy(bitis, simdi)).toBe(ay)
})

it('values a phone in good condition, with the warranty it still has', () => {
  expect(fiyatKosulu(telefonDurumu('2025-03-15', simdi))).toMatchObject({
    batteryHealth: 90,
    screenScore: 9,
    warrantyType: 'tr_official',
    warrantyMonthsLeft: 2,
  })
  expect(telefonDurumu('2025-02-14', simdi)).toMatchObject({ garanti: 'none', garantiAy: 0 })
})

describe('warranty reminders', () => {
  it.each([
    ['2025-02-15', null, null],
    ['2025-02-14', null, 30],
    ['2025-02-14', 30, null],
    ['2025-01-23', 30, null],
    ['2025-01-23', null, 30],
    ['2025-01-22', 30, 7],
    ['2025-01-22', null, 7],
    ['2025-01-21', 7, null],
    ['2025-01-15', null, 7],
    ['2025-01-14', null, null],
    [null, null, null],
  ] as const)('until %s, after the one of %s days: %s', (bitis, gonderilen, beklenen) => {
    expect(garantiHatirlatmasi(bitis, gonderilen, simdi)).toBe(beklenen)
  })
})

it('rounds the middle of a range to whole lira', () => {
  expect(degerOrtasi('30000.00', '35001.00')).toBe('32501.00')
})

it.each([
  ['40000.00', '34000.00', -15],
  ['40000.00', '39999.00', 0],
  ['40000.00', '45800.00', 15],
  ['0.00', '1000.00', null],
  [null, '1000.00', null],
  ['1000.00', null, null],
])('from %s to %s the value changed by %s percent', (onceki, simdiki, yuzde) => {
  expect(degisimYuzdesi(onceki, simdiki)).toBe(yuzde)
})

it('tells the owner of a value that moved by a tenth', () => {
  expect(telefonDegerKarari('40000.00', null, '36001.00', simdi).fire).toBe(false)
  expect(telefonDegerKarari('40000.00', null, '36000.00', simdi)).toEqual({
    fire: true,
    refTry: '36000.00',
    neden: 'dustu',
    yuzde: '10',
  })
})
