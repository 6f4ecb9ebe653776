import { expect, it } from 'vitest'
import { islemdenMi, type StokIslemi } from './islem'
import type { StokHareketi, StokUrunu } from './urun'

const hareket = (saat: number, fark: Partial<StokHareketi>) =>
  ({ at: `2027-01-02T0${saat}:00:00.000Z`, reason: null, unitCost: null, ...fark }) as StokHareketi
const GELEN = hareket(1, { kind: 'giris', qty: 10, unitCost: '65.50' })
const SAYILAN = hareket(2, { kind: 'sayim', qty: -3, reason: 'Rafta yok' })
const SATILAN = hareket(3, { kind: 'satis', qty: -2 })
const URUN = { product: { qty: 5 } as StokUrunu, moves: [SATILAN, SAYILAN, GELEN] }

const giris = (qty: number, unitCost: string | null): StokIslemi => ({
  tur: 'giris',
  govde: { qty, unitCost },
})
const sayim = (counted: number, reason: string): StokIslemi => ({
  tur: 'sayim',
  govde: { counted, reason },
})

it.each([
  [GELEN, giris(10, '65.50'), true],
  [GELEN, giris(12, '65.50'), false],
  [GELEN, giris(10, null), false],
  [SATILAN, giris(-2, null), false],
  // Two were sold since.
  [SAYILAN, sayim(7, 'Rafta yok'), true],
  [SAYILAN, sayim(5, 'Rafta yok'), false],
  [SAYILAN, sayim(7, 'Kırık çıktı'), false],
])('of %o came %o: %s', (yazilan, islem, evet) => {
  expect(islemdenMi(yazilan, islem, URUN)).toBe(evet)
})
