import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ApiHatasi } from './apiHatasi'
import { birKez } from './birKez'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

type Isaret = ApiHatasi['tekrar']
type Is = (isaret: Isaret) => Promise<string | undefined>

const olmaz =
  (durum: number, message: string): Is =>
  (tekrar) =>
    Promise.reject(Object.assign(new ApiHatasi(durum, 'kod', message), { tekrar }))
const cevapYok = olmaz(0, 'cevap yok')
const ariza = olmaz(500, 'cevap yok')
const ret = olmaz(409, 'ret')
const asili: Is = () => new Promise(() => {})
const olur: Is = async () => 'yeni'
const bulur: Is = async () => 'olan'
const bulmaz: Is = async () => undefined

const HERHANGI: Isaret[] = [undefined, 'ayni', 'ret', 'ikinci']

/** What is asked and what is looked for, one after the other; null where nobody can look. */
it.each<[string, Isaret[], yap: Is[], bak: Is[] | null, string]>([
  ['the answer', HERHANGI, [olur], [], 'yeni'],
  ['what holds when the answer got lost', HERHANGI, [cevapYok], [bulur], 'olan'],
  ['what holds after a refusal', HERHANGI, [ret], [bulur], 'olan'],
  ['what a second look finds', HERHANGI, [cevapYok], [cevapYok, bulur], 'olan'],
  ['the refusal when nothing has changed', HERHANGI, [ret], [bulmaz], 'ret'],
  ['the failure when the look is refused', HERHANGI, [cevapYok], [ret], 'cevap yok'],
  ['the failure when a look hangs', HERHANGI, [cevapYok], [asili], 'cevap yok'],

  ['what harmless repeats bring', [undefined, 'ayni'], [cevapYok, ariza, olur], null, 'yeni'],
  ['no repeat that only a look could judge', ['ret', 'ikinci'], [cevapYok], null, 'cevap yok'],
  ['why a repeat was refused', [undefined, 'ayni'], [cevapYok, ret], null, 'ret'],
  ['a repeat of what never arrived', ['ayni', 'ret'], [ariza, olur], [bulmaz], 'yeni'],
  ['never a second record', ['ikinci'], [cevapYok], [bulmaz], 'cevap yok'],
  [
    'the slow first one that has a repeat refused',
    ['ret'],
    [cevapYok, ret],
    [bulmaz, bulur],
    'olan',
  ],
  [
    'what the last repeat has done without an answer',
    ['ret'],
    [cevapYok, cevapYok, cevapYok],
    [bulmaz, bulmaz, bulur],
    'olan',
  ],
])('gives %s', async (_, isaretler, yaplar, bakislar, beklenen) => {
  for (const isaret of isaretler) {
    const sirayla = (isler: Is[]) => {
      const is = vi.fn(() => olmaz(400, 'one too many')(isaret))
      for (const biri of isler) is.mockImplementationOnce(() => biri(isaret))
      return is
    }
    const yap = sirayla(yaplar)
    const bak = sirayla(bakislar ?? [])
    const sonuc = birKez(yap, bakislar ? bak : undefined).catch(({ message }) => message)
    await vi.runAllTimersAsync()
    expect([isaret, await sonuc]).toEqual([isaret, beklenen])
    expect(yap).toHaveBeenCalledTimes(yaplar.length)
    expect(bak).toHaveBeenCalledTimes(bakislar?.length ?? 0)
  }
})

it('gives a repeat the time that its size needs', async () => {
  const sonuclar = [0, 60_000].map((tasimaMs) => {
    const hata = Object.assign(new ApiHatasi(0, 'ag_hatasi', 'cevap yok'), { tasimaMs })
    const gonder = vi.fn(() => new Promise((bitti) => setTimeout(bitti, 30_000, 'kimlik')))
    return birKez(gonder.mockRejectedValueOnce(hata)).catch(({ message }) => message)
  })
  await vi.runAllTimersAsync()
  expect(await Promise.all(sonuclar)).toEqual(['cevap yok', 'kimlik'])
})

it('does nothing again that a part of it has given up', async () => {
  const yap = vi.fn(() => cevapYok('ikinci'))
  const butun = vi.fn(() => birKez(yap, async () => undefined))
  const sonuc = birKez(butun).catch(({ message }) => message)
  await vi.runAllTimersAsync()
  expect(await sonuc).toBe('cevap yok')
  expect(butun).toHaveBeenCalledOnce()
})
