import { describe, expect, it } from 'vitest'
import { kayitliSayfa } from '../sayfalar'
import { type MagazaIlani, trFiyat } from './ilan'
import { mediamarktListeAyristir } from './mediamarkt'
import { eslesmeAdaylari, modelEsle } from './modelEsle'
import { vatanListeAyristir } from './vatan'
import { yutmaSatirlari } from './yutma'

const vatan = kayitliSayfa('vatan', 0).html
const mediamarkt = kayitliSayfa('mediamarkt', 0).html

it.each([
  ['12.999', '12999.00'],
  ['12.999,90', '12999.90'],
  ['0,00', null],
  ['12.999 TL', null],
])('reads the price %j as %j', (yazilan, fiyat) => {
  if (fiyat) expect(trFiyat(yazilan)).toBe(fiyat)
  else expect(() => trFiyat(yazilan)).toThrow(`fiyat: okunamadı: ${yazilan}`)
})

describe('a list page', () => {
  it('of Vatan tells all its phones', () => {
    const { ilanlar, sonraki } = vatanListeAyristir(vatan)
    expect(sonraki).toBe('https://www.vatanbilgisayar.com/cep-telefonu-modelleri/?page=2')
    expect(ilanlar).toHaveLength(6)
    expect(ilanlar[2]).toEqual({
      magaza: 'Vatan',
      baslik: 'iPhone 16 Pro 256GB Akıllı Telefon Çöl Titanyum',
      fiyatTry: '84999.90',
      baglanti:
        'https://www.vatanbilgisayar.com/iphone-16-pro-256gb-akilli-telefon-col-titanyum.html',
    })
  })

  it('of MediaMarkt tells only what the store itself sells', () => {
    const { ilanlar, pazaryeri, sonraki } = mediamarktListeAyristir(mediamarkt)
    expect(sonraki).toMatch('?sort=price&page=2')
    expect(pazaryeri).toBe(1)
    expect(ilanlar.map(({ fiyatTry }) => fiyatTry)).toEqual(['55499.00', '50499.90', '23999.00'])
    const bos =
      '<script type="application/ld+json">{"@type":"ItemList","itemListElement":[]}</script>'
    expect(mediamarktListeAyristir(bos)).toEqual({ ilanlar: [], pazaryeri: 0, sonraki: null })
  })

  it.each([
    [vatan, /product-list--list-page/g, 'X', 'vatan: ürün satırı yok (product-list--list-page)'],
    [vatan, 'product-list__price', 'X', 'vatan: satırda ad/fiyat/bağlantı eksik'],
    [vatan, /https:\/\/www\.vatan/g, 'https://x', 'vatan: satırda ad/fiyat/bağlantı eksik'],
    [vatan, '>54.999<', '> Tükendi <', 'fiyat: okunamadı: Tükendi'],
    [mediamarkt, '"ItemList"', '1', 'mediamarkt: ürün listesi yok (JSON-LD ItemList)'],
    [
      mediamarkt,
      /Media:tr:/g,
      'X',
      'mediamarkt: satıcı işareti yok (pazaryeri ayrımı yapılamıyor)',
    ],
    [mediamarkt, '55499', '0', 'mediamarkt: satırda ad/fiyat/bağlantı eksik'],
    [mediamarkt, '"TRY"', '"EUR"', 'mediamarkt: para birimi TRY değil: EUR'],
    [
      mediamarkt,
      'tr/tr/product/',
      'tr.x/tr/product/',
      'mediamarkt: ürün bağlantısı beklenen biçimde değil',
    ],
  ])('is refused whole when a part of it is missing (%#)', (html, yazilan, bozuk, mesaj) => {
    const oku = html === vatan ? vatanListeAyristir : mediamarktListeAyristir
    expect(() => oku(html.replace(yazilan, bozuk))).toThrow(mesaj)
  })
})

const MODELLER = [
  { marka: 'Apple', model: 'iPhone 16', renkler: ['Siyah', 'Pembe'] },
  { marka: 'Apple', model: 'iPhone 16 Pro' },
  { marka: 'Samsung', model: 'Galaxy Z Flip6' },
  { marka: 'Xiaomi', model: 'Redmi Note 14 Pro+' },
]

it.each([
  ['APPLE iPhone 16 128GB Akıllı Telefon Siyah MYE73TU/A', 'iPhone 16', 128],
  ['iPhone16 Cep Telefonu 5G 8 GB RAM 256 GB', 'iPhone 16', 256],
  ['Apple iPhone 16 Pro 1 TB', 'iPhone 16 Pro', 1024],
  ['Samsung Galaxy Z Flip 6 12 GB RAM + 512 GB', 'Galaxy Z Flip6', 512],
  ['Redmi Note 14 Pro Plus 8/256 GB', 'Redmi Note 14 Pro+', 256],
  ['Xiaomi Redmi Note 14 Pro+ 8 GB RAM 256', 'Redmi Note 14 Pro+', 256],
  ['iPhone 16 128 GB 2024 Siyah', 'iPhone 16', 128], // a year is no storage
  ['iPhone 16 128 GB 4096', 'iPhone 16', 128],
  ['iPhone 16 128', undefined, undefined],
  ['iPhone 16 Plus 128 GB', undefined, undefined],
  ['Kılıf iPhone 16 128 GB', undefined, undefined],
])('finds the model and storage of %j', (baslik, model, hafizaGb) => {
  const eslesen = modelEsle(baslik, eslesmeAdaylari(MODELLER))
  expect([eslesen?.model, eslesen?.hafizaGb]).toEqual([model, hafizaGb])
})

describe('listings as price rows', () => {
  const ilan = (fiyatTry: string, alanlar: Partial<MagazaIlani> = {}): MagazaIlani => ({
    magaza: 'Vatan',
    baslik: 'iPhone 16 128 GB Siyah',
    fiyatTry,
    baglanti: `https://x.com/${fiyatTry}`,
    ...alanlar,
  })
  const ayar = { source: 'vatan', warrantyProof: 'official_seller', gozlem: 0 } as const

  it('keep the best price of each store and colour', () => {
    const pembe = 'iPhone 16 128 GB Pembe'
    const ilanlar = [
      ilan('900.00'),
      ilan('1000.00', { baslik: pembe }),
      ilan('800.00'),
      ilan('800.00', { baglanti: 'https://x.com/ikinci' }),
      ilan('1.00', { baslik: 'iPhone 16 8 GB' }),
      ilan('1.00', { baslik: 'iPhone 16 8 GB' }),
    ]
    const { satirlar, eslesmeyen } = yutmaSatirlari(ilanlar, MODELLER, ayar)
    expect(satirlar.map(({ color, url }) => [color, url])).toEqual([
      ['Siyah', 'https://x.com/800.00'],
      ['Pembe', 'https://x.com/1000.00'],
    ])
    expect(eslesmeyen).toEqual(['iPhone 16 8 GB'])

    const resmi = yutmaSatirlari(ilanlar, MODELLER, { ...ayar, kind: 'official' })
    expect(resmi.satirlar).toMatchObject([{ color: null, priceTry: '800.00', kind: 'official' }])
  })

  it("keep every seller of a marketplace, and the best price as the marketplace's own", () => {
    const pazaryeri = 'Trendyol'
    const { satirlar, ilanlar } = yutmaSatirlari(
      [
        ilan('900.00', { magaza: 'Ada', pazaryeri }),
        ilan('700.00', { magaza: 'Trendyol', pazaryeri, saticiBilinmez: true }),
        ilan('950.00', { magaza: 'Ada', pazaryeri }),
        ilan('1000.00'),
      ],
      MODELLER,
      ayar,
    )
    expect(satirlar.map(({ store, priceTry }) => [store, priceTry])).toEqual([
      ['Vatan', '1000.00'],
      ['Trendyol', '700.00'],
    ])
    expect(ilanlar.map(({ seller, priceTry }) => [seller, priceTry])).toEqual([
      ['Ada', '900.00'],
      [null, '700.00'],
    ])
  })
})
