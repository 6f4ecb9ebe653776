import { expect, it, vi } from 'vitest'
import { uyeEkle } from './isletme'
import { sunucuDene } from './sinama'
import { sunucuKur } from './sunucu'

it('refuses whoever loses the right while the call is still coming in', async () => {
  const { db, simdi, kisi, isletme } = sunucuDene()
  const calisan = kisi('+905334445566')
  const shopId = isletme({ sahipId: kisi('+905321112233').id })
  uyeEkle(db, { shopId, userId: calisan.id, role: 'staff', canReport: false }, simdi())

  const yoldaki = calisan.iste('POST', `/shops/${shopId}/notifications/read`, { all: true })
  db.yaz('UPDATE members SET active = 0 WHERE userId = ?', calisan.id)
  expect((await yoldaki).durum).toBe(403)
})

it('takes no more from a stranger than a call can carry', async () => {
  const { misafir } = sunucuDene()
  expect((await misafir('POST', '/auth/otp', { phone: '5'.repeat(2 ** 20) })).durum).toBe(413)
})

it.each<Record<string, string>>([{}, { 'content-length': '1000' }])(
  'takes an upload that the phone breaks off for no fault of its own, headers %j',
  async (headers) => {
    const arizaOldu = vi.fn()
    const app = sunucuKur({ db: sunucuDene().db, arizaOldu })
    const body = new ReadableStream({ start: (akis) => akis.error(new Error('aborted')) })
    const istek: RequestInit & { duplex: 'half' } = {
      method: 'POST',
      headers,
      body,
      duplex: 'half',
    }
    expect((await app.request('/auth/otp', istek)).status).toBe(400)
    expect(arizaOldu).not.toHaveBeenCalled()
  },
)
