import { expect, it } from 'vitest'
import { sifirGrupla } from './sifirGrupla'

it('keeps the order in which makers, models and storages first occur', () => {
  const satir = (brand: string, model: string, storageGb: number) => ({
    ...{ brand, model, storageGb, releaseDate: null },
    ...{ offers: [], official: null, colors: [] },
  })
  const s25 = satir('Samsung', 'S25', 512)
  const iphone = satir('Apple', 'iPhone 17', 256)
  const a56 = satir('Samsung', 'A56', 128)
  const s25Kucuk = satir('Samsung', 'S25', 256)
  expect(sifirGrupla([s25, iphone, a56, s25Kucuk])).toEqual([
    {
      brand: 'Samsung',
      models: [
        { model: 'S25', rows: [s25, s25Kucuk] },
        { model: 'A56', rows: [a56] },
      ],
    },
    { brand: 'Apple', models: [{ model: 'iPhone 17', rows: [iphone] }] },
  ])
})
