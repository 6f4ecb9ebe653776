import { expect, it } from 'vitest'
import { ayarEksikleri } from './ayarlar.cjs'

const TAM = {
  apiUrl: 'https://api.ornek.com/api',
  siteAdresi: 'https://ornek.com',
  googleServicesFile: 'package.json',
  androidDerleme: 7,
  iosDerleme: 7,
  guncellemeUrl: 'https://ornek.com/guncelleme',
  guncellemeKanali: 'canli',
  guncellemeSertifikasi: 'package.json',
  kanitAnahtari: '5VXOQr8i0lYxSxJM0zB0H1fLk3nW0fYwq9hJvHcQn0g=',
  haritaUrl: 'https://harita.ornek.com',
}

const eksikler = (degisen: object, platform = 'android') =>
  ayarEksikleri({ ...TAM, ...degisen }, platform).map((cumle: string) => cumle.split(' ')[0])

it.each([
  [{}, []],
  [{ apiUrl: '' }, ['apiUrl']],
  [{ apiUrl: 'http://192.168.1.20:4410/api' }, ['apiUrl']],
  [{ siteAdresi: 'ornek.com' }, ['siteAdresi']],
  [{ googleServicesFile: '' }, ['googleServicesFile']],
  [{ googleServicesFile: 'yok.json' }, ['googleServicesFile']],
  [{ androidDerleme: 0 }, ['androidDerleme']],
  [{ androidDerleme: '7' }, ['androidDerleme']],
  [{ iosDerleme: 0 }, []],
  [{ guncellemeSertifikasi: '' }, ['guncellemeSertifikasi']],
  // Such an app is renewed by the store alone.
  [{ guncellemeUrl: '', guncellemeSertifikasi: '' }, []],
  [{ kanitAnahtari: '' }, []],
  [{ kanitAnahtari: '5VXOQr8i' }, ['kanitAnahtari']],
  [{ haritaUrl: undefined }, ['haritaUrl']],
])('with %j a build for Google Play lacks %j', (degisen, adlar) => {
  expect(eksikler(degisen)).toEqual(adlar)
})

it('asks a build for the App Store only for what iPhones need', () => {
  expect(eksikler({ googleServicesFile: '', androidDerleme: 0 }, 'ios')).toEqual([])
  expect(eksikler({ iosDerleme: 0 }, 'ios')).toEqual(['iosDerleme'])
})
