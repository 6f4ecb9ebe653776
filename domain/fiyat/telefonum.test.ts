import { expect, it } from 'vitest'
import { yilSonra } from './telefonum'

it.each([
  ['2024-02-29', 2, '2026-02-28'],
  ['2024-02-29', 4, '2028-02-29'],
  ['2023-05-31', 2, '2025-05-31'],
])('%s and %i years are %s', (gun, yil, sonra) => {
  expect(yilSonra(gun, yil)).toBe(sonra)
})
