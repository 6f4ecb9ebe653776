import { expect, it } from 'vitest'
import { type AileSatiri, aileOnerisi } from './aile'

const satir = (
  model: string,
  family: string | null,
  { brand = 'Alfa', source = 'feed' } = {},
): AileSatiri => ({ brand, model, family, source })

const katalog = [
  satir('S23 Ultra 5G', 'ultra'),
  satir('S23 Ultra', 'elle_ultra', { source: 'manual' }),
  satir('S25', 's25'),
  satir('S21', 's21'),
  satir('S24', null),
  satir('S24', 'baska', { brand: 'Beta' }),
  satir('Not 9', 'not9'),
  satir('X2 Fold', 'fold'),
  satir('X2', 'x2'),
  satir('Z5 Pro', 'elle_pro', { source: 'manual' }),
  satir('Z5 Mini', 'mini'),
]

it.each([
  // A variant of its own, then the plain model, then any other; by hand wins among equals.
  ['s23 ULTRA LTE', 'elle_ultra', 'model', 'Aynı model: Alfa S23 Ultra'],
  ['X2 Lite', 'x2', 'seri', 'Aynı seri: Alfa X2'],
  ['Z5', 'elle_pro', 'seri', 'Aynı seri: Alfa Z5 Pro'],
  // As near as the S25, and the older one.
  ['S24', 's25', 'nesil', 'Yakın nesil: Alfa S25'],
  ['S22 Ultra', 'elle_ultra', 'nesil', 'Yakın nesil: Alfa S23 Ultra'],
  // "Note" and "Not" are different lines, and "a2b3" names no generation.
  ['Note 9', 'genel', 'kural', 'alfa marka kuralı'],
  ['a2b3', 'genel', 'kural', 'alfa marka kuralı'],
  ['Pro', 'genel', 'kural', 'alfa marka kuralı'],
])('%s falls in value like %s', (model, family, tur, neden) => {
  expect(aileOnerisi('alfa', model, katalog, 'genel')).toMatchObject({ family, tur, neden })
})

it('takes the older of two generations as near, and has none without any hint', () => {
  expect(aileOnerisi('Alfa', 'S23', [satir('S25', 's25'), satir('S21', 's21')], null)).toEqual({
    family: 's21',
    tur: 'nesil',
    neden: 'Yakın nesil: Alfa S21',
    ornek: 'Alfa S21',
  })
  expect(aileOnerisi('Gama', 'S24', katalog, null)).toBeNull()
})
