import { expect, it } from 'vitest'
import { baglantiYolu } from './baglantiYolu'

it.each([
  ['varnocu://oauth', true],
  ['varnocu://oauth?kod=abc', true],
  ['/oauth?hata=iptal', true],
  ['/oauth/geri', false],
  ['varnocu://oauthx', false],
  ['/servis?x=/oauth', false],
])('the sign-in of a provider ends with %s: %s', (path, giris) => {
  expect(baglantiYolu({ path })).toBe(giris ? null : path)
})
