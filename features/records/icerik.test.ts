import { expect, it, vi } from 'vitest'
import type { Anahtarlik } from '@/features/keys'
import { ApiHatasi } from '@/session'
import { type Anahtarla, icerikleriAc } from './icerik'

vi.mock('@/features/keys', () => ({}))

const ac = (aad: string, enc: string) => {
  if (enc !== `muhur:${aad}`) throw new Error('decrypt')
  return { not: aad }
}
const SATIRLAR = [
  { id: 'a', enc: 'muhur:a' },
  { id: 'b', enc: 'muhur:a' },
  { id: 'c', enc: null },
  { id: 'd', enc: 'muhur:d' },
]
const oku = (anahtarla: Anahtarla | null, satirlar = SATIRLAR) =>
  icerikleriAc(anahtarla, satirlar, { not: '', ek: null }, ({ id }) => id).then((acilan) =>
    acilan.map(({ ic }) => ic),
  )

it('opens a list in one keyring call, and each row on its own', async () => {
  const anahtarla = vi.fn(async (is) => is({ ac } as Anahtarlik)) as Anahtarla
  expect(await oku(anahtarla)).toEqual([{ not: 'a', ek: null }, null, null, { not: 'd', ek: null }])
  expect(anahtarla).toHaveBeenCalledTimes(1)
  await oku(anahtarla, [{ id: 'c', enc: null }])
  expect(anahtarla).toHaveBeenCalledTimes(1)
})

it('keeps the list where this phone has no key, or may not use it', async () => {
  const anahtarsiz: Anahtarla = () => Promise.reject(new Error('anahtar_yok'))
  expect(await oku(anahtarsiz)).toEqual([null, null, null, null])
  const yetkisiz = new ApiHatasi(403, 'yetki_yok', 'Bu işlem için yetkiniz yok.')
  expect(await oku(() => Promise.reject(yetkisiz))).toEqual([null, null, null, null])
  expect(await oku(null)).toEqual([null, null, null, null])
})

it('fails on a bad line, where nobody knows whether anything opens', async () => {
  const kopuk = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
  await expect(oku(() => Promise.reject(kopuk))).rejects.toBe(kopuk)
})
