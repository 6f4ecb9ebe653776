import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { b64, createCrypto, hazirla, type KeyMap, sodium } from '@/crypto'
import type { TradeDocPayload } from '@/domain'
import { gizli, type Istemci } from '@/session'
import { type Anahtarlik, anahtarla } from './anahtarlik'
import { belgeAc, belgeMuhurle, cihazAc } from './belgeMuhru'
import { cihazEkle, sdkleriAc } from './cihaz'

await hazirla()
const kripto = createCrypto()
const AAD = 'deneme:1:dukkan:1'
const BAYT = new Uint8Array([1, 2, 3])

/** The shop's data keys by version, of which the phone gets some and the shop has given up some. */
const sdks: KeyMap = new Map([1, 2, 3].map((surum) => [surum, kripto.randomKey()]))

type Anahtarlar = { verilen: number[]; gecerli: number[]; kayip?: number[] }

let publicKey = ''
let anahtarlar: Anahtarlar = { verilen: [], gecerli: [] }

let durum = 'approved'

const cevaplar: Record<string, () => unknown> = {
  '/shops/dukkan/devices': () => ({ devices: [{ id: 'cihaz', mine: true, status: durum }] }),
  '/shops/dukkan/devices/cihaz/grants': () => ({
    grants: anahtarlar.verilen.map((keyVersion) => ({
      keyVersion,
      wrappedKey: b64.enc(kripto.sealTo(b64.dec(publicKey), sdks.get(keyVersion) as Uint8Array)),
    })),
  }),
  '/shops/dukkan/keys': () => ({
    versions: [
      ...anahtarlar.gecerli.map((keyVersion) => ({ keyVersion, lostAt: null })),
      ...(anahtarlar.kayip ?? []).map((keyVersion) => ({ keyVersion, lostAt: '2027-01-01' })),
    ],
  }),
}

const api = {
  get: async (yol: string) => cevaplar[yol]?.(),
  post: async (_: string, govde: { publicKey: string }) => {
    publicKey = govde.publicKey
    return { id: 'cihaz' }
  },
} as unknown as Istemci

function anahtarlikla<Sonuc>(bunlar: Anahtarlar, is: (anahtarlik: Anahtarlik) => Sonuc) {
  anahtarlar = bunlar
  return anahtarla(api, 'elif', 'dukkan', is)
}

const TAM = { verilen: [1, 2], gecerli: [1, 2] }

beforeEach(() => cihazEkle(api, 'elif', 'dukkan'))
afterEach(() => vi.restoreAllMocks())

it('seals with the newest valid version, and indexes with the oldest', async () => {
  const eski = await anahtarlikla({ verilen: [1], gecerli: [1] }, (a) => ({
    enc: a.muhurle(AAD, { not: 'çırak' }),
    imei: a.imeiIndeks('356938035643809'),
  }))
  await anahtarlikla(TAM, (a) => {
    expect(a.surum).toBe(2)
    expect(b64.dec(a.muhurle(AAD, {}))[2]).toBe(2)
    expect(a.ac(AAD, eski.enc)).toEqual({ not: 'çırak' })
    expect(a.imeiIndeks('356938035643809')).toBe(eski.imei)
    expect(eski.imei).toMatch(/^[0-9a-f]{32}$/)
    expect(a.tcIndeks('356938035643809')).not.toBe(eski.imei)
  })
})

it('opens what it can and seals nothing while a valid key is missing', async () => {
  const enc = await anahtarlikla(TAM, (a) => a.muhurle(AAD, { not: 1 }))
  const eksik = { code: 'missing_versions', versions: [3] }
  await anahtarlikla({ verilen: [2], gecerli: [2, 3] }, (a) => {
    expect(a.ac(AAD, enc)).toEqual({ not: 1 })
    expect(() => a.surum).toThrow(expect.objectContaining(eksik))
    expect(() => a.muhurle(AAD, {})).toThrow(expect.objectContaining(eksik))
    expect(() => a.tcIndeks('1')).toThrow(expect.objectContaining(eksik))
    expect(() => a.dosyaMuhurle(AAD, BAYT)).toThrow(expect.objectContaining(eksik))
  })
  await anahtarlikla({ verilen: [2], gecerli: [], kayip: [1, 2] }, (a) =>
    expect(() => a.surum).toThrow(expect.objectContaining({ ...eksik, versions: [] })),
  )
  const anahtarsiz = { verilen: [], gecerli: [3], kayip: [1, 2] }
  await expect(anahtarlikla(anahtarsiz, () => {})).rejects.toMatchObject(eksik)
  for (const [simdiki, code] of [
    ['revoked', 'device_revoked'],
    ['pending', 'device_not_listed'],
  ] as const) {
    durum = simdiki
    await expect(anahtarlikla(anahtarsiz, () => {})).rejects.toMatchObject({ code })
  }
})

it('tells a record of a lost key from a damaged one', async () => {
  const enc = await anahtarlikla({ verilen: [1], gecerli: [1] }, (a) => a.muhurle(AAD, {}))
  await anahtarlikla({ verilen: [1, 2], gecerli: [2], kayip: [1] }, (a) => {
    expect(a.eskiMi(enc)).toBe(false)
    expect(a.ac(AAD, enc)).toEqual({})
  })
  await anahtarlikla({ verilen: [2], gecerli: [2], kayip: [1] }, (a) => {
    expect(a.eskiMi(enc)).toBe(true)
    expect(() => a.ac(AAD, enc)).toThrow('unknown_key_version')
    expect(a.eskiMi('AQAB')).toBe(false)
    expect(a.eskiMi('no base64!')).toBe(false)
  })
})

it('seals files, which open only in their own place', async () => {
  await anahtarlikla(TAM, (a) => {
    const sifreli = a.dosyaMuhurle(AAD, BAYT)
    expect(sifreli).toHaveLength(BAYT.length + 118)
    expect(a.dosyaAc(AAD, sifreli)).toEqual(BAYT)
    expect(() => a.dosyaAc('deneme:2:dukkan:1', sifreli)).toThrow('decrypt')
    expect(() => a.dosyaAc(AAD, sifreli.subarray(0, 75))).toThrow('dosya_bicimi')
    expect(a.dosyaMuhurle(AAD, new Uint8Array(5_242_741))).toHaveLength(5_242_859)
    expect(() => a.dosyaMuhurle(AAD, new Uint8Array(5_242_742))).toThrow("5 MB'tan büyük")
  })
})

it('seals a document, its party and a device that is new in stock', async () => {
  const imei1 = '356938035643809'
  const payload = { party: { tcNo: '11111111111' }, device: { imei1 } } as TradeDocPayload
  await anahtarlikla(TAM, (a) => {
    const imeiBidx = a.imeiIndeks(imei1)
    const belge = belgeMuhurle(a, 'dukkan', 'sorgu', { payload, imeiBidx, cihazKaydi: true })
    expect(belgeAc(a, 'dukkan', 'sorgu', belge.docEnc)).toMatchObject(payload)
    expect(cihazAc(a, 'dukkan', imeiBidx, belge.deviceEnc as string)).toMatchObject(payload.device)
    expect(a.ac(`customers:${belge.customerTcBidx}:dukkan:1`, belge.customerEnc)).toEqual(
      payload.party,
    )
    const stoktan = { payload, imeiBidx, cihazKaydi: false }
    expect(belgeMuhurle(a, 'dukkan', 'sorgu', stoktan)).not.toHaveProperty('deviceEnc')
  })
})

/** Every key that passes through the library from now on. */
function anahtarlariTopla(): Uint8Array[] {
  const hepsi: Uint8Array[] = []
  const { crypto_kdf_derive_from_key: turet, crypto_box_seal_open: ac } = sodium
  vi.spyOn(sodium, 'crypto_kdf_derive_from_key').mockImplementation((...girdi) => {
    const anahtar = turet(...girdi)
    hepsi.push(anahtar)
    return anahtar
  })
  vi.spyOn(sodium, 'crypto_box_seal_open').mockImplementation((kutu, acik, gizliAnahtar) => {
    const anahtar = ac(kutu, acik, gizliAnahtar)
    hepsi.push(anahtar, gizliAnahtar)
    return anahtar
  })
  return hepsi
}

it('leaves no key behind, whatever happens', async () => {
  const toplanan = anahtarlariTopla()
  let kalan: Anahtarlik | undefined
  const enc = await anahtarlikla(TAM, async (a) => {
    kalan = a
    await Promise.resolve()
    return a.muhurle(AAD, {})
  })
  expect(() => kalan?.muhurle(AAD, {})).toThrow('unknown_key_version')
  expect(() => kalan?.ac(AAD, enc)).toThrow('unknown_key_version')

  const arizali = () => Promise.reject(new Error('ariza'))
  await expect(anahtarlikla(TAM, arizali)).rejects.toThrow('ariza')

  anahtarlar = { verilen: [1, 2], gecerli: [2, 3], kayip: [1] }
  await expect(sdkleriAc(api, 'elif', 'dukkan', true)).rejects.toMatchObject({ versions: [3] })

  expect(toplanan).not.toHaveLength(0)
  expect(toplanan.every((anahtar) => anahtar.every((bayt) => bayt === 0))).toBe(true)
})

it('needs a device key, and asks the server nothing without one', async () => {
  await gizli.sil('vr.cihaz.elif.dukkan', true)
  const get = vi.spyOn(api, 'get')
  await expect(anahtarlikla(TAM, () => {})).rejects.toThrow('cihaz_yok')
  expect(get).not.toHaveBeenCalled()
})
