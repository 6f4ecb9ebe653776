import { expect, it } from 'vitest'
import { secilenTelefon } from './secilenTelefon'

const satirlar = [128, 256, 512].map((storageGb) => ({
  catalogId: `${storageGb}`,
  brand: 'Apple',
  model: 'iPhone 16',
  storageGb,
  releaseDate: null,
  photo: null,
  abroad: false,
}))

it.each([
  ['the asked storage', 512, [256], 512],
  ['the smallest on sale when none is asked for', Number.NaN, [512, 256], 256],
  ['the smallest on sale when there is no such storage', 64, [256], 256],
  ['the smallest while nothing is on sale', Number.NaN, [], 128],
])('opens a model in %s', (_, gb, satilan, secilen) => {
  const satilanlar = satilan.map((storageGb) => ({ storageGb }))
  expect(secilenTelefon(satirlar, gb, satilanlar)?.storageGb).toBe(secilen)
})
