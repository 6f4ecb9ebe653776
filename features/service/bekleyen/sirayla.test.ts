import { expect, it, vi } from 'vitest'
import { ApiHatasi } from '@/session'
import { siraylaGonder } from './sirayla'

const AG_YOK = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ARIZA = new ApiHatasi(500, 'sunucu_hatasi', 'Beklenmeyen bir hata oluştu.')
const RED = new ApiHatasi(422, 'gecersiz', 'Cihazın adı çok uzun.')

const BEKLEYENLER = new Map(['a', 'b', 'c'].map((id) => [id, 'dukkan']))

it.each([
  ['goes on after one that is refused', { a: RED }, ['a', 'b', 'c'], 2, { a: RED }],
  ['goes on after one over which the server fails', { a: ARIZA }, ['a', 'b', 'c'], 2, { a: ARIZA }],
  ['leaves the rest for when there is a network', { b: AG_YOK }, ['a', 'b'], 1, {}],
])('%s', async (_, arizalar: Record<string, Error>, denenen, giden, redler) => {
  const gonder = vi.fn(async (id: string) => {
    if (arizalar[id]) throw arizalar[id]
  })
  expect(await siraylaGonder(BEKLEYENLER, gonder)).toEqual({ giden, redler })
  expect(gonder.mock.calls.map(([id]) => id)).toEqual(denenen)
})
