import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import bwipjs from 'bwip-js/node'
import { describe, expect, it, vi } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { imeiFromText, type OkutKipi, SITE_ADRESI } from '@/domain'
import { taramaBaslat } from './tarama'

const cozucu = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(cozucu)).buffer } })

const KAGIT = { padding: 10, backgroundcolor: 'FFFFFF' }

/** Prints a code and reads its picture, as the browser's camera does. */
async function basVeOku(bcid: string, text: string): Promise<string> {
  const resim = await bwipjs.toBuffer({ bcid, text, scale: 3, ...KAGIT })
  const [okunan] = await readBarcodes(new Uint8Array(resim))
  return okunan?.text ?? 'okunamadı'
}

function hedefKur() {
  const diger = { fatura: vi.fn(), servis: vi.fn(), urun: vi.fn() }
  return { bulundu: vi.fn(), uyar: vi.fn(), diger }
}

const IMEI = '356938035643809'
const FATURA = `{"vkntckn":"1234567890","avkntckn":"10000000146","senaryo":"EARSIVFATURA","tip":"SATIS",
"tarih":"2026-03-02","no":"GIB2026000000001","ettn":"0E3B9C1A-7A53-4F0C-9C1B-2F5D8E6A7B90",
"parabirimi":"TRY","kdvmatrah(20)":"20000.00","hesaplanankdv(20)":"4000.00","odenecek":"24000.00"}`

describe('a printed code', () => {
  it.each<[string, OkutKipi, string, string, 'bulundu' | 'fatura' | 'servis' | 'urun', unknown]>([
    ['IMEI', 'cihaz', 'code128', IMEI, 'bulundu', { imei1: IMEI }],
    ['IMEI', 'cihaz', 'datamatrix', `IMEI1: ${IMEI}`, 'bulundu', { imei1: IMEI }],
    ['invoice', 'cihaz', 'qrcode', FATURA, 'fatura', { odenecek: '24000.00' }],
    ['receipt', 'cihaz', 'qrcode', `${SITE_ADRESI}/servis/ABCDEFG2`, 'servis', 'ABCDEFG2'],
    ['product', 'urun', 'ean13', '8690000000012', 'urun', '8690000000012'],
  ])('of an %s is reported once', async (_, kip, tur, metin, kime, ne) => {
    const hedef = hedefKur()
    const tarama = taramaBaslat()
    const okunan = await basVeOku(tur, metin)
    tarama.kod(hedef, okunan, kip)
    tarama.kod(hedef, okunan, kip)
    const cagrilan = kime === 'bulundu' ? hedef.bulundu : hedef.diger[kime]
    const beklenen = typeof ne === 'string' ? ne : expect.objectContaining(ne as object)
    expect(cagrilan.mock.calls).toEqual([[beklenen]])
    expect(hedef.uyar.mock.calls).toEqual([[null]])
  })

  it.each<[OkutKipi, string, boolean, string]>([
    ['cihaz', '8690000000012', false, 'Bu barkodda IMEI yok'],
    ['cihaz', '8690000000012', true, 'Bu kod tanınmadı'],
    ['urun', IMEI, true, 'Bu bir ürün barkodu değil'],
  ])('that the mode %s has no use for is told: %s', (kip, metin, digerleri, mesaj) => {
    const { diger, ...hedef } = hedefKur()
    taramaBaslat().kod({ ...hedef, ...(digerleri && { diger }) }, metin, kip)
    expect(hedef.uyar).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(mesaj))
    expect(hedef.bulundu).not.toHaveBeenCalled()
  })
})

it('takes the two numbers of a label for one phone, also when it reads on', () => {
  const sonraki = '351856249034711'
  vi.useFakeTimers()
  for (const [surekli, okunanlar] of [
    [false, [IMEI]],
    [true, [IMEI, sonraki]],
  ] as const) {
    const hedef = hedefKur()
    const tarama = taramaBaslat(surekli)
    for (const metin of [IMEI, '356938035643817', IMEI, '356938035643817', sonraki, sonraki]) {
      tarama.kod(hedef, metin, 'cihaz')
      vi.advanceTimersByTime(600)
    }
    expect(hedef.bulundu.mock.calls.map(([{ imei1 }]) => imei1)).toEqual(okunanlar)
  }
  vi.useRealTimers()
})

describe('printed text', () => {
  const alan = { x: 0, y: 0.3, w: 1, h: 0.3 }
  const kare = (y: number) => ({ barkodlar: [], kutular: [{ text: IMEI, x: 0, y, w: 1, h: 0.1 }] })

  it('counts after two equal frames, and only in the frame on the screen', () => {
    const hedef = hedefKur()
    const tarama = taramaBaslat()
    for (const y of [0.1, 0.1, 0.5, 0.1, 0.5]) tarama.kare(hedef, kare(y), alan)
    expect(hedef.bulundu).not.toHaveBeenCalled()
    tarama.kare(hedef, kare(0.5), alan)
    expect(hedef.bulundu).toHaveBeenCalledOnce()
  })

  it('counts after two equal pictures', () => {
    const hedef = hedefKur()
    const tarama = taramaBaslat()
    for (const metin of [IMEI, '', IMEI]) tarama.yazi(hedef, imeiFromText([metin]))
    expect(hedef.bulundu).not.toHaveBeenCalled()
    tarama.yazi(hedef, imeiFromText([IMEI]))
    expect(hedef.bulundu).toHaveBeenCalledOnce()
  })
})
