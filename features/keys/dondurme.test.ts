import { beforeEach, expect, it, vi } from 'vitest'
import type { KayitliCihaz, KurtarmaAnahtari } from '@/domain'
import { ApiHatasi, gizli, type Istemci } from '@/session'
import { borcuOde, borcYaz } from './dondurme'

const BORC = {
  newVersion: 2,
  recoveryWrapped: 'yeni',
  recoverySalt: 'tuz',
  grants: ['bu', 'calisan'].map((deviceId) => ({ deviceId, wrappedKey: deviceId })),
}
const ESKI = { keyVersion: 1, recoveryWrapped: 'eski', recoverySalt: 'tuz', active: true }
const YENI = { keyVersion: 2, recoveryWrapped: 'yeni', recoverySalt: 'tuz', active: true }

const cihaz = (id: string, mine: boolean, status: KayitliCihaz['status'] = 'approved') =>
  ({ id, mine, status }) as KayitliCihaz
const BU = cihaz('bu', true)
const CALISAN = cihaz('calisan', false)
const KAYIP = cihaz('kayip', true, 'revoked')

let anahtarlar: KurtarmaAnahtari[]
let cihazlar: KayitliCihaz[]
const dondur = vi.fn()
const api = {
  get: async () => ({ devices: cihazlar }),
  post: async (yol: string, govde: object) =>
    yol.endsWith('/fetch') ? { items: anahtarlar } : dondur(govde),
} as unknown as Istemci

const ode = () => borcuOde(api, 'elif', 'dukkan')

beforeEach(async () => {
  anahtarlar = [ESKI]
  cihazlar = [BU, CALISAN, KAYIP]
  dondur.mockReset()
  await borcYaz('elif', 'dukkan', BORC, ['kayip'])
})

it('sends the key that a recovery owes, once', async () => {
  expect(await ode()).toBe('odendi')
  expect(dondur).toHaveBeenCalledExactlyOnceWith(BORC)
  expect(await ode()).toBe('yok')
})

it('keeps it until the server has it', async () => {
  dondur.mockRejectedValue(new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.'))
  await expect(ode()).rejects.toThrow('Sunucuya ulaşılamadı.')
  // The server got it after all, only later.
  anahtarlar = [{ ...ESKI, active: false }, YENI]
  dondur.mockClear()
  expect(await ode()).toBe('odendi')
  expect(dondur).not.toHaveBeenCalled()
})

it.each<[string, string, () => void]>([
  ['a device has gone since', 'ifadeGerek', () => cihazlar.splice(1, 1)],
  ['a device has come since', 'ifadeGerek', () => cihazlar.push(cihaz('yeni', false))],
  [
    "the owner's second phone was approved first",
    'ifadeGerek',
    () => cihazlar.push(cihaz('ikinci', true)),
  ],
  [
    'the words are others now',
    'ifadeGerek',
    () => {
      anahtarlar = [{ ...ESKI, recoverySalt: 'baska' }]
    },
  ],
  [
    'the recovery never took place',
    'yok',
    () => {
      cihazlar = [BU, CALISAN, { ...KAYIP, status: 'approved' }]
    },
  ],
])('sends nothing when %s', async (_, sonuc, degistir) => {
  degistir()
  expect(await ode()).toBe(sonuc)
  expect(dondur).not.toHaveBeenCalled()
  expect(await gizli.oku('vr.dondurme.elif.dukkan')).not.toBeNull()
})

it('asks nobody for words over a note of an older version while no phone was shut out', async () => {
  await gizli.yaz('vr.dondurme.elif.dukkan', JSON.stringify(BORC))
  cihazlar = [BU, CALISAN, { ...KAYIP, status: 'approved' }]
  expect(await ode()).toBe('yok')
  cihazlar = [BU, CALISAN, KAYIP]
  expect(await ode()).toBe('odendi')
})

it.each(['{"newVersion":2,', JSON.stringify({ ...BORC, grants: null })])(
  'asks the owner for a new key where what is owed is damaged, until there is one: %s',
  async (kayit) => {
    await gizli.yaz('vr.dondurme.elif.dukkan', kayit)
    expect([await ode(), await ode()]).toEqual(['ifadeGerek', 'ifadeGerek'])
    anahtarlar = [ESKI, { ...YENI, recoveryWrapped: 'sahibinin' }]
    expect([await ode(), await ode()]).toEqual(['odendi', 'yok'])
    expect(dondur).not.toHaveBeenCalled()
  },
)
