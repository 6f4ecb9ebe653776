import { expect, it } from 'vitest'
import { donusluHedef, donusRotaAdi } from './donus'
import type { EkranYolu } from './rotalar'

it.each<[string, EkranYolu, string | undefined]>([
  ['/belgeler', '/kasa', 'belgeler'],
  ['/kontrol', '/telefonlar/model', 'kontrol'],
  // A tab's first screen is left through the bar, not by going back.
  ['/', '/belgeler', undefined],
  ['/kasa', '/kasa/yeni', undefined],
  ['/kontrol', '/kasa', undefined],
  ['/hesap', '/kasa', undefined],
])('from %s to %s going back returns to the tab %s', (nereden, nereye, don) => {
  const hedef = donusluHedef(nereden, { pathname: nereye, params: { id: '1' } })
  expect(hedef).toEqual({ pathname: nereye, params: { id: '1', ...(don && { don }) } })
})

it.each([
  ['ana', '/belgeler/alim', '(ana)'],
  ['belgeler', '/kasa', 'belgeler'],
  ['ana', '/kasa', undefined],
  ['kontrol', '/kasa', undefined],
  [['ana', 'imei'], '/belgeler/alim', undefined],
  ['ana', '/hesap', undefined],
])('don %j on %s names the route %s', (don, yol, ad) => {
  expect(donusRotaAdi(don, yol)).toBe(ad)
})
