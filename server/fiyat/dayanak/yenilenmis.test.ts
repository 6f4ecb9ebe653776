import { expect, it } from 'vitest'
import type { PriceFactors } from '@/contract'
import { GUN, iso } from '../../zaman'
import { yenilenmisTaban } from './yenilenmis'

const now = Date.parse('2025-09-15T09:00:00Z')

const factors = {
  usedBase: {
    refMaxAgeMonths: 24,
    refurb: {
      sellRatio: '0.9',
      sellRatioByBrand: { Samsung: '0.8' },
      buyRatio: '0.85',
      capRatio: '1',
      maxAgeDays: 10,
    },
  },
} as unknown as PriceFactors

const fiyat = (storageGb: number, priceTry: string, gunOnce = 1) => ({
  storageGb,
  priceTry,
  usdTry: '40.0000',
  observedAt: iso(now - gunOnce * GUN),
  store: 'Yenilen',
})

function tabanBul(
  satirlar: ReturnType<typeof fiyat>[],
  { brand = 'Apple', releaseMonth = '2021-09' as string | null, kendiSifirFiyati = false } = {},
) {
  const hedef = { brand, model: 'iPhone 13', storageGb: 128, releaseMonth }
  return yenilenmisTaban({ satirlar, hedef, factors, now, kendiSifirFiyati })
}

it('derives a used price from the cheapest refurbished one', () => {
  const { base, capTry } = tabanBul([fiyat(128, '13000.00'), fiyat(128, '12500.00', 2)])
  expect(capTry).toBe('12500.00')
  expect(base).toMatchObject({
    kind: 'own',
    sellTry: '11250.00',
    buyTry: '9562.50',
    setAt: iso(now - 2 * GUN),
    storageGb: 128,
    estimated: true,
    refurb: { store: 'Yenilen' },
  })
})

it.each([
  // A size that costs less than a smaller one is no guide; of two as near, the larger is.
  [
    [fiyat(64, '12000'), fiyat(128, '11500'), fiyat(256, '14000')],
    { kind: 'storage', storageGb: 256, sellTry: '12600.00' },
    null,
  ],
  [[fiyat(64, '12000'), fiyat(1024, '30000')], { kind: 'storage', storageGb: 64 }, null],
  [[fiyat(128, '12000', 10)], { kind: 'own' }, '12000'],
  [[fiyat(128, '12000', 10.01), fiyat(128, '12000', -0.01), fiyat(128, '0')], null, null],
])('case %#', (satirlar, base, capTry) => {
  const bulunan = tabanBul(satirlar)
  expect(bulunan.capTry).toBe(capTry)
  expect(bulunan.base).toEqual(base && expect.objectContaining(base))
})

it.each([
  [{ releaseMonth: null }, null],
  [{ releaseMonth: '2023-09', kendiSifirFiyati: true }, null],
  [{ releaseMonth: '2023-08', kendiSifirFiyati: true }, '9000.00'],
  [{ releaseMonth: '2023-09' }, '9000.00'],
  [{ brand: 'Samsung' }, '8000.00'],
])('a phone with %j sells for %s, and never above the refurbished one', (hedef, sellTry) => {
  const { base, capTry } = tabanBul([fiyat(128, '10000.00')], hedef)
  expect(base?.sellTry ?? null).toBe(sellTry)
  expect(capTry).toBe('10000.00')
})
