import { expect, it } from 'vitest'
import type { StockInsightItem, TradeDevice } from '@/domain'
import { type AcilanCihaz, cihazAdi, elimdekiSatir } from './satir'

const KATALOG = { brand: 'Apple', model: 'iPhone 13', storageGb: 128 }
const KAYIT: TradeDevice = {
  imei1: '356938035643809',
  imei2: null,
  brand: 'apple',
  model: 'iPhone 13 mini',
  storageGb: 256,
  color: 'Mavi',
  notes: null,
  seller: { fullName: 'Elle Yazılan', phone: null },
}
const BELGE = {
  party: { fullName: 'Ayşe Kaya', phone: '+905321234567' },
  device: { ...KAYIT, imei1: '353003110000012', color: 'Kırmızı' },
} as AcilanCihaz['belge']

it.each<[string, Partial<StockInsightItem>, AcilanCihaz | undefined, string, unknown[]]>([
  ['nothing', {}, undefined, 'Cihaz', ['Diğer', null, null, null]],
  [
    'its IMEI’s model',
    { tacBrand: 'APPLE', tacModel: 'iPhone 13' },
    undefined,
    'Apple iPhone 13',
    ['Apple', null, null, null],
  ],
  [
    'its record',
    {},
    { kayit: KAYIT, belge: null },
    'Apple iPhone 13 mini 256 GB',
    ['Apple', 'Mavi', 'Elle Yazılan', KAYIT.imei1],
  ],
  // The document knows the seller and the numbers, the shop's own record the colour.
  [
    'all',
    { model: KATALOG },
    { kayit: KAYIT, belge: BELGE },
    'Apple iPhone 13 128 GB',
    ['Apple', 'Mavi', 'Ayşe Kaya', '353003110000012'],
  ],
])('a phone of which %s is known', (_, item, acilan, ad, beklenen) => {
  const bos = { model: null, tacBrand: null, tacModel: null } as StockInsightItem
  const { o, cihaz } = elimdekiSatir({ ...bos, ...item }, acilan, ['Apple'])
  expect(cihazAdi(o)).toBe(ad)
  expect([o.marka, o.renk, o.kimden, cihaz?.imei1 ?? null]).toEqual(beklenen)
})
