import { expect, it } from 'vitest'
import { AY_RE, ayAdi, ayBasi, ayKaydir, bugun, gunAdi, gunFarki, gunKaydir, gunMu } from './gun'

const YILBASI_GECESI = '2026-12-31T22:30:00Z'

it('keeps the Istanbul calendar around midnight', () => {
  expect(bugun(YILBASI_GECESI)).toBe('2027-01-01')
  expect(ayBasi(YILBASI_GECESI)).toBe('2027-01')
  expect(gunAdi('2027-01-01', YILBASI_GECESI)).toBe('Bugün · 1 Ocak 2027 Cuma')
  expect(gunAdi('2026-12-31', YILBASI_GECESI)).toBe('Dün · 31 Aralık 2026 Perşembe')
  expect(gunAdi('2026-12-30', YILBASI_GECESI)).toBe('30 Aralık 2026 Çarşamba')
})

it.each([
  ['2024-02-28', 1, '2024-02-29'],
  ['2026-03-01', -1, '2026-02-28'],
  ['2025-12-31', 1, '2026-01-01'],
])('%s moved by %i days is %s', (gun, kayma, beklenen) => {
  expect(gunKaydir(gun, kayma)).toBe(beklenen)
})

it.each([
  ['2025-11', 3, '2026-02'],
  ['2026-01', -13, '2024-12'],
])('%s moved by %i months is %s', (ay, kayma, beklenen) => {
  expect(ayKaydir(ay, kayma)).toBe(beklenen)
})

it('names months, and refuses what is no day or month', () => {
  expect(ayAdi('2026-12')).toBe('Aralık 2026')
  expect(['2024-02-29', '2026-02-29', '2026-1-05', '2026-13-01', '2026-12-00'].map(gunMu)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ])
  expect(['2026-10', '2026-00', '2026-1'].map((ay) => AY_RE.test(ay))).toEqual([true, false, false])
})

it('counts the days between two days', () => {
  expect(gunFarki('2025-03-01', '2025-03-31')).toBe(30)
  expect(gunFarki('2025-03-31', '2025-03-01')).toBe(-30)
})
