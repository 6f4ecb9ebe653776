import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { HatSatisKaydi } from '@/domain'
import { type AcilanHatSatisi, musterileriAc } from './musteriler'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const satis = (id: string, enc: string | null) => ({ id, enc }) as HatSatisKaydi
/** Opens all but one whose key is missing. */
const acilan = (s: HatSatisKaydi): AcilanHatSatisi => ({
  ...s,
  ic: s.enc === 'x' ? null : { numara: null, ad: s.id, not: null },
})
const adlar = (satislar: readonly AcilanHatSatisi[]) =>
  satislar.map(({ ic }) => (ic ? ic.ad : ic)) as unknown[]

it('shows a long month with its first customers, and opens nobody twice', async () => {
  const gorulenler: unknown[] = []
  const acilanlar: string[] = []
  const oku = (kayitlar: HatSatisKaydi[], onceki?: readonly AcilanHatSatisi[]) =>
    musterileriAc(kayitlar, {
      onceki,
      goster: (satislar) => gorulenler.push(adlar(satislar)),
      ac: async (satislar, ilkler) => {
        acilanlar.push(satislar.map(({ id }) => id).join(''))
        ilkler(satislar.slice(0, 1).map(acilan))
        return satislar.map(acilan)
      },
    })

  const ilk = await oku([satis('a', '1'), satis('b', null), satis('c', 'x'), satis('d', '2')])
  expect(adlar(ilk)).toEqual(['a', null, null, 'd'])
  // One was sold since, and one sealed anew.
  const yeni = [satis('e', '3'), satis('a', '1'), satis('c', 'x'), satis('d', '4')]
  expect(adlar(await oku(yeni, ilk))).toEqual(['e', 'a', null, 'd'])
  expect(acilanlar).toEqual(['acd', 'ecd'])
  expect(gorulenler).toEqual([
    ['a', null, undefined, undefined],
    ['e', 'a', null, undefined],
  ])
})

it.each([
  ['take long', async () => new Promise<never>(() => {})],
  ["can't be had", () => Promise.reject(new Error('ag_hatasi'))],
])('shows a month whose keys %s', async (_, ac) => {
  const goster = vi.fn()
  musterileriAc([satis('a', '1'), satis('b', null)], { ac, goster }).catch(() => {})
  await vi.advanceTimersByTimeAsync(1000)
  expect(goster.mock.calls.map(([satislar]) => adlar(satislar))).toEqual([[undefined, null]])
})
