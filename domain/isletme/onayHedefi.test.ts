import { expect, it } from 'vitest'
import { onayHedefi, sureMetni } from './onayHedefi'

it.each([
  ['2026-03-02T17:59:59+03:00', '2026-03-02T23:59:00+03:00'],
  ['2026-03-02T18:00:00+03:00', '2026-03-03T12:00:00+03:00'],
  ['2026-03-02T00:30:00+03:00', '2026-03-02T23:59:00+03:00'],
])('a plate sent at %s is due at %s', (gonderildi, hedef) => {
  const an = new Date(gonderildi)
  expect(onayHedefi(an, an).hedef).toEqual(new Date(hedef))
})

it.each([
  ['2026-03-02T21:59:00+03:00', { durum: 'zamaninda', kalanDk: 120, bekleyenDk: 719 }],
  ['2026-03-02T22:00:00+03:00', { durum: 'yaklasti', kalanDk: 119 }],
  ['2026-03-02T23:59:00.001+03:00', { durum: 'gecti', kalanDk: -1 }],
])('at %s the review is %o', (simdi, beklenen) => {
  const gonderildi = new Date('2026-03-02T10:00:00+03:00')
  expect(onayHedefi(gonderildi, new Date(simdi))).toMatchObject(beklenen)
})

it.each([
  [0, '0 dk'],
  [60, '1 sa'],
  [-75, '1 sa 15 dk'],
  [1439, '23 sa 59 dk'],
  [1440, '1 gün'],
  [1530, '1 gün 1 sa'],
])('shows %i minutes as %s', (dakika, metin) => {
  expect(sureMetni(dakika)).toBe(metin)
})
