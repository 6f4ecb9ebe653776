import { expect, it } from 'vitest'
import { DENEME_ADIMLARI, denemeEksik, denemeTaslagi } from './deneme'
import { BUGUN } from './ornekler'

it('asks only for a signature', () => {
  const eksikler = DENEME_ADIMLARI.map((adim) => denemeEksik(adim, denemeTaslagi(), BUGUN))
  expect(eksikler).toEqual([null, null, null, null, 'Müşteri imzalasın.'])
})
