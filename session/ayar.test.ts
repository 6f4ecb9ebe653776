import { expect, it } from 'vitest'
import { paketMetni, surumMetni } from './ayar'

const olusturma = new Date('2026-03-05T11:07:00Z')

it.each([
  [{ kanal: 'canli', kimlik: null, olusturma }, 'yerleşik'],
  [{ kanal: 'deneme', kimlik: null, olusturma: null }, 'yerleşik · deneme'],
  [{ kanal: null, kimlik: '0f3a9c21-77', olusturma }, '0f3a9c21 · 05.03 14:07'],
])('names the running bundle %j', (paket, beklenen) => {
  expect(paketMetni(paket)).toBe(beklenen)
})

it.each([
  [{ surum: '1.4.0', derleme: '57', paket: 'yerleşik' }, '1.4.0 · derleme 57 (yerleşik)'],
  [{ surum: '0.1.0', derleme: '', paket: '' }, '0.1.0'],
])('writes the version line of %j', (ayar, beklenen) => {
  expect(surumMetni(ayar)).toBe(beklenen)
})
