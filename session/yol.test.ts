import { expect, it } from 'vitest'
import { yol } from './yol'

it.each([
  [yol`/shops/${'a/b?c#d'}/kasa`, '/shops/a%2Fb%3Fc%23d/kasa'],
  [
    yol`/catalog?q=${'..'}&brand=${'a&b=ç'}&limit=${30}`,
    '/catalog?q=..&brand=a%26b%3D%C3%A7&limit=30',
  ],
])('encodes values: %s', (adres, beklenen) => {
  expect(adres).toBe(beklenen)
})

it.each(['..', '.', ''])('refuses %j, which would lead to another path', (id) => {
  expect(() => yol`/shops/${id}/kasa`).toThrow()
  expect(() => yol`/shops/${id}`).toThrow()
})
