import { expect } from 'vitest'
import {
  belgeAlanlari,
  bosTaslak,
  bugun,
  cihazUygula,
  type IslemYonu,
  imeiUygula,
  KARARSIZ,
  kontrolSonucu,
  PAYLASILMADI,
  type Taslak,
} from '@/domain'
import { uyeEkle } from '../isletme'
import { hafizaYaz, modelYaz } from '../katalog/katalog'
import { type Cevap, sunucuDene } from '../sinama'

/** For tests of documents: a shop, and what its phones send. */

type Sunucu = ReturnType<typeof sunucuDene>
type Kisi = ReturnType<Sunucu['kisi']>

export let sunucu: Sunucu
export let sahip: Kisi
export let ece: Kisi
export let can: Kisi
export let shopId: string
export let catalogId: string
let metinler: Record<string, { v: number; sha256: string }>

/** Begins each test with a new shop, where `ece` and `can` work for `sahip`. */
export async function dukkanAc() {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  shopId = sunucu.isletme({ sahipId: sahip.id, city: 'Ankara', moduller: ['stock', 'insights'] })
  ;[ece, can] = ['+905334445566', '+905345556677'].map((phone) => {
    const kisi = sunucu.kisi(phone)
    const uye = { shopId, userId: kisi.id, role: 'staff', canReport: false } as const
    uyeEkle(sunucu.db, uye, sunucu.simdi())
    return kisi
  }) as [Kisi, Kisi]
  sunucu.db.ekle('phone_brands', { name: 'Apple' })
  const modelId = modelYaz(sunucu.db, { brand: 'Apple', model: 'iPhone 13' })
  catalogId = hafizaYaz(sunucu.db, modelId, 128)
  const { documents } = (await sunucu.misafir('GET', '/legal/current')).govde
  metinler = Object.fromEntries(
    documents.map(({ docKey, version: v, sha256 }: Record<string, string>) => [
      docKey,
      { v, sha256 },
    ]),
  )
}

// Months go by in these tests, so everybody signs in for each call.
export const iste = (kim: Kisi, metot: 'GET' | 'POST' | 'DELETE', yol: string, govde?: unknown) =>
  sunucu.kisi(kim.phone).iste(metot, `/shops/${shopId}/${yol}`, govde)
export const oku = async (yol: string, kim = sahip) => (await iste(kim, 'GET', yol)).govde

// --- What a phone sends. The server opens nothing, so bytes that look sealed will do.

let sira = 0
export const muhur = () =>
  Buffer.from([1, 0, 1, ...Array(60).fill(++sira % 256)]).toString('base64')
export const muhurluDosya = () => new Uint8Array(200).fill(1)
export const yukle = async () =>
  (await iste(sahip, 'POST', 'files', muhurluDosya())).govde.id as string

export const [ilk, ikinci, ucuncu] = [
  '354110132048173',
  '358881014172630',
  '352275186309425',
] as const
export const imeiBidx = (imei: string) => imei.padStart(32, '0')
/** Of everybody who keeps their identity number to themselves. */
const GIZLI_TC = 'f'.repeat(32)

const KISI = {
  fullName: 'Ayşe Kaya',
  tcNo: '11111111111',
  birthDate: '5.3.1990',
  address: PAYLASILMADI,
  phone: '0532 123 45 67',
  guardian: { fullName: '', tcNo: '', phone: '', relation: '' },
}

/** The plain fields of a finished draft, by the phone's own rules. */
async function alanlar(kind: IslemYonu, imei: string) {
  const sorgu = await iste(sahip, 'POST', 'imei-lookups', { imei, context: kind })
  const edevlet = { result: 'import_registered', checkedAt: '2026-03-02T08:58:00.000Z' } as const
  const sorulan = { imei1: imei, imei2: null, lookup: sorgu.govde }
  const kontrol = kontrolSonucu(sorulan, null, { ...KARARSIZ, edevlet })
  const taslak = imeiUygula(bosTaslak(kind), kontrol, sunucu.simdi())
  const cihaz = cihazUygula(taslak.cihaz, {
    katalog: { id: catalogId, brand: 'Apple', model: 'iPhone 13', storageGb: 128 },
    pil: '87',
    ekran: 9,
    govde: 8,
    garantiTur: 'none',
    kutu: true,
    fatura: false,
    kamera: true,
    parcalar: ['battery'],
  })
  const dolu: Taslak = {
    ...taslak,
    cihaz,
    kisi: KISI,
    kontrol: { account_signed_out: true, frp_off: true },
    fiyat: kind === 'purchase' ? '20.000' : '25.000',
  }
  const bilinen = { usdTry: '43.5000', legal: metinler }
  return belgeAlanlari(dolu, bugun(sunucu.simdi()), bilinen)
}

export const telefon = async (kind: IslemYonu, imei: string, degisen: object = {}) => ({
  ...(await alanlar(kind, imei)),
  imeiBidx: imeiBidx(imei),
  docEnc: muhur(),
  deviceEnc: muhur(),
  photoFileIds: [] as string[],
  ...degisen,
})
const imzali = async () => ({
  keyVersion: 1,
  customerTcBidx: GIZLI_TC,
  customerEnc: muhur(),
  signatureFileId: await yukle(),
})

export const alim = async (imei: string, degisen: object = {}) => ({
  ...(await telefon('purchase', imei)),
  ...(await imzali()),
  ...degisen,
})
export const satis = async (imei: string, degisen: object = {}) => ({
  ...(await telefon('sale', imei)),
  ...(await imzali()),
  ...degisen,
})
export type Satir = Awaited<ReturnType<typeof telefon>>
/** A batch of two phones. */
export const toplu = async (lines: [Satir, Satir], degisen: object = {}) => {
  const [{ kind, minorWithGuardian, idPhotoConsent, usdTry, legalVersions }] = lines
  return {
    ...{ kind, minorWithGuardian, idPhotoConsent, usdTry, legalVersions },
    ...(await imzali()),
    batchId: crypto.randomUUID(),
    batchEnc: muhur(),
    lines,
    ...degisen,
  }
}
export const stoktan = (deviceId: string) => ({ deviceId, deviceEnc: undefined })

export const kes = (govde: object, kim = sahip) => iste(kim, 'POST', 'documents', govde)
export const kesildi = async (govde: object, kim = sahip) => {
  const { durum, govde: cevap } = await kes(govde, kim)
  expect(durum, JSON.stringify(cevap)).toBe(200)
  return cevap
}
export const iptal = (yol: string, kim = sahip, reason = 'Yanlış kişi') =>
  iste(kim, 'POST', `${yol}/cancel`, { reason })
export const kod = ({ durum, govde }: Cevap) => [durum, govde.error.code]

export const eldekiler = async () =>
  (await oku('documents/stock')).devices.map(({ id }: { id: string }) => id)
export const liste = async (sorgu = '') =>
  (await oku(`documents?limit=200${sorgu}`)).documents as Record<string, unknown>[]
export const numaralar = async (sorgu?: string) => (await liste(sorgu)).map(({ docNo }) => docNo)
export const islemler = () =>
  sunucu.db.hepsi('SELECT kind, amount, days FROM phone_trades ORDER BY at')
