import { expect, it } from 'vitest'
import type { IkinciElSatiri } from '@/domain'
import { ikinciElFiyatlari } from './dizinler'

const satir = (model: string, storageGb: number, releaseDate: string | null): IkinciElSatiri => ({
  catalogId: `${model} ${storageGb}`,
  brand: 'Apple',
  model,
  storageGb,
  medianTry: '20000.00',
  minTry: '19000.00',
  maxTry: '21000.00',
  nObs: 9,
  nShops: 4,
  lastAt: '2026-03-01T09:00:00Z',
  releaseDate,
})

it('lists used phones newest first, and knows the smallest storage of each', () => {
  const sirali = [
    satir('iPhone 17', 256, '2025-09-19'),
    satir('iPhone 17', 512, '2025-09-19'),
    satir('iPhone 13', 128, '2021-09-24'),
    satir('Eski', 64, null),
  ]
  const { items, modelle } = ikinciElFiyatlari({ items: [...sirali].reverse(), rate: null })
  expect(items).toEqual(sirali)
  expect(modelle.get('Apple|iPhone 17')?.satirlar[0]).toBe(sirali[0])
})
