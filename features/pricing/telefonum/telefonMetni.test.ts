import { expect, it } from 'vitest'
import { degerMetni, garantiMetni } from './telefonMetni'

const DEGER = { midTry: '32500.00', minTry: '30000.00', maxTry: '35000.00' }
const SAYILAN = { active: true, value: DEGER, valueReason: null, change: null }

it.each([
  [{}, 'Varnocular 30.000 – 35.000 ₺ öder'],
  [
    { change: { pct: -12, base: 'purchase' } },
    'Varnocular 30.000 – 35.000 ₺ öder · −%12 alış fiyatına göre',
  ],
  [
    { change: { pct: 0, base: 'added' } },
    'Varnocular 30.000 – 35.000 ₺ öder · %0 eklediğinizden beri',
  ],
  [{ value: null, valueReason: 'no_family' }, 'Bu model için henüz tahmin yapılamıyor.'],
  [{ value: null, valueReason: 'yeni_neden' }, 'Bu model için tahmin yok.'],
  [{ active: false }, 'Bu model listeden kalktı; değer takibi durdu.'],
] as const)('tells the value of %j: %s', (degisen, metin) => {
  expect(degerMetni({ ...SAYILAN, ...degisen } as Parameters<typeof degerMetni>[0])).toBe(metin)
})

it.each([
  [null, null, 'Girilmedi'],
  ['2026-03-24', -1, '24 Mart 2026 · bitti'],
  ['2026-03-25', 0, '25 Mart 2026 · bugün bitiyor'],
  ['2026-04-01', 7, '1 Nisan 2026 · 7 gün kaldı'],
])('tells the warranty until %s: %s days are left', (warrantyUntil, warrantyDaysLeft, metin) => {
  expect(garantiMetni({ warrantyUntil, warrantyDaysLeft })).toBe(metin)
})
