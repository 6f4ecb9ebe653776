import { expect, it } from 'vitest'
import type { MisafirModel } from './cevaplar'
import { sifirMarkalari, sifirYeniOnce, telefonModelleri } from './modeller'

it('makes one model of its storages, with the photo and the latest date that any of them has', () => {
  const satir = (storageGb: number, ek: Partial<MisafirModel> = {}): MisafirModel => ({
    catalogId: `id-${storageGb}`,
    brand: 'Apple',
    model: 'iPhone 17',
    storageGb,
    releaseDate: null,
    photo: null,
    abroad: false,
    ...ek,
  })
  const baska = { ...satir(128), brand: 'Nothing', model: 'Phone 3' }
  const modeller = telefonModelleri([
    satir(512, { releaseDate: '2024-09-20' }),
    baska,
    satir(256, { abroad: true }),
    satir(1024, { releaseDate: '2025-09-19', photo: 'a1' }),
  ])

  expect(modeller).toMatchObject([
    {
      model: 'iPhone 17',
      foto: 'a1',
      yurtDisi: true,
      cikis: '2025-09-19',
      satirlar: [{ catalogId: 'id-256' }, { catalogId: 'id-512' }, { catalogId: 'id-1024' }],
    },
    { model: 'Phone 3', foto: null, yurtDisi: false, cikis: null },
  ])
})

it('puts the newest models first, and before them those without a date', () => {
  const sirali = ['Yeni', 'iPhone 17', 'iPhone 16', 'Galaxy S25', 'Galaxy S9']
  const cikislar = [null, '2025-09-19', '2024-09-20', '2024-01-01', '2024-01-01']
  const modeller = sirali.map((model, i) => ({ model, cikis: cikislar[i] ?? null }))
  expect(sifirYeniOnce(modeller.toReversed())).toEqual(modeller)
})

it('lists the makers that have models, in the order of the maker list', () => {
  const modeller = ['Çiçek', 'Apple', 'Cep', 'Samsung', 'Apple'].map((brand) => ({ brand }))
  const marka = (name: string, sort: number | null) => ({ name, sort, logo: null })
  const markalar = [marka('Apple', 2), marka('Samsung', 1), marka('Cep', null), marka('Oppo', 0)]
  expect(sifirMarkalari(modeller, markalar)).toEqual([
    { brand: 'Samsung', modelSayisi: 1 },
    { brand: 'Apple', modelSayisi: 2 },
    { brand: 'Cep', modelSayisi: 1 },
    { brand: 'Çiçek', modelSayisi: 1 },
  ])
})
