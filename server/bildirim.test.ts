import { expect, it } from 'vitest'
import { bildir, hesabaBildir } from './bildirim'
import { gidenler } from './giden'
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

it('pushes to the phone of whoever signed in on it last', async () => {
  const { db, simdi, kisi, isletme } = sunucuDene()
  const onceki = kisi('+905334445566')
  const sahip = kisi('+905321112233')
  const shop = isletme({ sahipId: sahip.id, onayli: false })
  const token = 'telefon-jetonu'
  await onceki.iste('PUT', '/me/push-token', { token, platform: 'android' })
  await sahip.iste('PUT', '/me/push-token', { token, platform: 'android' })
  // It is no longer theirs to take back.
  await onceki.iste('POST', '/me/push-token/remove', { token })

  const ticket_id = 't-1'
  bildir(db, { shop, kind: 'service.approval', veri: { ticket_id, price: '100.00' } }, simdi())
  hesabaBildir(db, sahip.id, { kind: 'service.status', veri: { ticket_id } }, simdi())
  hesabaBildir(db, onceki.id, { kind: 'service.status', veri: { ticket_id } }, simdi())
  const pushlar = gidenler(db).map(({ recipient, data }) => [recipient, JSON.parse(data ?? '')])
  const id = expect.any(String)
  expect(pushlar).toEqual([
    [token, { id, kind: 'service.approval', shop, ticket_id }],
    [token, { id, kind: 'service.status', ticket_id }],
  ])
})
