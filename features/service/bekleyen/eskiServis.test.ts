import { expect, it, vi } from 'vitest'
import { servisGovdesi, type YeniServis } from '@/domain'
import type { Kanal } from '@/features/records'
import { bekleyenServisGonder } from './bekleyenServis'
import eskiServis from './eskiServis.json'

const { gonderilen } = vi.hoisted(() => ({ gonderilen: [] as YeniServis[] }))
vi.mock('@/features/records', () => ({
  bekleyenOku: async () => eskiServis,
  bekleyenSil: async () => {},
  yoldaTut: (_: string, gonderim: Promise<unknown>) => gonderim,
}))
vi.mock('../sorgular', () => ({
  servisBul: async () => null,
  servisAc: async (_: Kanal, yeni: YeniServis) => void gonderilen.push(yeni),
}))

// A repair as the app has left it on phones. The file never changes: a field that gets another name has to be found
// in it under the old one.
it('sends a stored repair that lacks some fields', async () => {
  await bekleyenServisGonder(
    { kullaniciId: 'elif', isletmeId: 'dukkan' } as Kanal,
    eskiServis.ozet.id,
  )
  const [yeni] = gonderilen
  expect(yeni).toMatchObject(eskiServis.veri)
  expect(yeni && servisGovdesi(yeni, 1, 'AA==')).toEqual({
    id: eskiServis.ozet.id,
    deviceLabel: 'Pixel 8',
    priceEstimateTry: '1500.00',
    usdTry: expect.any(String),
    promisedAt: expect.stringContaining('T18:00:00+03:00'),
    keyVersion: 1,
    enc: 'AA==',
  })
})
