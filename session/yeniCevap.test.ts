import { QueryCache, type QueryCacheNotifyEvent, QueryClient } from '@tanstack/react-query'
import { afterEach, expect, it, vi } from 'vitest'
import { cevapYeni, okumayiIzle, yazidanSonraOkundu, yazildi } from './yeniCevap'

class IzlenenOnbellek extends QueryCache {
  override notify(olay: QueryCacheNotifyEvent) {
    okumayiIzle(olay)
    super.notify(olay)
  }
}

const queryKey = ['shop', 'a', 'kasa']
const yeniMi = (onbellek: QueryClient) => {
  const sorgu = onbellek.getQueryCache().find({ queryKey })
  return sorgu !== undefined && cevapYeni(sorgu, 5000)
}

afterEach(() => vi.useRealTimers())

it.each<[string, (onbellek: QueryClient) => unknown, boolean]>([
  ['as it came', () => {}, true],
  ['once something was written', () => yazildi(), false],
  ['once it is known to be old', (o) => o.invalidateQueries({ queryKey }), false],
  ['after a while', () => vi.advanceTimersByTime(5000), false],
  ['before the phone’s clock was put back', () => vi.setSystemTime(0), false],
  [
    'changed by hand after a write',
    (o) => {
      yazildi()
      o.setQueryData(queryKey, 2)
    },
    false,
  ],
])('an answer %s: new %j', async (_, olan, beklenen) => {
  vi.useFakeTimers()
  const onbellek = new QueryClient({ queryCache: new IzlenenOnbellek() })
  await onbellek.fetchQuery({ queryKey, queryFn: () => 1 })
  olan(onbellek)
  expect(yeniMi(onbellek)).toBe(beklenen)
})

it('an answer that was asked for before a write doesn’t know of it', async () => {
  const onbellek = new QueryClient({ queryCache: new IzlenenOnbellek() })
  const cevap = Promise.withResolvers<number>()
  const okuma = onbellek.fetchQuery({ queryKey, queryFn: () => cevap.promise })
  yazildi()
  cevap.resolve(1)
  await okuma
  expect(yeniMi(onbellek)).toBe(false)
  await onbellek.fetchQuery({ queryKey, queryFn: () => 2 })
  expect(yeniMi(onbellek)).toBe(true)
})

it('who steps back after a write asks once more only for what it hasn’t had read again', async () => {
  const onbellek = new QueryClient({ queryCache: new IzlenenOnbellek() })
  const oku = () => onbellek.fetchQuery({ queryKey, queryFn: () => 1 })
  const okundu = () => onbellek.getQueryCache().getAll().some(yazidanSonraOkundu)
  await oku()
  expect(okundu()).toBe(false)
  yazildi()
  await onbellek.invalidateQueries({ queryKey })
  await oku()
  expect(okundu()).toBe(true)
  yazildi()
  expect(okundu()).toBe(false)
})
