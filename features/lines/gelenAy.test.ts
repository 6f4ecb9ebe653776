import { afterEach, expect, it, vi } from 'vitest'
import type { HatAyi } from '@/domain'
import { gelenAy, gelirkenGoster } from './gelenAy'

const summary = {
  qty: 3,
  clawbacks: [{ id: 'x' }, { id: 'y' }],
  byOperator: [],
  byKind: [{ name: 'Ek },{ paket' }],
}
const sales = [{ id: 'a', cancelReason: 'yanlış },{ tür' }, { id: 'b' }, { id: 'c' }]
const ay = { summary, sales } as unknown as HatAyi
const json = JSON.stringify(ay)

afterEach(() => void vi.useRealTimers())

it('reads whole sales only, wherever the reply breaks off', () => {
  const gelenler = Array.from(json, (_, son) => gelenAy(json.slice(0, son)))
  expect(gelenler.at(-1)).toEqual({ summary, sales: sales.slice(0, 2) })
  for (const gelen of gelenler) {
    if (gelen) expect(gelen).toEqual({ summary, sales: sales.slice(0, gelen.sales.length) })
  }
  expect(gelenAy(JSON.stringify({ sales, summary }))).toBeUndefined()
})

it('shows a month once, and only when the rest takes its time', () => {
  vi.useFakeTimers()
  const goster = vi.fn()
  const gelen = gelirkenGoster(goster)
  gelen(json.slice(0, -5))
  expect(goster).not.toHaveBeenCalled()
  vi.advanceTimersByTime(300)
  gelen(json.slice(0, 20))
  gelen(json.slice(0, -5))
  gelen(json)
  expect(goster.mock.calls.map(([gosterilen]) => gosterilen.sales.length)).toEqual([2])
})
