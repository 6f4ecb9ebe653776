import { expect, it } from 'vitest'
import { servisKaydi } from '../ornekler'
import { haberOnerisi, teslimHatirlatma } from './musteriyeHaber'

it('reminds of phones that nobody collects, and warns the shop as time passes', () => {
  const hatirlat = (updatedAt: string) =>
    teslimHatirlatma(servisKaydi({ status: 'hazir', updatedAt }), '2026-06-01T09:00:00Z')
  expect(hatirlat('2026-05-30T09:00:00Z')).toBeNull()
  expect(hatirlat('2026-05-03T09:00:00Z')).toMatchObject({ gun: 29, not: null })
  expect(hatirlat('2026-05-02T09:00:00Z')?.not).toMatch(/^30 günü geçti/)
  expect(hatirlat('2026-04-02T09:00:00Z')).toMatchObject({
    baslik: '60 gündür hazır, teslim alınmadı',
    not: expect.stringMatching(/^60 günü geçti/),
  })
})

it('tells the shop to reach its customer only when there is something to do', () => {
  expect(haberOnerisi('tamirde', 0, null)).toBeNull()
  const onay = { valid: true, decision: 'approved', totalTry: '900.00', at: '' } as const
  expect(haberOnerisi('onay_bekliyor', 1, onay)).toBeNull()
  expect(haberOnerisi('onay_bekliyor', 1, { ...onay, valid: false })).not.toBeNull()
  expect(haberOnerisi('hazir', 0, null)?.aciklama).toBe(
    'Müşteri uygulamadan takip etmiyor; gelip alabileceğini SMS ya da WhatsApp ile iletin.',
  )
  expect(haberOnerisi('onay_bekliyor', 1, null)?.aciklama).toBe(
    'Müşteri uygulamadan takip ediyor ama bildirimi görmemiş olabilir; tamir ücretine onay vermesi gerektiğini SMS ya da WhatsApp ile de iletin.',
  )
})
