import { describe, expect, it } from 'vitest'
import type { RenkTeklifi, SifirSatiri, SifirTeklifi } from './cevaplar'
import { disFiyatBaglantilari, webAdresi } from './disFiyat'
import { enUcuzRenk, eskiMi, sifirModeller, sifirRenkleri } from './sifirFiyat'

const teklif = (priceTry: string, ek: Partial<SifirTeklifi> = {}): SifirTeklifi => ({
  store: 'Ada',
  priceTry,
  observedAt: '2026-03-01T09:00:00Z',
  fresh: true,
  url: null,
  color: null,
  ...ek,
})
const renkli = (color: string, priceTry: string): RenkTeklifi => ({ ...teklif(priceTry), color })

const satir = (storageGb: number, ek: Partial<SifirSatiri> = {}): SifirSatiri => ({
  brand: 'Apple',
  model: 'iPhone 17',
  storageGb,
  offers: [],
  official: null,
  colors: [],
  releaseDate: null,
  ...ek,
})
const resmi = { official: teklif('70000.00') }
const eskiTeklif = { offers: [teklif('60000.00', { fresh: false })] }

describe("a model's prices", () => {
  it('takes the cheapest offer, else the price of the maker, and skips what has neither', () => {
    const offers = [teklif('65000.00'), teklif('66000.00')]
    const [model] = sifirModeller([
      satir(1024, resmi),
      satir(512),
      satir(256, { ...resmi, offers }),
    ])
    expect(model?.ozet).toEqual([
      { storageGb: 256, etiket: '256 GB', priceTry: '65000.00', resmi: false },
      { storageGb: 1024, etiket: '1 TB', priceTry: '70000.00', resmi: true },
    ])
    expect(sifirModeller([satir(256), satir(512)])).toEqual([])
  })

  it.each([
    ['a stale offer', eskiTeklif, true, true],
    ['the price of the maker alone', resmi, true, false],
    [
      'a fresh offer after a stale one',
      { offers: [...eskiTeklif.offers, teklif('1')] },
      false,
      false,
    ],
  ])('with %s', (_, fiyatlar, modelEski, hafizaEski) => {
    expect(sifirModeller([satir(256, fiyatlar)])[0]?.eski).toBe(modelEski)
    expect(eskiMi(satir(256, fiyatlar))).toBe(hafizaEski)
  })
})

describe('colours', () => {
  it.each([
    ['Black', ['Siyah', 'Beyaz'], 'Siyah'],
    [null, ['Siyah', 'Beyaz'], 'Beyaz'],
    [null, [], 'White'],
    ['Pembe', ['Siyah', 'Beyaz'], null],
  ])('names the cheapest offer in %j among %j as %j', (color, modelColors, beklenen) => {
    const offers = [teklif('65000.00', { color })]
    const colors = [renkli('Black', '66000.00'), renkli('White', '65000.00')]
    expect(enUcuzRenk(satir(256, { offers, colors, modelColors }))).toBe(beklenen)
  })

  const fiyatlar = (satirlar: SifirSatiri[], secili: SifirSatiri) =>
    sifirRenkleri(satirlar, secili).map(({ color, teklif }) => [color, teklif?.priceTry ?? null])

  it("shows the maker's colours, each with its cheapest offer however stores write it", () => {
    const colors = [renkli('Black', '66000.00'), renkli('SİYAH', '65000.00'), renkli('Mor', '1.00')]
    const secili = satir(256, { colors, modelColors: ['Beyaz', 'Siyah'] })
    expect(fiyatlar([secili, satir(512, { modelColors: ['Beyaz'] })], secili)).toEqual([
      ['Siyah', '65000.00'],
      ['Beyaz', null],
    ])
  })

  it('shows what stores write where the maker names no colours', () => {
    const secili = satir(256, { colors: [renkli(' Mavi ', '65000.00'), renkli(' ', '1.00')] })
    const diger = satir(512, { colors: [renkli('mavi', '80000.00'), renkli('Mor', '81000.00')] })
    expect(fiyatlar([secili, diger], secili)).toEqual([
      ['Mavi', '65000.00'],
      ['Mor', null],
    ])
  })
})

it.each([
  ['Apple', 'iPhone 16 Pro', 256, 'iPhone+16+Pro+256+GB', 'apple-iphone-16-pro'],
  [
    'Samsung',
    'Galaxy S25 Ultra',
    1024,
    'Samsung+Galaxy+S25+Ultra+1+TB',
    'samsung-galaxy-s25-ultra',
  ],
  ['Xiaomi', 'Redmi Note 14 Pro+', 0, 'Xiaomi+Redmi+Note+14+Pro%2B', 'xiaomi-redmi-note-14-pro'],
])('leads to the pages of %s %s', (marka, model, gb, sorgu, sayfa) => {
  const [akakce, cimri, epey] = disFiyatBaglantilari(marka, model, gb)
  expect(akakce?.url.endsWith(`/arama/?q=${sorgu}`)).toBe(true)
  expect(cimri?.url.endsWith(`/arama?q=${sorgu}`)).toBe(true)
  expect(epey?.url.endsWith(`/akilli-telefonlar/${sayfa}.html`)).toBe(true)
})

it.each([
  ['https://ada.example/telefon', true],
  ['HTTP://ada.example', true],
  ['javascript:alert(1)', false],
  ['', false],
  [null, false],
])('takes %j for a web address: %j', (adres, gecerli) => {
  expect(webAdresi(adres)).toBe(gecerli ? adres : null)
})
