import { afterEach, expect, it, vi } from 'vitest'
import { konumBaslangici, konumuAl } from './konum'

const telefon = vi.hoisted(() => ({
  konumIzni: vi.fn(),
  konumIzniIste: vi.fn(),
  konumuAc: vi.fn(),
  sonKonum: vi.fn(),
  simdikiKonum: vi.fn(),
}))
const ayarlariAc = vi.hoisted(() => vi.fn())
vi.mock('@/platform/konum', () => telefon)
vi.mock('@/platform/tarayici', () => ({ ayarlariAc }))

afterEach(() => void vi.useRealTimers())

it.each([
  [{ verildi: true, sorulabilir: false, ilSecildi: true }, 'al'],
  [{ verildi: false, sorulabilir: true, ilSecildi: false }, 'aciklama'],
  [{ verildi: false, sorulabilir: true, ilSecildi: true }, 'il'],
  [{ verildi: false, sorulabilir: false, ilSecildi: false }, 'il'],
])('begins with %j by "%s"', (bilinen, adim) => {
  expect(konumBaslangici(bilinen)).toBe(adim)
})

const yeni = { lat: 41, lng: 29 }
const eski = { lat: 40, lng: 28 }
const izin = { verildi: true, sorulabilir: true }
const izinsiz = { verildi: false, sorulabilir: true }
const hicBitmeyen = () => new Promise(() => {})
/** A phone that was here an hour ago. */
const eskiSon = async (enEski?: number) => (enEski ? null : eski)

it.each([
  ['was here a moment ago', { sonKonum: async () => yeni, simdikiKonum: hicBitmeyen }, yeni],
  ['finds itself', { sonKonum: eskiSon, simdikiKonum: async () => yeni }, yeni],
  ['takes too long', { sonKonum: eskiSon, simdikiKonum: hicBitmeyen }, eski],
  ['never knew', { sonKonum: async () => null, simdikiKonum: hicBitmeyen }, null],
  ['fails', { sonKonum: () => Promise.reject(), simdikiKonum: () => Promise.reject() }, null],
  [
    'is asked and allowed',
    { konumIzni: async () => izinsiz, konumIzniIste: async () => izin },
    yeni,
  ],
  ['is refused', { konumIzni: async () => izinsiz, konumIzniIste: async () => izinsiz }, null],
  ['is refused for good', { konumIzni: async () => ({ ...izinsiz, sorulabilir: false }) }, null],
])('knows the position of a phone that %s', async (hal, cevaplar, konum) => {
  vi.useFakeTimers()
  const normal = { konumIzni: async () => izin, sonKonum: async () => yeni }
  for (const [ad, cevap] of Object.entries({ ...normal, ...cevaplar })) {
    telefon[ad as keyof typeof telefon].mockImplementation(cevap)
  }
  const alinan = konumuAl(true)
  await vi.advanceTimersByTimeAsync(8000)
  expect(await alinan).toEqual(konum)
  expect(ayarlariAc).toHaveBeenCalledTimes(hal === 'is refused for good' ? 1 : 0)
})

it('asks nobody anything unasked', async () => {
  telefon.konumuAc.mockClear()
  telefon.konumIzniIste.mockClear()
  telefon.konumIzni.mockResolvedValueOnce(izinsiz)
  expect(await konumuAl(false)).toBe(null)
  telefon.konumIzni.mockResolvedValueOnce(izin)
  telefon.sonKonum.mockResolvedValueOnce(yeni)
  expect(await konumuAl(false)).toEqual(yeni)
  expect(telefon.konumIzniIste).not.toHaveBeenCalled()
  expect(telefon.konumuAc).not.toHaveBeenCalled()
})
