import { expect, it } from 'vitest'
import { madKeep, shopWeights, weightedQuantile } from './dagilim'

it.each([
  [
    [100, 100, 100, 500],
    [true, true, true, true],
  ],
  [
    [100, 101, 102, 103, 200],
    [true, true, true, true, false],
  ],
  // The last one lies just three deviations off, which binary fractions would overstate.
  [
    [99.8, 99.9, 100, 100.1, 100.3],
    [true, true, true, true, true],
  ],
  [[], []],
])('keeps of %j: %j', (degerler, kalir) => {
  expect(madKeep(degerler)).toEqual(kalir)
})

it.each([
  ['AAAAAAAAAABC', 0.4, { A: 0.04, B: 0.3, C: 0.3 }],
  ['AAAB', 0.3, { A: 0.5 / 3, B: 0.5 }],
  // What A leaves would lift B above the cap as well.
  ['AAAAAABBBCD', 0.3, { A: 0.05, B: 0.1, C: 0.2, D: 0.2 }],
])('weighs the trades of %s under a cap of %d', (satirlar, tavan, beklenen) => {
  const dukkanlar = [...satirlar]
  const agirliklar = shopWeights(dukkanlar, tavan)
  for (const [dukkan, agirlik] of Object.entries(beklenen)) {
    expect(agirliklar[dukkanlar.indexOf(dukkan)]).toBeCloseTo(agirlik, 12)
  }
})

it('reaches the quartile with the fifth of twenty equal trades', () => {
  // Twenty times a twentieth adds up to a little more than 1.
  const agirliklar = shopWeights([...'ABCDEABCDEABCDEABCDE'], 0.4)
  const degerler = agirliklar.map((_, sira) => 20 - sira)
  expect(degerler[weightedQuantile(degerler, agirliklar, 0.25)]).toBe(5)
})
