import { expect, it } from 'vitest'
import { istenen } from './istenen'

const A = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f1234'
const B = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f5678'

it.each([
  ['GET', `/shops/x/servis/${A}`, { id: A }],
  ['GET', `/shops/x/servis/${A}`, { id: A.toUpperCase() }],
  ['GET', `/shops/x/stok/urun/${A}`, { product: { id: A } }],
  ['GET', `/shops/x/stok/urun/${A}`, { id: B, product: { id: A } }],
  ['GET', `/varnocular/${A}/sahip`, { id: A }],
  ['GET', `/shops/x/servis?q=K7Q2`, { tickets: [{ id: B }] }],
  ['GET', '/shops/x/kapora', [{ id: B }]],
  ['POST', '/shops/x/servis', { id: B }],
  ['GET', `/shops/x/logo`, undefined],
  ['GET', `/shops/${A}/ui?surface=mobile`, { id: B, modules: [] }],
])('takes what %s %s gives', (yontem, yol, cevap) => {
  expect(istenen(yontem, yol, cevap)).toBe(cevap)
})

it.each([
  [`/shops/x/servis/${A}`, { id: B }],
  [`/shops/x/stok/urun/${A}`, { product: { id: B } }],
])('takes no other record for %s', (yol, cevap) => {
  expect(() => istenen('GET', yol, cevap)).toThrow(expect.objectContaining({ agHatasi: true }))
})
