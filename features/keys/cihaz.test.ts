import { beforeEach, expect, it, vi } from 'vitest'
import { b64, createCrypto, hazirla } from '@/crypto'
import type { KayitliCihaz } from '@/domain'
import { taklitEt } from '@/platform/taklit.web'
import { ApiHatasi, DepoHatasi, gizli, type Istemci } from '@/session'
import { anahtariGonder } from './anahtariGonder'
import { bekleyenCihaz, cihazEkle, sifirlamaCihazi, yerelCihaz } from './cihaz'
import { kesinGonder } from './kesinGonder'

await hazirla()

let cihazlar: Partial<KayitliCihaz>[] = []
let surumler: { keyVersion: number; lostAt: string | null }[] = []
let kesik = false
let eklenen = 0
let gelenler: string[] = []

const api = {
  get: async (yol: string) =>
    yol.endsWith('keys') ? { versions: surumler } : { devices: cihazlar },
  post: async (_: string, { publicKey }: { publicKey: string }) => {
    if (kesik) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
    gelenler.push(publicKey)
    eklenen += 1
    return { id: `c${eklenen}` }
  },
} as unknown as Istemci

const ad = 'vr.cihaz.elif.dukkan'

beforeEach(async () => {
  await gizli.sil(ad, true)
  eklenen = 0
  gelenler = []
  kesik = false
  await cihazEkle(api, 'elif', 'dukkan')
})

it.each<[string, Partial<KayitliCihaz>, bekleyen: string, sifirlayan: string]>([
  ['pending', { id: 'c1', mine: true, status: 'pending' }, 'c1', 'c1'],
  ['approved', { id: 'c1', mine: true, status: 'approved' }, 'c2', 'c1'],
  ['revoked', { id: 'c1', mine: true, status: 'revoked' }, 'c2', 'c2'],
  ["somebody else's", { id: 'c1', mine: false, status: 'pending' }, 'c2', 'c2'],
  ['unknown', { id: 'c9', mine: true, status: 'pending' }, 'c2', 'c2'],
])(
  'uses a device again that the server lists as %s, or enrols one',
  async (_, cihaz, ...beklenen) => {
    cihazlar = [cihaz]
    const [bekleyen, sifirlayan] = beklenen
    const kayit = await gizli.oku(ad, true)
    expect(await bekleyenCihaz(api, 'elif', 'dukkan')).toHaveProperty('deviceId', bekleyen)
    await gizli.yaz(ad, kayit ?? '', true)
    eklenen = 1
    expect(await sifirlamaCihazi(api, 'elif', 'dukkan')).toHaveProperty('deviceId', sifirlayan)
    expect(await yerelCihaz('elif', 'dukkan')).toHaveProperty('deviceId', sifirlayan)
  },
)

it('keeps the old key when a new device could not be enrolled', async () => {
  cihazlar = [{ id: 'c1', mine: true, status: 'approved' }]
  kesik = true
  await expect(bekleyenCihaz(api, 'elif', 'dukkan')).rejects.toThrow(ApiHatasi)
  expect(await yerelCihaz('elif', 'dukkan')).toHaveProperty('deviceId', 'c1')
})

it('enrols one device when asked twice at once, and holds the key of that one', async () => {
  const [ilk, ikinci] = await Promise.all([1, 2].map(() => cihazEkle(api, 'elif', 'dukkan')))
  expect(ikinci).toEqual(ilk)
  expect(await yerelCihaz('elif', 'dukkan')).toEqual(ilk)
})

it('tells the server of no key that the phone has not kept, and of the same one again', async () => {
  cihazlar = []
  gelenler = []
  taklitEt({ depoArizasi: { yaz: 'vr.yeniCihaz.' } })
  await expect(bekleyenCihaz(api, 'elif', 'dukkan')).rejects.toThrow(DepoHatasi)
  expect(gelenler).toEqual([])
  taklitEt({ depoArizasi: { yaz: 'vr.cihaz.' } })
  await expect(bekleyenCihaz(api, 'elif', 'dukkan')).rejects.toThrow(DepoHatasi)
  taklitEt({ depoArizasi: undefined })
  const { publicKey } = await bekleyenCihaz(api, 'elif', 'dukkan')
  expect(gelenler).toEqual([publicKey, publicKey])
})

it('never shows the private key, and takes a damaged record for none', async () => {
  expect(Object.keys((await yerelCihaz('elif', 'dukkan')) ?? {})).toEqual(['deviceId', 'publicKey'])
  const kayit = JSON.parse((await gizli.oku(ad, true)) ?? '')
  const baska = b64.enc(createCrypto().deviceKeyPair().privateKey)
  for (const bozuk of [{ deviceId: '' }, { privateKey: 'A' }, { privateKey: baska }]) {
    await gizli.yaz(ad, JSON.stringify({ ...kayit, ...bozuk }), true)
    expect(await yerelCihaz('elif', 'dukkan')).toBeNull()
  }
  await gizli.yaz(ad, '{"deviceId":', true)
  expect(await yerelCihaz('elif', 'dukkan')).toBeNull()
})

const BENIM = { id: 'c1', mine: true, status: 'approved', missingKey: false } as const

it.each<[string, number, Partial<KayitliCihaz>, surum: number, bitti: boolean]>([
  ['the server has the key', 504, BENIM, 2, true],
  ['the old key is still in force', 0, BENIM, 1, false],
  ['this phone lacks a key', 0, { ...BENIM, missingKey: true }, 2, false],
  ['this phone is not approved', 0, { ...BENIM, status: 'pending' }, 2, false],
  ['the server refused', 409, BENIM, 2, false],
])('after a reset whose call failed: %s', async (_, durum, cihaz, keyVersion, bitti) => {
  cihazlar = [cihaz]
  surumler = [{ keyVersion, lostAt: null }]
  const hata = new ApiHatasi(durum, 'kod', 'Olmadı.')
  const sonuc = anahtariGonder(api, 'elif', 'dukkan', 2, () => Promise.reject(hata))
  await (bitti ? expect(sonuc).resolves.toBeUndefined() : expect(sonuc).rejects.toBe(hata))
})

it('asks what came of an attempt without an answer before it sends again', async () => {
  cihazlar = [BENIM]
  surumler = [{ keyVersion: 1, lostAt: null }]
  const gonder = vi.fn()
  await anahtariGonder(api, 'elif', 'dukkan', 1, gonder, true)
  expect(gonder).not.toHaveBeenCalled()
  await anahtariGonder(api, 'elif', 'dukkan', 2, gonder, true)
  expect(gonder).toHaveBeenCalledOnce()
})

it('never calls an outcome a failure that it could not learn', async () => {
  vi.useFakeTimers()
  const hata = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
  const gecerliMi = vi.fn().mockRejectedValue(hata)
  const sonuc = expect(kesinGonder(() => Promise.reject(hata), gecerliMi)).rejects.toMatchObject({
    kod: 'sonuc_belirsiz',
  })
  await vi.runAllTimersAsync()
  await sonuc
  vi.useRealTimers()
})
