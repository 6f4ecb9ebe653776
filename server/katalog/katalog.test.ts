import { beforeEach, describe, expect, it } from 'vitest'
import type { ConditionBody } from '@/domain'
import { islemYaz, type TelefonIslemi } from '../fiyat/islem'
import { kurYaz } from '../fiyat/kur/kurKaydi'
import { standartDurum } from '../fiyat/model/standartDurum'
import { sunucuDene } from '../sinama'
import { GUN, iso, SAAT } from '../zaman'
import { fotoYaz } from './foto'
import { hafizaYaz, modelYaz } from './katalog'
import { type GorulenFiyat, sifirFiyatYaz } from './sifirFiyat'

let sunucu: ReturnType<typeof sunucuDene>
let iphone: string
let buyukIphone: string
let galaxy: string
let pixel: string

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  const { db } = sunucu
  db.ekle('phone_brands', { name: 'Samsung', logo: 'samsung', sort: 2 })
  db.ekle('phone_brands', { name: 'Apple', logo: 'apple', sort: 1 })
  db.ekle('phone_brands', { name: 'Google' })
  const iphoneModeli = modelYaz(db, {
    brand: 'Apple',
    model: 'iPhone 16',
    releaseDate: '2024-09-20',
    family: 'iphone',
    colors: ['Siyah', 'Pembe'],
    specs: [
      { name: 'Arka Kamera', value: '48 MP' },
      { name: 'NFC', value: 'Var' },
    ],
    specSource: 'gsmarena',
    ...fotoYaz(db, { kamera: 'hap', ekran: 'ada', renk: 0x33353b }),
  })
  buyukIphone = hafizaYaz(db, iphoneModeli, 256)
  iphone = hafizaYaz(db, iphoneModeli, 128)
  galaxy = hafizaYaz(db, modelYaz(db, { brand: 'Samsung', model: 'Galaxy A56' }), 128)
  const pixelModeli = modelYaz(db, {
    brand: 'Google',
    model: 'Pixel 10',
    releaseDate: '2025-08-28',
    abroad: true,
    pricesAbroad: [{ currency: 'USD', amount: '799.00' }],
  })
  pixel = hafizaYaz(db, pixelModeli, 128)
  const receivedAt = iso(sunucu.simdi())
  kurYaz(db, { usdTry: '40.0000', source: 'piyasa', isFallback: true, receivedAt })
})

const oku = async (yol: string) => (await sunucu.misafir('GET', `/public/fiyat/${yol}`)).govde

function fiyat(
  catalogId: string,
  store: string,
  lira: number,
  { saatOnce = 1, ...ek }: Partial<GorulenFiyat> & { saatOnce?: number } = {},
): void {
  const observedAt = iso(sunucu.simdi() - saatOnce * SAAT)
  sifirFiyatYaz(sunucu.db, {
    catalogId,
    kind: 'market',
    store,
    amount: lira * 100,
    observedAt,
    ...ek,
  })
}

const durum = standartDurum(
  { brand: 'Apple', model: 'iPhone 16', releaseMonth: '2024-09' },
  '2026-03-02',
) as ConditionBody

/** One sale a day, each by the next of three shops. */
function satislar(catalogId: string, adet: number, ek: Partial<TelefonIslemi> = {}): void {
  for (let sira = 0; sira < adet; sira++) {
    islemYaz(sunucu.db, {
      catalogId,
      kind: 'sale',
      shopId: `dukkan-${sira % 3}`,
      city: 'Ankara',
      amount: 3_000_000,
      usdTry: '30.0000',
      condition: durum,
      at: iso(sunucu.simdi() - (sira + 1) * GUN),
      ...ek,
    })
  }
}

it('lists every phone with its makers, photo and whether Turkey has it', async () => {
  const { items, brands } = await oku('modeller')
  expect(brands).toEqual([
    { name: 'Apple', logo: 'apple', sort: 1 },
    { name: 'Samsung', logo: 'samsung', sort: 2 },
    { name: 'Google', logo: null, sort: null },
  ])
  expect(items.map(({ catalogId }: { catalogId: string }) => catalogId)).toEqual([
    iphone,
    buyukIphone,
    galaxy,
    pixel,
  ])
  expect(items[0]).toEqual({
    catalogId: iphone,
    brand: 'Apple',
    model: 'iPhone 16',
    storageGb: 128,
    releaseDate: '2024-09-20',
    photo: expect.stringMatching(/^[0-9a-f]{64}$/),
    abroad: false,
  })
  expect(items.at(-1)).toMatchObject({ photo: null, abroad: true })

  const foto = await sunucu.misafir('GET', `/public/fiyat/foto/${items[0].photo}.webp`)
  expect(foto.govde).toMatch(/^RIFF.{4}WEBPVP8L/s)
  for (const ad of [`${'0'.repeat(64)}.webp`, '..%2F..%2Fdukkan.webp', `${items[0].photo}.png`]) {
    expect((await sunucu.misafir('GET', `/public/fiyat/foto/${ad}`)).durum).toBe(404)
  }
})

describe('new prices', () => {
  it('tells the cheapest offer of each store and colour, and what the maker asks', async () => {
    fiyat(iphone, 'Vatan', 56000, { color: 'Siyah', url: 'https://vatan.test/1' })
    fiyat(iphone, 'Vatan', 55000, { color: 'Pembe' })
    fiyat(iphone, 'Teknosa', 54000)
    fiyat(iphone, 'Amazon', 40000, { color: 'Siyah', saatOnce: 49 })
    fiyat(iphone, 'Amazon', 41000, { color: 'Mor', saatOnce: 49 })
    fiyat(iphone, 'Apple', 60000, { kind: 'official' })
    const { items } = await oku('sifir')
    expect(items).toHaveLength(1)
    expect(items[0]).toMatchObject({
      storageGb: 128,
      offers: [
        { store: 'Teknosa', priceTry: '54000.00', fresh: true, color: null, url: null },
        { store: 'Vatan', priceTry: '55000.00', color: 'Pembe' },
      ],
      official: { store: 'Apple', priceTry: '60000.00' },
      colors: [
        { color: 'Pembe', priceTry: '55000.00' },
        { color: 'Siyah', priceTry: '56000.00', fresh: true, url: 'https://vatan.test/1' },
        { color: 'Mor', priceTry: '41000.00', fresh: false },
      ],
      modelColors: ['Siyah', 'Pembe'],
      releaseDate: '2024-09-20',
    })

    // Two days on nobody has seen the phone again, so the old offers are all there is.
    sunucu.ilerlet(2 * GUN)
    const [eski] = (await oku('sifir')).items
    expect(eski.offers[0]).toMatchObject({ store: 'Amazon', fresh: false })
    fiyat(iphone, 'Vatan', 57000, { color: 'Siyah' })
    const [yeni] = (await oku('sifir')).items
    expect(yeni.offers).toMatchObject([{ store: 'Vatan', priceTry: '57000.00', fresh: true }])
  })

  it('lists everybody who sells a phone, each listing once', async () => {
    fiyat(iphone, 'Trendyol', 55000, { color: 'Siyah' })
    fiyat(iphone, 'Trendyol', 55000, { color: 'Siyah', seller: 'Ada Mobil' })
    fiyat(iphone, 'Trendyol', 54000, { color: 'Siyah', seller: 'Mavi Telekom' })
    fiyat(iphone, 'Vatan', 56000)
    fiyat(iphone, 'Apple', 60000, { kind: 'official' })
    const { items } = await oku('ilanlar?brand=Apple&model=iPhone%2016&gb=128')
    const satanlar = items.map(({ store, seller }: Record<string, string>) => [store, seller])
    expect(satanlar).toEqual([
      ['Trendyol', 'Mavi Telekom'],
      ['Trendyol', 'Ada Mobil'],
      ['Vatan', null],
    ])
    expect(await oku('ilanlar?brand=Apple&model=iPhone%2099&gb=128')).toEqual({ items: [] })
  })
})

it('tells what used phones sell for, once enough shops have sold enough of them', async () => {
  satislar(iphone, 5)
  satislar(buyukIphone, 4)
  satislar(buyukIphone, 3, { kind: 'purchase' })
  satislar(buyukIphone, 3, { at: iso(sunucu.simdi() - 31 * GUN) })
  satislar(buyukIphone, 3, { condition: { ...durum, deviceKind: 'new_af' } })
  satislar(galaxy, 9, { shopId: 'dukkan-1' })
  const { items, rate } = await oku('ikinci-el')
  expect(rate).toEqual({ usdTry: '40.0000', isFallback: true })
  expect(items).toEqual([
    {
      catalogId: iphone,
      brand: 'Apple',
      model: 'iPhone 16',
      storageGb: 128,
      minTry: '40000.00',
      medianTry: '40000.00',
      maxTry: '40000.00',
      nObs: 5,
      nShops: 3,
      lastAt: iso(sunucu.simdi() - GUN),
      releaseDate: '2024-09-20',
    },
  ])
})

it('compares phones in the order in which they are asked for', async () => {
  fiyat(iphone, 'Apple', 60000, { kind: 'official' })
  satislar(iphone, 5)
  const { items } = await oku(`karsilastir?ids=${pixel},,${crypto.randomUUID()},${iphone}`)
  expect(items).toMatchObject([
    {
      catalogId: pixel,
      specs: null,
      newMinTry: null,
      used: null,
      loss1y: { ok: false, reason: 'aile_yok' },
      abroad: true,
    },
    {
      catalogId: iphone,
      specs: [{ name: 'Arka Kamera' }, { name: 'NFC' }],
      newMinTry: '60000.00',
      used: { medianTry: '40000.00' },
      loss1y: { ok: true, percent: expect.any(Number) },
    },
  ])
  const bes = Array.from({ length: 5 }, () => crypto.randomUUID()).join()
  expect((await sunucu.misafir('GET', `/public/fiyat/karsilastir?ids=${bes}`)).durum).toBe(400)
})

it('recommends phones for a budget, to older apps as well', async () => {
  fiyat(iphone, 'Vatan', 55000)
  fiyat(galaxy, 'Vatan', 22000)
  fiyat(pixel, 'Vatan', 30000)
  satislar(iphone, 5)
  const sec = async (govde: object) =>
    (await sunucu.misafir('POST', '/public/fiyat/secim', govde)).govde
  const istek = { budgetTry: '50000', kind: 'ikisi', priorities: ['kamera'], musts: ['nfc'] }
  expect(await sec(istek)).toMatchObject({
    items: [
      {
        catalogId: iphone,
        model: 'iPhone 16',
        kind: 'ikinci',
        used: true,
        priceTry: '40000.00',
        score: 100,
        reasons: ['Bütçenize uyuyor: ikinci el ortası 40.000 ₺', 'Kamera: 48 MP'],
      },
    ],
    inBudget: 2,
    unknown: 0,
    eliminated: [{ must: 'nfc', missing: 0, noInfo: 1 }],
  })
  expect(await sec({ budgetTry: '60000', priority: 'kamera' })).toMatchObject({
    items: [{ catalogId: iphone, kind: 'sifir', used: false, priceTry: '55000.00' }],
    unknown: 1,
  })
})

it('tells the specifications of a model, and its price abroad while Turkey lacks it', async () => {
  expect(await oku('ozellik?brand=Apple&model=iPhone%2016')).toMatchObject({
    specs: [{ name: 'Arka Kamera', value: '48 MP' }, { name: 'NFC' }],
    source: 'gsmarena',
    photo: { large: expect.any(String) },
    abroad: false,
    abroadPrice: null,
  })
  expect(await oku('ozellik?brand=Google&model=Pixel%2010')).toMatchObject({
    abroad: true,
    abroadPrice: { text: '$ 799', approxTry: '32.000', rateFallback: true },
  })
  expect(await oku('ozellik?brand=&model=')).toMatchObject({ specs: [], photo: null })
})

it('lets members search the catalog, and shops with the price module read new prices', async () => {
  const { id: sahipId, iste } = sunucu.kisi('+905321112233')
  const ara = async (sorgu: string) => {
    const { govde } = await iste('GET', `/catalog?${sorgu}`)
    return govde.items.map(({ id }: { id: string }) => id)
  }
  expect(await ara('q=16%20iphone%20256gb')).toEqual([buyukIphone])
  expect(await ara('brand=Apple&limit=500')).toEqual([iphone, buyukIphone])
  expect(await ara('limit=1')).toEqual([iphone])
  expect((await iste('GET', '/catalog?q=iphone')).govde.items[0]).toEqual({
    id: iphone,
    brand: 'Apple',
    model: 'iPhone 16',
    storageGb: 128,
    releaseDate: '2024-09-20',
    colors: ['Siyah', 'Pembe'],
  })
  expect((await iste('GET', '/catalog/brands')).govde.brands).toHaveLength(3)
  expect((await sunucu.misafir('GET', '/catalog')).durum).toBe(401)

  fiyat(iphone, 'Vatan', 55000)
  const yol = (shopId: string) => `/shops/${shopId}/price-suggestions/new-prices`
  const fiyatli = sunucu.isletme({ sahipId, moduller: ['pricing'] })
  expect((await iste('GET', yol(fiyatli))).govde).toEqual(await oku('sifir'))
  const fiyatsiz = sunucu.isletme({ sahipId, taxNo: '1111111114' })
  expect((await iste('GET', yol(fiyatsiz))).durum).toBe(403)
})
