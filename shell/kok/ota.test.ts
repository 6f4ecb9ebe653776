import { expect, it } from 'vitest'
import { arkaPlanSecenegi, otaAsamasi } from './ota'

const sakin = {
  baslangic: false,
  indiriyor: false,
  bekliyor: false,
  gecenMs: 100,
  perdeKalkti: false,
}

it.each([
  ['nothing to do', {}, 'yok'],
  ['a check', { baslangic: true }, 'kontrol'],
  ['a check that takes too long', { baslangic: true, gecenMs: 3000 }, 'yok'],
  ['a download', { baslangic: true, indiriyor: true, gecenMs: 60_000 }, 'iniyor'],
  ['a download behind the app', { indiriyor: true, perdeKalkti: true }, 'yok'],
  ['a new bundle under the curtain', { bekliyor: true }, 'yeniden'],
  ['a new bundle while the app is used', { bekliyor: true, perdeKalkti: true }, 'geriSay'],
])('%s', (_, durum, asama) => {
  expect(otaAsamasi({ ...sakin, ...durum })).toBe(asama)
})

it('lets a download go on behind the app after two minutes', () => {
  expect([119_999, 120_000].map(arkaPlanSecenegi)).toEqual([false, true])
})
