import { expect, it } from 'vitest'
import { listeleriTamamla } from './bosListeler'

it.each([
  ['GET /me/shops', {}, { shops: [] }],
  ['GET /shops/d1/istek?durum=open', null, []],
  ['GET /shops/d1/kasa/gun/2027-01-02', { moves: [{ id: 'h' }] }, { moves: [{ id: 'h' }] }],
  [
    'GET /public/fiyat/sifir',
    {
      items: [
        { model: 'A', offers: [{ store: 'B' }] },
        { model: 'C', colors: null },
      ],
    },
    {
      items: [
        { model: 'A', offers: [{ store: 'B' }], colors: [] },
        { model: 'C', offers: [], colors: [] },
      ],
    },
  ],
  // Only the owner gets the operators.
  [
    'GET /shops/d1/operator/mutabakat/2027-01',
    { staff: [{ userId: 'u' }] },
    { staff: [{ userId: 'u', entries: [] }] },
  ],
  ['GET /me/servis/s1/teklif', { quote: null }, { quote: null }],
  ['PUT /shops/d1/operator/tablo/2027-01', { rows: 3 }, { rows: 3 }],
  ['GET /auth/me', { user: {} }, { user: {} }],
])('%s: %j', (cagri, gelen, tam) => {
  expect(listeleriTamamla(cagri, gelen)).toEqual(tam)
})
