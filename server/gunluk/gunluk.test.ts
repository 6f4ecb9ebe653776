import { expect, it } from 'vitest'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { sunucuDene } from '../sinama'

it('tells each member only of the due work that is theirs to see', async () => {
  const { db, simdi, kisi, isletme } = sunucuDene('2026-03-17T06:00:00Z')
  const sahip = kisi('+905321112233')
  const calisan = kisi('+905334445566')
  const shopId = isletme({ sahipId: sahip.id, moduller: ['stock', 'daily'] })
  uyeEkle(db, { shopId, userId: calisan.id, role: 'staff', canReport: false }, simdi())
  kasaDoldur(db, { shopId, sahipId: sahip.id, aySayisi: 1 }, simdi())

  const bugun = async ({ iste }: typeof sahip) =>
    (await iste('GET', `/shops/${shopId}/daily/today`)).govde
  expect(await bugun(sahip)).toEqual({
    recurring: { late: 0, lateTry: '0.00', today: 1, todayTry: '3450.00' },
  })
  expect(await bugun(calisan)).toEqual({})
})
