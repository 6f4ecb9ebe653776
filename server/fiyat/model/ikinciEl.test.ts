import { expect, it } from 'vitest'
import { ikinciElEndeksi } from './ikinciEl'

/** Each trade as its shop and its price in dollars, at the rate of its day. */
const islemler = (...liste: [shop: string, dolar: number][]) =>
  liste.map(([shop, dolar], sira) => {
    const usdTry = 30 + sira
    return { shop, usdTry: `${usdTry}.0000`, priceTry: `${dolar * usdTry}.00` }
  })

const bes = islemler(['a', 500], ['a', 510], ['b', 520], ['b', 530], ['c', 541])

it('brings the middle half of the shops’ prices to today’s rate', () => {
  const gecersiz = { shop: 'd', usdTry: '0', priceTry: '100.00' }
  const aykiri = islemler(['d', 5000])
  expect(ikinciElEndeksi([...bes, gecersiz, ...aykiri], '40.5000')).toEqual({
    ok: true,
    nObs: 5,
    nShops: 3,
    minTry: '20700.00',
    medianTry: '21100.00',
    maxTry: '21900.00',
  })
})

it('lets no shop have more than its share', () => {
  const buyuk = Array.from({ length: 20 }, (_, i): [string, number] => ['a', 600 + i])
  const digerleri: [string, number][] = [
    ['b', 590],
    ['c', 591],
    ['d', 592],
    ['e', 593],
  ]
  const endeks = ikinciElEndeksi(islemler(...buyuk, ...digerleri), '10', '0')
  expect(endeks).toMatchObject({ nShops: 5, medianTry: '5920.00' })
})

it.each([
  [bes.slice(1), '40', 'esik_alti'],
  [
    bes.map((islem) => ({ ...islem, shop: islem.shop === 'c' ? 'b' : islem.shop })),
    '40',
    'esik_alti',
  ],
  [bes, null, 'kur_yok'],
  [bes, '0', 'kur_yok'],
])('case %# has no range', (gozlemler, kur, reason) => {
  expect(ikinciElEndeksi(gozlemler, kur)).toMatchObject({ ok: false, reason })
})
