import { describe, expect, it } from 'vitest'
import type { PriceRefusal } from '@/domain'
import {
  AdminUsedBaseBody,
  ConditionBody,
  FxSourceInput,
  NewPriceRow,
  NewPricesIngestBody,
  OwnedPhoneBody,
  PriceAlertBody,
  PublicCompareQuery,
  PublicPickBody,
  priceFactorsSchema,
  refProxyText,
  suggestionReasonText,
  usedBaseText,
} from '../index'
import { hatalar } from '../sinama'

const A = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f1234'
const B = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f5678'

const durum = {
  batteryHealth: null,
  warrantyType: 'tr_official',
  warrantyMonthsLeft: 60,
  registration: 'import_registered',
  hasBox: true,
  hasInvoice: true,
  replacedParts: [],
  faceIdOk: null,
  cameraOk: true,
}

it('asks for the whole condition, though parts of it may be unknown', () => {
  expect(ConditionBody.parse({ ...durum, renk: 'mavi' })).toEqual(durum)
  const { faceIdOk: _, ...eksik } = durum
  expect(ConditionBody.safeParse(eksik).success).toBe(false)
  expect(ConditionBody.safeParse({ ...durum, warrantyMonthsLeft: 61 }).success).toBe(false)
})

it.each([
  [`${A},,${B}`, [A, B]],
  ['', null],
  [`${A}, ${B}`, null],
  [[A, B, A, B, A].join(','), null],
])('compares %j', (ids, beklenen) => {
  expect(PublicCompareQuery.safeParse({ ids }).data?.ids ?? null).toEqual(beklenen)
})

describe('the phone chooser', () => {
  it("turns an older app's request into today's", () => {
    expect(PublicPickBody.parse({ budgetTry: '15000', priority: 'oyun' })).toEqual({
      budgetTry: '15000',
      kind: 'sifir',
      priorities: ['performans'],
      musts: [],
    })
    const fazla = { budgetTry: '15000', priority: 'oyun', musts: [] }
    expect(PublicPickBody.safeParse(fazla).success).toBe(false)
  })

  it('names the wrong field', () => {
    const istek = { budgetTry: '15000', kind: 'ikisi', priorities: ['pil', 'pil'], musts: [] }
    expect(hatalar(PublicPickBody, istek)).toEqual({ priorities: 'tekrar' })
    expect(
      Object.keys(hatalar(PublicPickBody, { ...istek, priorities: ['pil'], budgetTry: '099' })),
    ).toEqual(['budgetTry'])
  })
})

it.each([
  [{ kind: 'new_below', targetTry: '100' }, true],
  [{ kind: 'new_below', targetTry: '10000000' }, false],
  [{ kind: 'used_change', changePct: 5 }, true],
  [{ kind: 'used_change', changePct: 4 }, false],
  [{ kind: 'used_change', targetTry: '100' }, false],
])('sets the price alarm %j: %j', (alarm, beklenen) => {
  expect(PriceAlertBody.safeParse({ catalogId: A, ...alarm }).success).toBe(beklenen)
})

it('takes an owned phone without price and warranty', () => {
  expect(OwnedPhoneBody.parse({ catalogId: A, purchasedOn: '2024-02-29' })).toEqual({
    catalogId: A,
    purchasedOn: '2024-02-29',
    purchasePriceTry: null,
    warrantyUntil: null,
  })
})

describe('texts', () => {
  it.each([
    [
      { reason: 'abroad_few', detail: '3/10' },
      'Yurt dışı cihazda son 30 günde yeterli işlem yok (3/10).',
    ],
    [
      { reason: 'abroad_few', detail: 'az' },
      'Yurt dışı cihazda son 30 günde yeterli işlem yok (en az 10 gerekir).',
    ],
    [{ reason: 'yeni_neden' }, 'Öneri hesaplanamadı.'],
  ])('explains the refusal %j', (cevap, beklenen) => {
    expect(suggestionReasonText(cevap as PriceRefusal)).toBe(beklenen)
  })

  const taban = {
    kind: 'own',
    storageGb: 512,
    setAt: '2025-03-05T22:00:00Z',
    estimated: false,
    model: 'iPhone 13',
  }

  it.each([
    [{}, 'Tavsiye fiyat listesinden (6 Mar) bu cihazın durumuna göre hesaplandı.'],
    [
      { estimated: true },
      'Tahmini tavsiye fiyattan (6 Mar, listedeki yakın modellerden) bu cihazın durumuna göre hesaplandı, aralık geniş.',
    ],
    [
      { kind: 'storage', storageGb: 2048 },
      'Bu hafızanın tavsiye fiyatı yok; iPhone 13 2 TB tavsiye fiyatından (6 Mar) hafızaya göre hesaplandı.',
    ],
    [
      { kind: 'line', estimated: true },
      'Bu modelin tavsiye fiyatı yok; aynı serinin yakın modeli iPhone 13 512 GB tahmini tavsiye fiyatından (6 Mar) tahmin, aralık geniş.',
    ],
    [
      { refurb: { store: 'Ada' } },
      'Bu modelin tavsiye fiyatı yok; Ada yenilenmiş satış fiyatından (6 Mar, garantili) dükkân payı düşülüp bu cihazın durumuna göre hesaplandı, aralık geniş.',
    ],
    [
      { kind: 'line', refurb: { store: 'Ada' } },
      'Bu modelin tavsiye fiyatı yok; Ada yenilenmiş 512 GB satış fiyatından (6 Mar, garantili) dükkân payı düşülüp bu cihazın durumuna göre hesaplandı, aralık geniş.',
    ],
  ])('explains the base price %j', (degisen, beklenen) => {
    expect(usedBaseText({ ...taban, ...degisen })).toBe(beklenen)
  })

  it('says when the new price is that of another phone', () => {
    const proxy = { kind: 'storage', brand: 'Apple', model: 'iPhone 13', storageGb: 1536 }
    expect(refProxyText({ proxy })).toBe(
      'Bu hafızanın sıfır fiyatı yok; iPhone 13 1.5 TB fiyatından hafızaya göre hesaplandı.',
    )
    expect(refProxyText({ proxy: { ...proxy, kind: 'family', storageGb: 128 } })).toBe(
      'Bu modelin sıfır fiyatı yok; aynı ailenin yakın modeli Apple iPhone 13 128 GB sıfır fiyatından tahmin, aralık geniş.',
    )
    expect(refProxyText({})).toBeNull()
  })
})

const egri = [
  { months: 0, factor: '1' },
  { months: 12, factor: '0.8' },
]
const carpanlar = {
  version: 1,
  depreciation: { iphone: egri },
  battery: { steps: [{ min: 0, factor: '0.8' }], unknown: '0.9' },
  cosmetic: { A: '1', B: '0.95', C: '0.9', D: '0.8' },
  warranty: { none: egri },
  registration: { import_registered: '1', passport_registered: '0.8', unregistered: '0.6' },
  boxInvoice: { both: '1', boxOnly: '0.98', invoiceOnly: '0.98', none: '0.95' },
  replacedPart: {},
  faceIdBroken: '0.7',
  cameraBroken: '0.8',
  band: '0.05',
  targetMargin: '0.15',
  roundTo: '50',
  maxRateAgeMinutes: 60,
}
const ag = { k: 5, shopCap: '0.4', highObs: 20, highShops: 5 }

it.each([
  [{}, {}],
  [{ network: ag }, {}],
  [{ band: '-1' }, { band: 'ondalık dizgi olmalı, ör. "0.92"' }],
  [{ band: '1' }, { band: '1’den küçük olmalı' }],
  [{ targetMargin: '1.0' }, { targetMargin: '1’den küçük olmalı' }],
  [{ warranty: {} }, { warranty: '"none" garanti türü zorunlu' }],
  [{ depreciation: { a: egri.slice(1) } }, { 'depreciation.a': 'eğri 0. aydan başlamalı' }],
  [
    { depreciation: { a: [...egri, { months: 12, factor: '1' }] } },
    { 'depreciation.a': 'aylar artan olmalı' },
  ],
  [{ network: { ...ag, shopCap: '1.1' } }, { 'network.shopCap': '0 ile 1 arası olmalı' }],
  [
    { network: { ...ag, jump: { days: 7, ratio: '1' } } },
    { 'network.jump.ratio': '0 ile 1 arası olmalı' },
  ],
])('checks the price factors with %j', (degisen, beklenen) => {
  expect(hatalar(priceFactorsSchema, { ...carpanlar, ...degisen })).toEqual(beklenen)
})

it('wants the exchange rate source and its address to speak the same way', () => {
  const kaynak = {
    label: 'Kur',
    transport: 'socketio',
    url: 'wss://kur.example/ws',
    valuePath: 'usd',
  }
  expect(FxSourceInput.parse(kaynak).headerName).toBe('')
  expect(hatalar(FxSourceInput, { ...kaynak, transport: 'http_json' })).toEqual({
    url: 'socket.io akışı ws(s)://, JSON ucu http(s):// adresidir',
  })
  expect(FxSourceInput.safeParse({ ...kaynak, headerName: ' ' }).success).toBe(false)
})

it.each([
  ['0', '100'],
  ['100', '100'],
  ['1000', '200'],
])('refuses to buy for %j what sells for %j', (buyTry, sellTry) => {
  expect(hatalar(AdminUsedBaseBody, { buyTry, sellTry, condition: durum })).toEqual({
    buyTry: 'Alış satıştan küçük olmalı',
  })
})

describe("a collector's delivery", () => {
  const satir = {
    brand: 'Apple',
    model: 'iPhone 13',
    storageGb: 128,
    source: 'ada',
    kind: 'market',
    store: 'Ada',
    priceTry: '12999.90',
    warrantyProof: 'title',
    observedAt: '2025-03-05T10:00:00Z',
  }

  it.each([
    [{}, true],
    [{ priceTry: 12999.9 }, true],
    [{ priceTry: 0 }, false],
    [{ priceTry: 1_000_001 }, false],
    [{ priceTry: '1234567890' }, false],
    [{ storageGb: 8 }, false],
    [{ url: 'ftp://ada.example' }, false],
  ])('takes the row with %j: %j', (degisen, beklenen) => {
    expect(NewPriceRow.safeParse({ ...satir, ...degisen }).success).toBe(beklenen)
  })

  it('must bring more than candidates', () => {
    const aday = { brand: 'Apple', model: 'iPhone 13', storageGb: 128, source: 'ada' }
    expect(hatalar(NewPricesIngestBody, { rows: [], candidates: [aday] })).toEqual({
      '': 'bos_govde',
    })
    const bosListe = { rows: [], listings: { source: 'ada', rows: [] } }
    expect(hatalar(NewPricesIngestBody, bosListe)).toEqual({})
  })
})
