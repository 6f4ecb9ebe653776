import { describe, expect, it } from 'vitest'
import type { PriceFactors } from '@/contract'
import { standartDurum } from '../model/standartDurum'
import { tavsiyeListesi } from './tavsiye'
import { type TabanSatiri, tabanListesiOku, tavsiyeListesiYaz } from './tavsiyeDosyasi'

const at = '2025-09-15T09:00:00Z'

const factors = {
  depreciation: {
    iphone: [
      { months: 0, factor: '1' },
      { months: 24, factor: '0.7' },
      { months: 48, factor: '0.5' },
    ],
  },
  proxy: { storageStep: '0.1', familyBand: '0.1' },
} as unknown as PriceFactors

const telefon = (
  model: string,
  storageGb: number,
  releaseMonth: string | null,
  family: string | null = 'iphone',
) => ({ brand: 'Apple', model, storageGb, releaseMonth, family })

function taban(
  satir: number,
  model: string,
  storageGb: number,
  sellTry: string,
  buyTry: string,
): TabanSatiri {
  const condition = standartDurum(telefon(model, storageGb, '2021-09'), at)
  if (!condition) throw new Error('No condition')
  return { satir, brand: 'APPLE', model, storageGb, buyTry, sellTry, condition }
}

describe('estimates', () => {
  const iphone13 = telefon('iPhone 13', 128, '2021-09')
  const iphone14 = telefon('iPhone 14', 256, '2022-09')

  it.each([
    // The launch value is a tenth higher, the age a year less: 20,000 × 1.1 × 0.6 ÷ 0.5.
    [[taban(2, 'iPhone 13', 128, '20000.00', '16000.00')], '26500.00', '21000.00'],
    // The same model weighs 1 whatever its size, one of another year 1 ÷ 13.
    [
      [
        taban(2, 'iPhone 13', 128, '20000.00', '16000.00'),
        taban(3, 'iPhone 14', 128, '30000.00', '21000.00'),
      ],
      '32500.00',
      '23000.00',
    ],
    // Rounded, both prices would be 13,000.
    [[taban(2, 'iPhone 13', 128, '10000.00', '9900.00')], '13000.00', '12500.00'],
    [[taban(2, 'iPhone 13', 128, '7400.00', '5920.00')], '9750.00', '7750.00'],
  ])('case %#', (liste, sellTry, buyTry) => {
    const katalog = [iphone13, telefon('iPhone 14', 128, '2022-09'), iphone14]
    const { satirlar } = tavsiyeListesi({ liste, katalog, factors, at })
    expect(satirlar.find(({ storageGb }) => storageGb === 256)).toMatchObject({
      sellTry,
      buyTry,
      kaynak: 'tahmin',
    })
  })

  it('rest on at most two phones, the nearest first, and rather on the same series', () => {
    const mini = telefon('iPhone 13 mini', 128, '2021-09')
    const katalog = [iphone13, mini, telefon('iPhone 12', 64, '2020-10'), iphone14]
    const liste = [
      taban(2, 'iPhone 13 mini', 128, '18000.00', '14000.00'),
      taban(3, 'iPhone 12', 64, '15000.00', '12000.00'),
      taban(4, 'iPhone 13', 128, '20000.00', '16000.00'),
    ]
    const { satirlar } = tavsiyeListesi({ liste, katalog, factors, at })
    expect(satirlar.find(({ model }) => model === 'iPhone 14')?.dayanak).toEqual([
      'iPhone 13 128',
      'iPhone 12 64',
    ])
  })
})

it('finds the launch price of a phone that the list writes in its own way', () => {
  const { tabanlar } = tabanListesiOku(
    'Marka,Model,Hafıza,Kutu,Fatura,Alış,Satış\napple,13 mini,128,Var,Var,14000,17500',
  )
  const katalog = [
    telefon('iPhone 13 mini', 128, '2021-09'),
    telefon('iPhone 13 mini', 256, '2021-09'),
  ]
  const { satirlar } = tavsiyeListesi({ liste: tabanlar, katalog, factors, at })
  expect(satirlar).toMatchObject([
    { brand: 'Apple', model: 'iPhone 13 mini', sellTry: '17500.00', kaynak: 'liste' },
    { storageGb: 256, sellTry: '19500.00', buyTry: '15500.00', kaynak: 'tahmin' },
  ])
  expect(tabanListesiOku(tavsiyeListesiYaz(satirlar)).tabanlar).toHaveLength(2)
})

it('tells which phones it can’t price, and keeps every price of the list', () => {
  const liste = [
    taban(2, 'iPhone 13', 128, '20000.00', '16000.00'),
    taban(3, 'iPhone 3', 16, '900.00', '500.00'),
  ]
  const katalog = [
    telefon('iPhone 13', 128, null),
    telefon('iPhone 14', 128, '2022-09', null),
    telefon('iPhone 14', 128, '2022-09', 'iphone_pro'),
    telefon('iPhone 14 maxi', 128, '2022-09'),
    telefon('iPhone 15', 128, '2023-09'),
  ]
  const { satirlar, atlanan } = tavsiyeListesi({ liste, katalog, factors, at })
  expect(atlanan.map(({ sebep }) => sebep)).toEqual([
    'tarih_yok',
    'grup_yok',
    'cikis_yok',
    'cikis_yok',
    'dayanak_yok',
  ])
  expect(satirlar).toMatchObject([
    { model: 'iPhone 13', kaynak: 'liste', dayanak: ['iPhone 13 128'] },
    { model: 'iPhone 3', kaynak: 'liste' },
  ])
  const eksik = { ...factors, proxy: undefined }
  expect(() => tavsiyeListesi({ liste, katalog, factors: eksik, at })).toThrow('storageStep yok')
})

it.each([
  ['Apple', 'iPhone 13', '2021-09', '2022-03', 99, 'tr_official', 18, true],
  ['Apple', 'iPhone 13', '2021-09', '2025-03', 87, 'none', 0, true],
  ['Apple', 'iPhone SE (3. nesil)', '2012-01', '2025-03', 78, 'none', 0, null],
  ['Samsung', 'Galaxy S23', '2023-02', '2025-01', null, 'tr_official', 1, null],
] as const)('%s %s of %s in %s is in its usual condition', (brand, model, cikis, ay, ...durum) => {
  const [batteryHealth, warrantyType, warrantyMonthsLeft, faceIdOk] = durum
  expect(standartDurum({ brand, model, releaseMonth: cikis }, `${ay}-20T00:00:00Z`)).toMatchObject({
    batteryHealth,
    warrantyType,
    warrantyMonthsLeft,
    faceIdOk,
  })
})
