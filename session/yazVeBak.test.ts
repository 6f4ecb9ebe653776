import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ApiHatasi } from './apiHatasi'
import { birKez, israrla, yazVeBak } from './yazVeBak'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const cevapYok = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ariza = new ApiHatasi(500, 'sunucu_hatasi', 'Beklenmeyen bir hata oluştu.')
const ret = new ApiHatasi(400, 'kod_gecersiz', 'Bu kod artık geçerli değil.')
const olmaz = (hata: unknown) => () => Promise.reject(hata)

it.each<[string, () => Promise<string>, (() => Promise<string | undefined>)[], string]>([
  ['the answer', async () => 'yeni', [], 'yeni'],
  ['what holds when the answer got lost', olmaz(cevapYok), [async () => 'olan'], 'olan'],
  ['what holds after a refusal', olmaz(ret), [async () => 'olan'], 'olan'],
  ['what a second look finds', olmaz(cevapYok), [olmaz(cevapYok), async () => 'olan'], 'olan'],
  ['the failure when nothing has changed', olmaz(ret), [async () => undefined], ret.message],
  ['the failure when nobody can look', olmaz(cevapYok), [olmaz(ret)], cevapYok.message],
  [
    'the failure when a look hangs',
    olmaz(cevapYok),
    [() => new Promise(() => {})],
    cevapYok.message,
  ],
])('gives %s', async (_, yaz, bakislar, beklenen) => {
  const bak = vi.fn(olmaz(new Error('one look too many')))
  for (const bakis of bakislar) bak.mockImplementationOnce(bakis as typeof bak)
  const sonuc = yazVeBak(yaz, bak).catch(({ message }) => message)
  await vi.runAllTimersAsync()
  expect(await sonuc).toBe(beklenen)
  expect(bak).toHaveBeenCalledTimes(bakislar.length)
})

it('tells why the server refused what had to be sent twice', async () => {
  const iste = vi.fn(olmaz(ret)).mockImplementationOnce(olmaz(cevapYok))
  const sonuc = israrla(iste).catch((hata) => hata)
  await vi.runAllTimersAsync()
  expect(await sonuc).toBe(ret)
})

it.each([
  ['nothing that got through', [cevapYok], 'olan', 1],
  ['what never arrived', [cevapYok], undefined, 2],
  ['what the server failed over', [ariza], undefined, 2],
  ['nothing that was refused', [ret], undefined, 1],
])('does once more %s', async (_, hatalar, olan, kez) => {
  const yaz = vi.fn(async () => 'yeni')
  for (const hata of hatalar) yaz.mockImplementationOnce(olmaz(hata))
  const sonuc = birKez(yaz, async () => olan).catch(({ message }) => message)
  await vi.runAllTimersAsync()
  expect(await sonuc).toBe(olan ?? (kez > 1 ? 'yeni' : ret.message))
  expect(yaz).toHaveBeenCalledTimes(kez)
})
