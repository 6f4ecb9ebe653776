import { expect, it } from 'vitest'
import { hafizaGrupla } from '../katalog'
import { okutModelSec } from './okutModelSec'

const gruplar = (...adlar: [marka: string, model: string][]) =>
  hafizaGrupla(adlar.map(([brand, model]) => ({ brand, model, storageGb: 128 })))

const IPHONE: [string, string][] = [
  ['Apple', 'iPhone 13 Pro'],
  ['Apple', 'iPhone 13'],
]

it.each<[string | null, string | null, [string, string][], string | null]>([
  ['Apple', 'iPhone 13', IPHONE, 'iPhone 13'],
  ['APPLE', 'iPhone-13', IPHONE, 'iPhone 13'],
  [null, 'Apple iPhone 13', IPHONE, 'iPhone 13'],
  ['Apple', null, IPHONE, null],
  ['Apple', 'iPhone 14', IPHONE, null],
  ['Apple', 'iPhone 14', [['Apple', 'iPhone 13']], 'iPhone 13'],
  // Two that read alike.
  [
    'Xiaomi',
    'Note 12',
    [
      ['Xiaomi', 'Note 12'],
      ['Infinix', 'Note 12'],
    ],
    null,
  ],
  ['Apple', 'iPhone 13', [], null],
])('%s %s among %j is %s', (marka, model, adlar, beklenen) => {
  expect(okutModelSec(gruplar(...adlar), marka, model)?.model ?? null).toBe(beklenen)
})
