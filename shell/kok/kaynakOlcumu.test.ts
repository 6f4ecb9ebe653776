import { beforeEach, expect, it, vi } from 'vitest'
import { hazirla } from '@/crypto'
import { type Istemci, tercih } from '@/session'
import { baglantidanKaynak, kaynakAtlandi, olcumYap } from './kaynakOlcumu'

const gidenler: string[] = []
let agVar = true

async function gonder(yol: string) {
  if (!agVar) throw new Error('no network')
  gidenler.push(yol)
}
const api = {
  acik: (_yontem: string, yol: string) => gonder(yol),
  post: gonder,
} as unknown as Istemci

beforeEach(async () => {
  await hazirla()
  gidenler.length = 0
  agVar = true
  for (const ad of ['kurulumKimligi', 'kaynakGunu', 'kaynakBagi', 'kaynakSecimi'] as const) {
    await tercih.yaz(ad, null)
  }
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T20:59:00Z') })
})

it('reports one opening per Istanbul day and each new user', async () => {
  agVar = false
  await olcumYap(api, null)
  agVar = true
  await olcumYap(api, null)
  await olcumYap(api, 'u1')
  await olcumYap(api, 'u1')
  expect(gidenler).toEqual(['/kaynak/acilis', '/me/kaynak/bagla'])

  vi.setSystemTime(new Date('2026-03-05T21:00:00Z'))
  await olcumYap(api, 'u2')
  expect(gidenler.slice(2)).toEqual(['/kaynak/acilis', '/me/kaynak/bagla'])
})

it('names the source once, after the installation itself', async () => {
  await baglantidanKaynak(api, 'varnocu://bul?k=afis')
  await baglantidanKaynak(api, 'varnocu://bul?k=site')
  expect(gidenler).toEqual(['/kaynak/acilis', '/kaynak/secim'])
})

it('reports no source after the question was passed over', async () => {
  await kaynakAtlandi()
  await baglantidanKaynak(api, 'varnocu://bul?k=afis')
  expect(gidenler).toEqual([])
})
