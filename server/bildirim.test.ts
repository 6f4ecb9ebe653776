import { expect, it } from 'vitest'
import { bildir } from './bildirim'
import { uyeEkle } from './isletme'
import { sunucuDene } from './sinama'

it('pages through an inbox whose news came in the same moment, and reads per member', async () => {
  const { db, simdi, kisi, isletme } = sunucuDene()
  const sahip = kisi('+905321112233')
  const calisan = kisi('+905334445566')
  const shop = isletme({ sahipId: sahip.id, onayli: false })
  uyeEkle(db, { shopId: shop, userId: calisan.id, role: 'staff', canReport: false }, simdi())
  for (const report_id of ['r-1', 'r-2', 'r-3']) {
    bildir(db, { shop, kind: 'report.seen', veri: { report_id, imei_last4: '1234' } }, simdi())
  }
  const yalnizSahibe = ({ rol }: { rol: string }) => rol === 'owner'
  bildir(db, { shop, kind: 'device.pending', kime: yalnizSahibe }, simdi())

  const gelen = async (iste: typeof sahip.iste, sorgu = '') =>
    (await iste('GET', `/shops/${shop}/notifications?${sorgu}`)).govde
  const ilk = await gelen(sahip.iste, 'limit=2')
  expect(ilk.unread).toBe(4)
  // The same instant, written with another offset.
  const son = ilk.notifications[1].createdAt.replace('Z', '%2B00:00')
  const { notifications } = await gelen(sahip.iste, `limit=5&before=${son}`)
  expect(notifications.map(({ payload }: { payload: object }) => payload)).toEqual([
    { report_id: 'r-2' },
    { report_id: 'r-1' },
  ])

  const oku = (govde: object) => sahip.iste('POST', `/shops/${shop}/notifications/read`, govde)
  await oku({ ids: [notifications[0].id, crypto.randomUUID()] })
  expect(await gelen(sahip.iste, 'unread=1&limit=1')).toMatchObject({
    notifications: [{ kind: 'device.pending', readAt: null }],
    unread: 3,
  })
  await oku({ all: true })
  expect(await gelen(sahip.iste, 'unread=1')).toEqual({ notifications: [], unread: 0 })
  expect((await gelen(calisan.iste)).unread).toBe(3)
})
