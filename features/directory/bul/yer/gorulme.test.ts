import { expect, it, vi } from 'vitest'
import { gorulmeKuyrugu } from './gorulme'

it('reports every place once, at most 50 at a time', () => {
  vi.useFakeTimers()
  const gonderilenler: number[] = []
  const ekle = gorulmeKuyrugu((idler) => gonderilenler.push(idler.length))
  const goster = (adet: number) => {
    for (let i = 0; i < adet; i++) ekle(`yer-${i}`)
  }
  goster(120)
  vi.advanceTimersByTime(1000)
  goster(120)
  expect(gonderilenler).toEqual([])
  vi.advanceTimersByTime(500)
  expect(gonderilenler).toEqual([50, 50, 20])
  goster(121)
  vi.advanceTimersByTime(1500)
  expect(gonderilenler).toEqual([50, 50, 20, 1])
  vi.useRealTimers()
})
