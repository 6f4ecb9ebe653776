import { Decimal } from 'decimal.js'
import { describe, expect, it } from 'vitest'
import type { NetworkEntry } from './cevaplar'
import { networkLine, sellTimeForPrice, sellTimeLine, suggestionSummary } from './oneriMetni'
import { roundToStep } from './yuvarlama'

it.each([
  ['12325', '50', '12350.00'],
  ['12324.99', '50', '12300.00'],
  ['21249.999999999999999', '500', '21500.00'], // what a division has left of 21,250
  ['12324.995', '0', '12325.00'],
])('rounds %s in steps of %s to %s', (tutar, adim, beklenen) => {
  expect(roundToStep(new Decimal(tutar), adim)).toBe(beklenen)
})

it('takes the middle of a range, and its share of the new price before rounding', () => {
  const aralik = { minTry: '10000.00', maxTry: '12550.00' }
  expect(suggestionSummary({ ...aralik, refTry: '20000.00' })).toEqual({
    midTry: '11300.00',
    refPercent: 56,
  })
  expect(suggestionSummary(aralik).refPercent).toBeNull()
})

describe('where the price comes from', () => {
  const satis: NetworkEntry = {
    kind: 'sale',
    nObs: 10,
    nShops: 4,
    weight: '0.5',
    windowDays: 30,
    jump: null,
    city: null,
    pool: 'import_registered',
  }
  const il = {
    name: 'İzmir',
    nObs: 6,
    nShops: 3,
    weight: '0.375',
    windowDays: 7,
    jump: 'down',
  } as const
  const yurtDisi: NetworkEntry = { ...satis, pool: 'unregistered' }

  it.each<[string, NetworkEntry[], 'sale' | 'purchase', 'used_base' | 'ref' | null, string]>([
    [
      'all shops',
      [satis],
      'sale',
      'ref',
      'Kaynak: Türkiye, son 30 gün: 10 işlem, 4 dükkân · sıfır fiyatı ve cihazın durumu.',
    ],
    [
      'the province, where prices fell',
      [{ ...satis, city: il }],
      'sale',
      'ref',
      'Kaynak: İzmir, son 7 gün: 6 işlem, 3 dükkân · Türkiye, son 30 gün: 10 işlem, 4 dükkân · sıfır fiyatı ve cihazın durumu. Son 7 günde fiyatlar düştü; son işlemler esas alındı.',
    ],
    [
      'an older server, which names no window',
      [{ ...satis, windowDays: undefined, jump: 'up', city: { ...il, name: null, jump: null } }],
      'sale',
      null,
      'Kaynak: Bu il, son 7 gün: 6 işlem, 3 dükkân · Türkiye, son 90 gün: 10 işlem, 4 dükkân. Son 7 günde fiyatlar yükseldi; son işlemler esas alındı.',
    ],
    [
      'the recommended price alone',
      [satis],
      'purchase',
      'used_base',
      'Kaynak: tavsiye fiyat (ağda yeterli işlem yok; en az 5 işlem ve 3 dükkân gerekir).',
    ],
    [
      'nothing but rules',
      [],
      'sale',
      null,
      'Ağ verisi kullanılmadı; aralık kural modelinden (ağ için en az 5 işlem ve 3 dükkân gerekir).',
    ],
    [
      'phones from abroad',
      [yurtDisi],
      'sale',
      'ref',
      'Kaynak: yurt dışı (kayıtsız) cihazlar, son 30 gün: 10 işlem, 4 dükkân.',
    ],
    [
      'phones from abroad that were only sold',
      [yurtDisi],
      'purchase',
      'ref',
      'Kaynak: yurt dışı (kayıtsız) cihazlar; alış işlemi yetersiz, satış işlemlerinden hedef kârla.',
    ],
  ])('names %s', (_, network, kind, dayanak, beklenen) => {
    expect(networkLine(network, kind, dayanak)).toBe(beklenen)
  })
})

describe('how fast it sells', () => {
  const sure = { all: 12, low: 8, mid: null, high: 20, nObs: 9 }
  const yalnizHepsi = { ...sure, low: null, high: null }
  const ortalama = 'Bu model ağda ortalama 12 günde satılıyor.'

  it.each([
    [sure, 'sale', 'Ağda satış süresi: alt fiyattan 8 gün · üstten 20 gün.'],
    [sure, 'purchase', ortalama],
    [yalnizHepsi, 'sale', ortalama],
    [{ ...yalnizHepsi, all: null }, 'sale', null],
  ] as const)('tells %j for a %s', (daysToSell, kind, beklenen) => {
    expect(sellTimeLine(daysToSell, kind)).toBe(beklenen)
  })

  it.each([
    ['10099.99', 'Bu fiyattan ağda ortalama 8 günde satılıyor.'],
    // Just a third up the range, and so in its middle.
    ['10100.00', null],
    ['10200.00', 'Bu fiyattan ağda ortalama 20 günde satılıyor.'],
    [null, null],
  ])('at the price %j tells %j', (fiyat, beklenen) => {
    expect(sellTimeForPrice(sure, fiyat, '10000.00', '10300.00')).toBe(beklenen)
  })
})
