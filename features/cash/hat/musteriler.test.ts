import { expect, it } from 'vitest'
import type { HatSatisKaydi } from '@/domain'
import { type AcilanHatSatisi, musterileriAc } from './musteriler'

const satis = (id: string, enc: string | null) => ({ id, enc }) as HatSatisKaydi
const musteri = (ad: string) => ({ numara: null, ad, not: null })
const adlar = (satislar: readonly AcilanHatSatisi[]) =>
  satislar.map(({ ic }) => (ic ? ic.ad : ic)) as unknown[]

it('shows a month before its customers, and opens nobody twice', async () => {
  const gorulenler: unknown[] = []
  const acilanlar: string[] = []
  const oku = (kayitlar: HatSatisKaydi[], onceki?: readonly AcilanHatSatisi[]) =>
    musterileriAc(kayitlar, {
      onceki,
      goster: (satislar) => gorulenler.push(adlar(satislar)),
      ac: async (satislar, ilkler) => {
        acilanlar.push(satislar.map(({ id }) => id).join(''))
        const acilan = satislar.map((s) => ({ ...s, ic: s.enc === 'x' ? null : musteri(s.id) }))
        ilkler(acilan.slice(0, 1))
        return acilan
      },
    })

  const ilk = await oku([satis('a', '1'), satis('b', null), satis('c', 'x'), satis('d', '2')])
  expect(gorulenler).toEqual([
    [undefined, null, undefined, undefined],
    ['a', null, undefined, undefined],
  ])
  expect(adlar(ilk)).toEqual(['a', null, null, 'd'])

  // One was sold since, one sealed anew, and the key of one is still missing.
  gorulenler.length = 0
  const yeni = [satis('e', '3'), satis('a', '1'), satis('c', 'x'), satis('d', '4')]
  expect(adlar(await oku(yeni, ilk))).toEqual(['e', 'a', null, 'd'])
  expect(gorulenler[0]).toEqual([undefined, 'a', null, undefined])
  expect(acilanlar).toEqual(['acd', 'ecd'])
})
