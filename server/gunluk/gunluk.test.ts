import { expect, it, vi } from 'vitest'
import { isiYap, vaktiGeleniYap } from '../isler'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { sunucuDene } from '../sinama'

function dukkan() {
  const sunucu = sunucuDene('2026-03-17T05:30:00Z')
  const { db, simdi, kisi, isletme } = sunucu
  const sahip = kisi('+905321112233')
  const calisan = kisi('+905334445566')
  const shopId = isletme({ sahipId: sahip.id, moduller: ['stock', 'daily'] })
  uyeEkle(db, { shopId, userId: calisan.id, role: 'staff', canReport: false }, simdi())
  kasaDoldur(db, { shopId, sahipId: sahip.id, aySayisi: 1 }, simdi())
  const gelenler = ({ id }: typeof sahip) =>
    db
      .hepsi<{ body: string }>(
        `SELECT body FROM notifications JOIN notification_recipients ON notificationId = id
         WHERE kind = 'daily.today' AND userId = ?`,
        id,
      )
      .map(({ body }) => body)
  return { ...sunucu, shopId, sahip, calisan, gelenler }
}

it('tells each member only of the due work that is theirs to see', async () => {
  const { shopId, sahip, calisan } = dukkan()

  const bugun = async ({ iste }: typeof sahip) =>
    (await iste('GET', `/shops/${shopId}/daily/today`)).govde
  expect(await bugun(sahip)).toEqual({
    recurring: { late: 0, lateTry: '0.00', today: 1, todayTry: '3450.00' },
  })
  expect(await bugun(calisan)).toEqual({})
})

it('reminds in the morning, once a day, and nobody who has nothing to do', () => {
  const { db, simdi, ilerlet, sahip, calisan, gelenler } = dukkan()
  isiYap(db, 'daily.today', simdi())
  expect(gelenler(sahip)).toEqual(['1 sabit giderin günü bugün (3.450 ₺).'])
  expect(gelenler(calisan)).toEqual([])

  const ariza = vi.fn()
  for (const dakika of [10, 20, 1, 60, 22 * 60]) {
    ilerlet(dakika * 60_000)
    vaktiGeleniYap(db, simdi(), ariza)
  }
  // At 9:01 in Istanbul; 9:00 of the next day hasn't come yet.
  expect(gelenler(sahip)).toHaveLength(2)
  expect(ariza).not.toHaveBeenCalled()
})
