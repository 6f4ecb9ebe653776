import { expect, it } from 'vitest'
import type { SifreBilgisi } from '../useSifre'
import { yalnizIfadeAcar } from './anahtariTam'

it.each([
  ["another of the owner's phones has the keys", { mine: true, missingKey: false }, false],
  ["the owner's other phone lacks one too", { mine: true, missingKey: true }, true],
  ['a member of staff, who may approve nobody, has them', { mine: false, missingKey: false }, true],
])('when %s', (_, diger, beklenen) => {
  const bu = { mine: true, status: 'approved', missingKey: true }
  const cihazlar = [bu, { status: 'approved', ...diger }]
  expect(yalnizIfadeAcar({ cihazlar } as SifreBilgisi)).toBe(beklenen)
})
