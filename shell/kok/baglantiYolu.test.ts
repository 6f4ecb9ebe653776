import { expect, it } from 'vitest'
import { taklitEt } from '@/platform/taklit.web'
import { baglantiYolu } from './baglantiYolu'

it.each([
  ['varnocu://oauth', true],
  ['varnocu://oauth?kod=abc', true],
  ['/oauth?hata=iptal', true],
  ['/oauth/geri', false],
  ['varnocu://oauthx', false],
  ['/servis?x=/oauth', false],
])('the sign-in of a provider ends with %s: %s', (path, giris) => {
  expect(baglantiYolu({ path, initial: false })).toBe(giris ? null : path)
})

it('begins with the link that the phone holds, whatever Android names', () => {
  const acilis = { path: 'varnocu://servis/ESKI', initial: true }
  expect(baglantiYolu(acilis)).toBe('/')
  taklitEt({ ilkBaglanti: 'varnocu://servis/YENI' })
  expect(baglantiYolu(acilis)).toBe('varnocu://servis/YENI')
})
