import { afterEach, expect, it, vi } from 'vitest'
import {
  appStoreBaglantisi,
  baglantiKaynagi,
  davetBaglantisi,
  davetKodu,
  playBaglantisi,
  referrerKaynagi,
} from './kaynak'

it.each([
  [' abc-2 34 ', 'ABC234'],
  ['ABL234', 'ABL234'],
  ['ABI234', null],
  ['ABC2345', null],
  ['', null],
])('reads the invite code %j as %j', (yazilan, beklenen) => {
  expect(davetKodu(yazilan)).toBe(beklenen)
})

it.each([
  ['https://varnocu.example/indir/?k=afis&d=abc-234', 'afis', 'ABC234'],
  ['varnocu://bul?d=ABC234', 'varnocu', 'ABC234'],
  ['varnocu://bul?k=gazete&d=ABC234', 'varnocu', 'ABC234'],
  ['varnocu://bul?k=gazete&d=I', null, null],
  ['/indir?k=afis', null, null],
  [null, null, null],
])('finds the source in the link %j', (adres, kaynak, kod) => {
  expect(baglantiKaynagi(adres)).toEqual(kaynak && { kaynak, davetKodu: kod })
})

it.each([
  ['utm_source=instagram', 'instagram'],
  // A name that is present decides, even when it is empty.
  ['k=&utm_source=instagram', null],
  ['utm_source=google-play&utm_medium=organic', null],
])('finds the source in the referrer %j', (referrer, kaynak) => {
  expect(referrerKaynagi(referrer)?.kaynak ?? null).toBe(kaynak)
})

it('carries the source and a valid code into the links', () => {
  expect(davetBaglantisi('ABC234', 'https://x.tr', 'afis')).toBe(
    'https://x.tr/indir/?k=afis&d=ABC234',
  )
  const play = new URL(playBaglantisi('fis', 'abc 234', 'a.b'))
  expect(play.searchParams.get('id')).toBe('a.b')
  expect(referrerKaynagi(play.searchParams.get('referrer'))).toEqual({
    kaynak: 'fis',
    davetKodu: 'ABC234',
  })
  expect(playBaglantisi(null, 'hata', 'a.b')).not.toContain('referrer')
  expect(appStoreBaglantisi('1', 'p', 'k'.repeat(38), 'ABC234')).toContain(
    `?pt=p&ct=${'k'.repeat(38)}-A&mt=8`,
  )
  expect(appStoreBaglantisi('1', null, 'yaz')).toBe('https://apps.apple.com/tr/app/id1')
})

afterEach(() => vi.unstubAllEnvs())

it.each([
  ['https://telefoncu.tr/', 'https://telefoncu.tr'],
  ['telefoncu.tr', 'https://telefoncu.tr'],
  ['', 'https://varnocu.example'],
])('prints the address that the build names as %j', async (ayar, adres) => {
  vi.stubEnv('EXPO_PUBLIC_SITE_ADRESI', ayar)
  vi.resetModules()
  expect((await import('./kaynak')).SITE_ADRESI).toBe(adres)
})
