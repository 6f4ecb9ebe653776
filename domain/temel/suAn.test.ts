import { expect, it } from 'vitest'
import { saatiDuy, suAn } from './suAn'

const SAAT = 3_600_000
const GUN = 24 * SAAT
const AN = Date.parse('2026-03-17T09:00:00Z')

it.each([
  ['a quick answer', 0, 200, 0],
  // The phone slept before it could hear the answer, or the line was slow.
  ['an answer hours later', 0, 8 * SAAT, 0],
  ['a clock that is a day behind', -GUN, 200, GUN],
  ['a clock that is a day ahead', GUN, 200, -GUN],
])('%s', (_ad, fark, sure, beklenen) => {
  // What an earlier reply told, to begin from a clock that is right.
  saatiDuy(AN, AN, AN)
  saatiDuy(AN, AN + fark, AN + fark + sure)
  expect(Math.abs(suAn(AN + fark) - AN - fark - beklenen)).toBeLessThanOrEqual(1000)
  saatiDuy(Number.NaN, AN, AN)
  expect(Math.abs(suAn(AN + fark) - AN - fark - beklenen)).toBeLessThanOrEqual(1000)
})
