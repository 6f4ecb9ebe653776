import { describe, expect, it } from 'vitest'
import type { BelgeKosulu } from '../belge/cevaplar'
import {
  bugunkuGarantiyle,
  elindeMetni,
  markaAdi,
  markaGruplari,
  type StokCihazOzeti,
  type StokSirasi,
  stokDizini,
  stokEslesir,
  stokSirala,
} from './eldekiler'

it.each([
  [0, '2026-03-10T06:00:00Z', 'Elinizde, bugün alındı'],
  [0, '2026-03-09T18:00:00Z', 'Elinizde, dün alındı'],
  [1, '2026-03-09T06:00:00Z', 'Elinizde, 1 gündür'],
])('after %i whole days since %s says "%s"', (daysInStock, acquiredAt, metin) => {
  expect(elindeMetni({ daysInStock, acquiredAt }, '2026-03-10')).toBe(metin)
})

const YENI = { deviceKind: 'new_af', warrantyMonthsLeft: 24 } as const

it.each<[string, Partial<BelgeKosulu>, unknown]>([
  ['2026-01-31T09:00:00Z', { warrantyMonthsLeft: 2, warrantyType: 'shop' }, [1, 'shop']],
  ['2026-01-05T09:00:00Z', { warrantyMonthsLeft: 5, warrantyType: 'shop' }, [3, 'shop']],
  ['2025-11-20T09:00:00Z', { warrantyMonthsLeft: 2, warrantyType: 'shop' }, [0, 'none']],
  ['2025-11-20T09:00:00Z', { warrantyMonthsLeft: null, warrantyType: 'shop' }, [null, 'shop']],
  ['2025-11-20T09:00:00Z', { ...YENI, warrantyType: 'shop' }, [24, 'shop']],
])('of a phone that came on %s with %j a warranty of %j is left', (acquiredAt, kosul, kalan) => {
  const cihaz = bugunkuGarantiyle({ acquiredAt, ...kosul }, '2026-03-10')
  expect([cihaz.warrantyMonthsLeft, cihaz.warrantyType]).toEqual(kalan)
})

const MARKALAR = ['Apple', 'Samsung', 'Xiaomi']

it.each([
  ['SAMSUNG', MARKALAR, 'Samsung'],
  [' apple ', MARKALAR, 'Apple'],
  [' apple ', [], 'apple'],
  ['Reeder', MARKALAR, 'Reeder'],
  ['  ', MARKALAR, 'Diğer'],
  [null, MARKALAR, 'Diğer'],
])('names the brand %j among %j %s', (marka, bilinenler, ad) =>
  expect(markaAdi({ marka }, bilinenler)).toBe(ad),
)

it('groups known brands first, then the others by size, and last those without a brand', () => {
  const markalar = ['', '', '', 'Ümit', 'Zen', 'Çınar', 'Reeder', 'Reeder', 'samsung', 'Xiaomi']
  const gruplar = markaGruplari(
    markalar.map((marka) => ({ marka })),
    MARKALAR,
  )
  expect(gruplar.map(({ marka, adet }) => `${marka} ${adet}`)).toEqual([
    'Samsung 1',
    'Xiaomi 1',
    'Reeder 2',
    'Çınar 1',
    'Ümit 1',
    'Zen 1',
    'Diğer 3',
  ])
  expect(markaGruplari([], MARKALAR)).toEqual([])
})

describe('the search', () => {
  const GALAKSI: StokCihazOzeti = {
    marka: 'Samsung',
    model: 'Galaxy A54',
    storageGb: 128,
    renk: 'Yeşil',
    kimden: 'Işıl Çağlar',
    kimdenTelefon: '+905321112233',
  }

  const kapali = () => null

  it.each([
    ['   ', {}, true],
    ['sam 128', {}, true],
    ['sam 256', {}, false],
    ['128GB yesil', {}, true],
    ['128 gb', {}, true],
    ['gb', { storageGb: 0 }, false],
    ['gb', { storageGb: null }, false],
    ['IŞIL', {}, true],
    ['0532', {}, true],
    ['90532111', {}, true],
    ['3211122', {}, true],
    ['+90 532.111 22', {}, true],
    // Too short to be looked up in a phone number, or no number at all.
    ['53', {}, false],
    ['0532a', {}, false],
    ['532', { kimdenTelefon: null }, false],
  ])('answers %j for a phone with %j: %s', (sorgu, fark, eslesir) => {
    const cihaz = { ...GALAKSI, ...fark }
    expect(stokEslesir(cihaz, sorgu)).toBe(eslesir)
    expect(stokDizini([cihaz], (c) => c, kapali).suz(sorgu)).toEqual(eslesir ? [cihaz] : [])
  })

  it.each([
    ['4909 0020', [1]],
    ['2375', [1, 2]],
    ['237', []], // too few digits
  ])('finds %j by their IMEIs', (sorgu, bulunan) => {
    const kayitlar = [
      null,
      { imei1: '490900200000001', imei2: '490154203237518' },
      { imei1: '490154203237500', imei2: null },
    ]
    const dizin = stokDizini(
      [0, 1, 2],
      () => GALAKSI,
      (n) => kayitlar[n] ?? null,
    )
    expect(dizin.suz(sorgu)).toEqual(bulunan)
  })
})

it.each<[StokSirasi, string]>([
  ['yeni', 'e d c b a'],
  ['eski', 'a b c d e'],
  ['model', 'b e a c d'],
  ['fiyat_artan', 'c e a d b'],
  ['fiyat_azalan', 'a e c d b'],
])('sorts by %s', (sira, beklenen) => {
  const satir = (
    ad: string,
    model: string | null,
    storageGb: number | null,
    fiyat: string | null,
  ) => ({
    ad,
    marka: 'Redmi',
    model,
    storageGb,
    fiyat,
    tarih: `2026-03-0${ad.charCodeAt(0) - 96}T09:00:00Z`,
  })
  const satirlar = [
    satir('a', 'Note 9', 128, '10000.00'),
    satir('b', null, null, null),
    satir('c', 'Note 12', 64, '900.00'),
    satir('d', 'note 12', 128, null),
    satir('e', 'NOTE 9', 64, '1500.00'),
  ]
  const once = [...satirlar]
  const sirali = stokSirala(satirlar, sira, (s) => s)
  expect(sirali.map(({ ad }) => ad).join(' ')).toBe(beklenen)
  expect(satirlar).toEqual(once)
})
