import { expect, it } from 'vitest'
import { auditRangeError, hazirAralik, rangeFor } from './donem'

it.each([
  ['bugun', '2026-03-15', '2026-03-15'],
  ['hafta', '2026-03-15', '2026-03-09'],
  ['hafta', '2026-03-16', '2026-03-16'],
  ['ay', '2026-03-15', '2026-03-01'],
])('%s on %s begins on %s', (secim, bugun, from) => {
  expect(hazirAralik(secim, bugun)).toEqual({ from, to: bugun })
})

it.each([
  ['month', '2026-02-28'],
  ['d30', '2026-02-14'],
  ['d90', '2025-12-16'],
  ['year', '2025-12-31'],
] as const)('the report of %s covers whole days of Istanbul', (donem, from) => {
  // Already the 16th in Istanbul.
  expect(rangeFor(donem, '2026-03-15T22:30:00Z')).toEqual({
    from: `${from}T21:00:00.000Z`,
    to: '2026-03-16T21:00:00.000Z',
  })
})

it.each([
  ['2025-01-01', '2026-02-05', null],
  ['2024-12-31', '2026-02-05', 'En çok 400 günlük aralık.'],
  ['2026-02-06', '2026-02-05', 'Başlangıç bitişten sonra olamaz.'],
  ['2026-02-01', '2026-03-18', 'Bitiş bugünden ileri olamaz.'],
])('an audit from %s to %s: %j', (ilk, son, hata) => {
  expect(auditRangeError(ilk, son, '2026-03-17')).toBe(hata)
})
