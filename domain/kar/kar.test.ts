import { expect, it } from 'vitest'
import { expectedProfit, type ProfitSale, profitLine, summarizeProfit, summarizeStock } from './kar'

const SATIS: ProfitSale = {
  saleDocId: 's1',
  salePriceTry: '52000.00',
  purchasePriceTry: '45000.00',
  saleUsdTry: '34.00',
  purchaseUsdTry: '32.50',
  acquiredAt: '2026-03-01T09:00:00Z',
  soldAt: '2026-03-11T08:59:59Z',
}

it.each<[Partial<ProfitSale>, object]>([
  [{}, { profitTry: '7000.00', profitUsd: '144.80', marginPct: '13.5', daysHeld: 9 }],
  [{ purchaseUsdTry: '0' }, { profitTry: '7000.00', profitUsd: null }],
  [{ saleUsdTry: null }, { profitUsd: null }],
  [{ salePriceTry: '0.00' }, { profitTry: '-45000.00', marginPct: null }],
  [{ acquiredAt: '2026-04-01T09:00:00Z' }, { daysHeld: 0 }],
  [{ acquiredAt: null }, { daysHeld: null }],
  [{ purchasePriceTry: null }, { known: false, reason: 'no_purchase_document' }],
])('a sale with %j earns %j', (ek, beklenen) => {
  expect(profitLine({ ...SATIS, ...ek })).toMatchObject(beklenen)
})

it('leaves phones of unknown cost out of the profit, but not out of the revenue', () => {
  const sales = [
    SATIS,
    { ...SATIS, salePriceTry: '30000.00', purchasePriceTry: null },
    {
      ...SATIS,
      salePriceTry: '18000.00',
      purchasePriceTry: '15000.00',
      soldAt: '2026-03-11T09:00:00Z',
    },
  ]
  expect(summarizeProfit(sales)).toMatchObject({
    sales: 3,
    revenueTry: '100000.00',
    knownRevenueTry: '70000.00',
    profitTry: '10000.00',
    marginPct: '14.3',
    unknown: 1,
    avgDaysHeld: 10, // of 9 and 10
  })
  expect(summarizeProfit([])).toMatchObject({ marginPct: null, avgDaysHeld: null })
})

it('tells what stands on the shelf, and what has stood there for too long', () => {
  const now = '2026-03-31T12:00:00Z'
  const cihaz = (acquiredAt: string, purchasePriceTry: string | null) => ({
    acquiredAt,
    purchasePriceTry,
  })
  const cihazlar = [
    cihaz('2026-01-30T12:00:00Z', '20000.50'), // 60 days
    cihaz('2026-01-29T12:00:00Z', null),
  ]
  expect(summarizeStock(cihazlar, now)).toEqual({
    devices: 2,
    capitalTry: '20000.50',
    unknownPrice: 1,
    avgDaysInStock: 61,
    aging: 1,
  })
  expect(summarizeStock([], now).avgDaysInStock).toBeNull()
  expect(expectedProfit('20000.00', '23500.00', '25000.00')).toEqual({
    minTry: '3500.00',
    maxTry: '5000.00',
  })
  expect(expectedProfit(null, '23500.00', '25000.00')).toBeNull()
})
