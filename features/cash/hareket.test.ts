import { describe, expect, it } from 'vitest'
import { hareketleriSuz } from './hareket'
import type { AcilanHareket } from './sorgular'

const KATEGORILER = [
  { id: 'servis', dir: 'giris', name: 'Servis', active: true },
  { id: 'kira', dir: 'cikis', name: 'Kira', active: false },
] as const

const hareket = (degisen: Partial<AcilanHareket>): AcilanHareket => ({
  id: 'a',
  dir: 'giris',
  amountTry: '1500.00',
  method: 'kart',
  categoryId: 'servis',
  at: '2026-12-17T09:00:00Z',
  mine: true,
  byPhone: '+905321112233',
  ic: null,
  ...degisen,
})
const GUN = [
  hareket({ ic: { not: 'Ekran değişimi' } }),
  hareket({ id: 'b', amountTry: '150.00', method: 'nakit', categoryId: 'kira', byPhone: null }),
]

describe('search in a day', () => {
  it.each([
    ['150', 'ab'],
    ['1500,00', 'a'],
    ['EKRAN kart', 'a'],
    ['kira 150,0', 'b'],
    ['532111', 'a'],
    ['kira ekran', ''],
  ])('finds for %j the moves %j', (sorgu, beklenen) => {
    const bulunan = hareketleriSuz(GUN, KATEGORILER, sorgu)
    expect(bulunan.map(({ id }) => id).join('')).toBe(beklenen)
  })
})
