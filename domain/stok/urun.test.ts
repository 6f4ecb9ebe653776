import { describe, expect, it } from 'vitest'
import { birimKar, type StokUrunu, stokDegeri, stokDurumu } from './urun'
import { servisParcaAdaylari, urunAra } from './urunArama'
import { adetSayi, urunFormu } from './urunFormu'

it.each([
  [0, 0, 'yok'],
  [-2, 5, 'yok'],
  [1, 0, 'var'],
  [3, 3, 'az'],
  [4, 3, 'var'],
])('%i on hand with a threshold of %i is %s', (qty, esik, durum) =>
  expect(stokDurumu(qty, esik)).toBe(durum),
)

it.each([
  ['', undefined, null],
  ['  ', 0, 0],
  [' 007 ', undefined, 7],
  ['100000', undefined, 100_000],
  ['100001', undefined, null],
  ['1,5', undefined, null],
  ['-1', undefined, null],
  ['٣', undefined, null],
])('reads %j with %j for nothing as %j', (yazilan, bos, sayi) =>
  expect(adetSayi(yazilan, bos)).toBe(sayi),
)

it.each([
  ['150.00', '100.00', { kar: '50.00', marj: '33.3' }],
  ['0.00', '10.00', { kar: '-10.00', marj: null }],
  ['80.00', '90.00', { kar: '-10.00', marj: '-12.5' }],
  ['150.00', null, null],
])('sold for %s and bought for %s it earns %j', (satis, alis, kar) =>
  expect(birimKar(satis, alis)).toEqual(kar),
)

it('values what is on hand and was paid for', () => {
  const urunler = [
    { qty: 4, buyTry: '12.50' },
    { qty: 0, buyTry: '99.00' },
    { qty: -3, buyTry: '10.00' },
    { qty: 7, buyTry: null },
  ]
  expect(stokDegeri(urunler)).toBe('50.00')
})

describe('the form', () => {
  const DOLU = {
    ad: '  Silikon   kılıf ',
    kategoriId: 'k',
    barkod: '869 000 123',
    satis: '1.250,5',
    alis: '',
    esik: '',
    adet: '',
  }

  it('becomes what the server keeps', () => {
    const govde = {
      categoryId: 'k',
      name: 'Silikon kılıf',
      barcode: '869000123',
      sellTry: '1250.50',
      buyTry: null,
      minQty: 0,
    }
    expect(urunFormu(DOLU)).toEqual({ hatalar: {}, govde: { ...govde, qty: 0 } })
    const { adet, ...eski } = { ...DOLU, barkod: ' ', satis: '0', alis: '0' }
    expect(urunFormu(eski).govde).toEqual({
      ...govde,
      barcode: null,
      sellTry: '0.00',
      buyTry: '0.00',
    })
  })

  it.each([
    [{ ad: ' K ' }, { ad: 'Ürün adını yazın (2–80 karakter).' }],
    [{ ad: 'k'.repeat(81) }, { ad: 'Ürün adını yazın (2–80 karakter).' }],
    [{ kategoriId: '' }, { kategoriId: 'Kategori seçin.' }],
    [{ barkod: '123' }, { barkod: 'Barkod 4–32 harf ya da rakam olmalı.' }],
    [{ barkod: '1234/5' }, { barkod: 'Barkod 4–32 harf ya da rakam olmalı.' }],
    [{ satis: ' ' }, { satis: 'Satış fiyatını yazın.' }],
    [{ alis: 'on' }, { alis: 'Alış fiyatı geçersiz.' }],
    [{ esik: '1,5' }, { esik: 'Eşik tam sayı olmalı.' }],
    [{ adet: '100001' }, { adet: 'Adet tam sayı olmalı.' }],
    [
      { ad: '', satis: '' },
      { ad: 'Ürün adını yazın (2–80 karakter).', satis: 'Satış fiyatını yazın.' },
    ],
  ])('with %j says %j', (yanlis, hatalar) =>
    expect(urunFormu({ ...DOLU, ...yanlis })).toEqual({ hatalar, govde: null }),
  )
})

describe('the search', () => {
  const KATEGORILER = [
    { id: 'kilif', name: 'Kılıf', active: true },
    { id: 'parca', name: 'Yedek parça', active: false },
  ]
  const urun = (name: string, categoryId: string, barcode: string | null, active = true) =>
    ({ id: name, name, categoryId, barcode, active }) as StokUrunu
  const URUNLER = [
    urun('Şeffaf kılıf', 'kilif', '8690001112223'),
    urun('iPhone 13 batarya', 'parca', 'BAT-13'),
    urun('Ekran, iPhone 13', 'parca', null),
    urun('8690001112223 numaralı raf', 'kilif', null),
    urun('Eski batarya', 'parca', 'ESKI-1', false),
    urun('Kılıfçı', 'yok', '8690'),
  ]
  const kategoriAdi = (id: string) => KATEGORILER.find((kategori) => kategori.id === id)?.name
  const adlar = (urunler: StokUrunu[]) => urunler.map(({ name }) => name)

  it.each([
    [' ', URUNLER.map(({ name }) => name)],
    // Its own barcode finds a product alone.
    ['869 0001 112 223', ['Şeffaf kılıf']],
    ['KILIF', ['Kılıfçı', 'Şeffaf kılıf', '8690001112223 numaralı raf']],
    ['iphone', ['iPhone 13 batarya', 'Ekran, iPhone 13']],
    ['parça ekran', ['Ekran, iPhone 13']],
    ['bat-', ['iPhone 13 batarya']],
    // Two digits are in every barcode.
    ['22', ['8690001112223 numaralı raf']],
    ['222', ['8690001112223 numaralı raf', 'Şeffaf kılıf']],
    ['powerbank', []],
  ])('finds for %j %j', (sorgu, beklenen) =>
    expect(adlar(urunAra(URUNLER, sorgu, kategoriAdi))).toEqual(beklenen),
  )

  it.each([
    ['', 8, ['iPhone 13 batarya', 'Ekran, iPhone 13']],
    ['', 1, ['iPhone 13 batarya']],
    ['batarya', 8, ['iPhone 13 batarya']],
    ['ESKI-1', 8, []],
    ['şeffaf', 8, ['Şeffaf kılıf']],
  ])('offers repairs for %j at most %i: %j', (sorgu, sinir, beklenen) =>
    expect(adlar(servisParcaAdaylari(URUNLER, KATEGORILER, sorgu, sinir))).toEqual(beklenen),
  )
})
