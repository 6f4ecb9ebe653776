import { beforeEach, expect, it, vi } from 'vitest'
import * as telefon from '@/platform/bildirim'
import { jetonuBirak, jetonuKaydet } from './bildirim'
import { tercih } from './depolar'
import type { Istemci } from './istemci'

vi.mock('@/platform/bildirim', { spy: true })

const put = vi.fn(async () => {})
const post = vi.fn(async () => {})
const api = { put, post } as unknown as Istemci

beforeEach(async () => {
  vi.clearAllMocks()
  await tercih.yaz('pushJetonu', null)
})

it.each<[telefon.BildirimIzni, string, boolean]>([
  ['verildi', 'android', true],
  ['sorulmadi', 'android', false],
  ['verildi', 'web', false],
])('registers the token: permission %s, type %s', async (izin, tur, kaydolur) => {
  vi.mocked(telefon.izinDurumu).mockResolvedValue(izin)
  expect(await jetonuKaydet(api, { tur, veri: 'jeton-1' })).toBe(kaydolur)
  expect(put.mock.calls).toEqual(
    kaydolur ? [['/me/push-token', { token: 'jeton-1', platform: 'android' }]] : [],
  )
  expect(await tercih.oku('pushJetonu')).toBe(kaydolur ? 'jeton-1' : null)
})

it('forgets the token even when the server cannot be told', async () => {
  await jetonuBirak(api)
  expect(post).not.toHaveBeenCalled()

  await tercih.yaz('pushJetonu', 'jeton-1')
  post.mockRejectedValueOnce(new Error('offline'))
  await jetonuBirak(api)
  expect(post).toHaveBeenCalledWith('/me/push-token/remove', { token: 'jeton-1' })
  expect(await tercih.oku('pushJetonu')).toBeNull()
})
