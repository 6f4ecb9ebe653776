import { expect, it } from 'vitest'
import { sonrakiSoru } from './yenidenSor'

it.each([
  [0, 0.5, 8000],
  [1, 0.5, 12_000],
  [1, 0, 9600],
  [1, 1, 14_400],
  [2000, 0.5, 60_000], // for days
])('after %i questions, with a chance of %d, waits %i ms', (kacinci, sans, ms) => {
  expect(sonrakiSoru(kacinci, { ilkMs: 8000, enCokMs: 60_000 }, sans)).toBeCloseTo(ms)
})
