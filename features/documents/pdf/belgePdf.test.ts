import { beforeEach, expect, it, vi } from 'vitest'
import type { ShopHeader, TradeDoc, TradeDocPayload } from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import { ApiHatasi, type Istemci } from '@/session'
import { logoAdresi } from './baslik'
import { pdfTamamla } from './belgePdf'

const telefon = vi.hoisted(() => ({ yukle: vi.fn(), imza: vi.fn(), basilan: '' }))

vi.mock('@/features/keys', () => ({
  belgeAc: (_a: unknown, _i: unknown, _s: unknown, sifreli: string) => JSON.parse(sifreli),
  belgeDosyasi: telefon.imza,
  pdfYukle: telefon.yukle,
  veriAdresi: (mime: string) => `data:${mime};base64,AA==`,
}))
vi.mock('@/platform/yazdir', () => ({
  pdfUret: async (html: string) => {
    telefon.basilan = html
    return new Uint8Array([1])
  },
}))

const KOPUK = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ICERIK = {
  party: { fullName: 'Ayşe Kaya', tcNo: '11111111111', birthDate: '1990-03-05', phone: '' },
  device: { brand: 'Apple', model: 'iPhone 13', imei1: '356938035643809' },
} as TradeDocPayload
const BELGE = {
  id: 'belge',
  docNo: 'A-1',
  kind: 'purchase',
  status: 'issued',
  lookupId: 'sorgu',
  encPayload: JSON.stringify(ICERIK),
  files: { signature: 'imza', idPhoto: null, photos: [] },
  legalVersions: {},
  replacedParts: [],
  checklist: {},
  usdTry: '45.1285',
  retainUntil: '2036-04-01',
  hasPdf: false,
} as unknown as TradeDoc
const BAGLI = { ...BELGE, hasPdf: true }

let sunucudaki: TradeDoc

const tamamla = (doc: TradeDoc) =>
  pdfTamamla(
    {
      api: { get: async () => sunucudaki } as unknown as Istemci,
      anahtarlik: {} as Anahtarlik,
      isletmeId: 'dukkan',
    },
    { baslik: { name: 'Dükkân' } as ShopHeader, metinler: {} },
    doc,
  )

beforeEach(() => {
  sunucudaki = BELGE
  telefon.imza.mockReset().mockResolvedValue(new Uint8Array())
  telefon.yukle.mockReset().mockImplementation(async () => {
    sunucudaki = BAGLI
    return BAGLI
  })
})

it.each([
  [BELGE, 1],
  [BAGLI, 0],
  [{ ...BELGE, status: 'cancelled' } as TradeDoc, 0],
])('stores the PDF of an issued document that has none', async (belge, yuklenen) => {
  expect((await tamamla(belge)).detay).toEqual(yuklenen ? BAGLI : belge)
  expect(telefon.yukle).toHaveBeenCalledTimes(yuklenen)
})

it('knows a PDF that arrived without an answer', async () => {
  telefon.yukle.mockImplementation(async () => {
    sunucudaki = BAGLI
    throw KOPUK
  })
  expect((await tamamla(BELGE)).detay).toEqual(BAGLI)
})

it('prints without a signature that does not open, but not without one that could not be fetched', async () => {
  telefon.imza.mockRejectedValueOnce(new Error('acilmadi'))
  await tamamla(BELGE)
  expect(telefon.basilan).toContain('İmza görüntüsü açılamadı')

  telefon.imza.mockRejectedValueOnce(KOPUK)
  await expect(tamamla(BELGE)).rejects.toBe(KOPUK)
  expect(telefon.yukle).toHaveBeenCalledTimes(1)
})

it('fails for a document whose content the server no longer has', () =>
  expect(tamamla({ ...BELGE, encPayload: null })).rejects.toThrow('belge_imha'))

it.each([
  [[0x89, 0x50, 0x4e], 'data:image/png;base64,AA=='],
  [[0xff, 0xd8, 0xff], 'data:image/jpeg;base64,AA=='],
  [[0x47, 0x49, 0x46], null],
  [[], null],
  [new ApiHatasi(404, 'yok', ''), null],
])('reads the logo %j', async (cevap, adres) => {
  const get = async () => {
    if (cevap instanceof ApiHatasi) throw cevap
    return new Uint8Array(cevap)
  }
  expect(await logoAdresi({ get } as unknown as Istemci, 'dukkan')).toBe(adres)
})
