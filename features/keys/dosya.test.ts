import { afterEach, expect, it, vi } from 'vitest'
import { hazirla } from '@/crypto'
import { dosyaOku } from '@/platform/dosya'
import { dosyaPaylas } from '@/platform/paylasim'
import { ApiHatasi, type Istemci } from '@/session'
import type { Anahtarlik } from './anahtarlik'
import { baytOku, belgeDosyasi, paylas, sifreliYukle, topluDosyasi, veriAdresi } from './dosya'

const sayfa = vi.hoisted(() => ({
  KAPANINCA_OKUNMUS: true,
  dosyaPaylas: vi.fn(),
  metinPaylas: vi.fn(),
}))
vi.mock('@/platform/paylasim', () => sayfa)
vi.mock('@/shell', () => ({}))
await hazirla()

afterEach(() => vi.mocked(dosyaPaylas).mockReset())

const BAYT = new TextEncoder().encode('%PDF')

it.each([
  ['an iPhone', true],
  ['Android', false],
])('a share that fails on %s leaves no file', async (_, kapanincaOkunmus) => {
  sayfa.KAPANINCA_OKUNMUS = kapanincaOkunmus
  let adres = ''
  vi.mocked(dosyaPaylas).mockImplementation(async (paylasilan) => {
    adres = paylasilan
    expect(await dosyaOku(adres)).toEqual(BAYT)
    throw new Error('no app to share with')
  })
  await expect(paylas('A/12\\3.pdf', BAYT, 'application/pdf')).rejects.toThrow('no app')
  expect(dosyaPaylas).toHaveBeenCalledWith(adres, {
    baslik: 'A-12-3.pdf',
    mime: 'application/pdf',
    tipKimligi: 'com.adobe.pdf',
  })
  await expect(dosyaOku(adres)).rejects.toThrow()
})

it('leaves the file only where the picked app reads it after the sheet has closed', async () => {
  const kalan = async (kapanincaOkunmus: boolean) => {
    sayfa.KAPANINCA_OKUNMUS = kapanincaOkunmus
    await paylas('a.pdf', BAYT, 'application/pdf')
    const [adres = ''] = vi.mocked(dosyaPaylas).mock.lastCall ?? []
    return dosyaOku(adres)
  }
  expect(await kalan(false)).toEqual(BAYT)
  await expect(kalan(true)).rejects.toThrow()
})

it('shows one sheet at a time', async () => {
  const sira: string[] = []
  vi.mocked(dosyaPaylas).mockImplementation(async (_, { baslik }) => {
    sira.push(`${baslik} opens`)
    await new Promise((bitti) => setTimeout(bitti))
    sira.push(`${baslik} closes`)
  })
  await Promise.all(['a', 'b'].map((ad) => paylas(ad, BAYT, 'text/csv')))
  expect(sira).toEqual(['a opens', 'a closes', 'b opens', 'b closes'])
})

it('reads back the address that holds the bytes', async () => {
  expect(veriAdresi('image/png', BAYT)).toBe('data:image/png;base64,JVBERg==')
  expect(await baytOku(veriAdresi('image/png', BAYT))).toEqual(BAYT)
  expect(await baytOku('data:image/png;base64,')).toHaveLength(0)
  await expect(baytOku('data:text/plain,abc')).rejects.toThrow('veri_adresi')
})

it('opens each file under the place it was sealed for', async () => {
  const api = { get: vi.fn(async (yol: string) => yol) } as unknown as Istemci
  const anahtarlik = {
    dosyaAc: (aad: string, yol: unknown) => [aad, yol],
    ac: () => ({ photoLookupId: 'l1' }),
  } as unknown as Anahtarlik
  const dosya = (tur: Parameters<typeof topluDosyasi>[5]) =>
    topluDosyasi(api, anahtarlik, 's', 'b', 'f', tur)

  const yol = '/shops/s/document-batches/b/files/f'
  expect(await dosya({ tur: 'imza' })).toEqual(['trade_batches.file:b/imza:s:1', yol])
  expect(await dosya({ tur: 'foto', lookupId: 'l9' })).toEqual([
    'trade_documents.file:l9/foto:s:1',
    yol,
  ])

  // Its photos had gone up before the phone was looked up once more.
  const belge = { id: 'd', lookupId: 'l9', encPayload: 'x' }
  for (const [tur, yeri] of [
    ['foto', 'l1/foto'],
    ['imza', 'l9/imza'],
  ] as const) {
    const acilan = await belgeDosyasi(api, anahtarlik, 's', belge, 'f', tur)
    expect(acilan).toContain(`trade_documents.file:${yeri}:s:1`)
  }

  vi.mocked(api.get).mockClear()
  const imha = belgeDosyasi(api, anahtarlik, 's', { id: 'd', lookupId: null }, 'f', 'pdf')
  await expect(imha).rejects.toThrow('belge_imha')
  expect(api.get).not.toHaveBeenCalled()
})

it('sends a file again that got lost, and fetches no signature that it has just sent', async () => {
  const kopuk = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
  const api = {
    get: vi.fn(),
    yukle: vi.fn().mockRejectedValueOnce(kopuk).mockResolvedValue({ id: 'f' }),
  } as unknown as Istemci
  const ayni = (_: string, bayt: Uint8Array) => bayt
  const anahtarlik = { dosyaMuhurle: ayni, dosyaAc: ayni } as unknown as Anahtarlik
  const id = await sifreliYukle(api, anahtarlik, 's', 'l', 'imza', BAYT)
  const belge = { id: 'd', lookupId: 'l' }
  expect(await belgeDosyasi(api, anahtarlik, 's', belge, id, 'imza')).toEqual(BAYT)
  expect(api.get).not.toHaveBeenCalled()
})
