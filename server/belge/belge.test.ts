import { beforeEach, describe, expect, it } from 'vitest'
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
import { isiYap } from '../isler'
import { uyeEkle } from '../isletme'
import { hafizaYaz, modelYaz } from '../katalog/katalog'
import { type Cevap, sunucuDene } from '../sinama'
import { DAKIKA, GUN } from '../zaman'

type Sunucu = ReturnType<typeof sunucuDene>
type Kisi = ReturnType<Sunucu['kisi']>

let sunucu: Sunucu
let sahip: Kisi
let ece: Kisi
let can: Kisi
let shopId: string
let catalogId: string
let metinler: Record<string, { v: number; sha256: string }>

beforeEach(async () => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  shopId = sunucu.isletme({ sahipId: sahip.id, city: 'Ankara', moduller: ['stock'] })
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
})

// Months go by in these tests, so everybody signs in for each call.
const iste = (kim: Kisi, metot: 'GET' | 'POST' | 'DELETE', yol: string, govde?: unknown) =>
  sunucu.kisi(kim.phone).iste(metot, `/shops/${shopId}/${yol}`, govde)
const oku = async (yol: string, kim = sahip) => (await iste(kim, 'GET', yol)).govde

// --- What a phone sends. The server opens nothing, so bytes that look sealed will do.

let sira = 0
const muhur = () => Buffer.from([1, 0, 1, ...Array(60).fill(++sira % 256)]).toString('base64')
const muhurluDosya = () => new Uint8Array(200).fill(1)
const yukle = async () => (await iste(sahip, 'POST', 'files', muhurluDosya())).govde.id as string

const IMEILER = ['354110132048173', '358881014172630', '352275186309425'] as const
const imeiBidx = (imei: string) => imei.padStart(32, '0')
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

const telefon = async (kind: IslemYonu, imei: string, degisen: object = {}) => ({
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

const alim = async (imei: string, degisen: object = {}) => ({
  ...(await telefon('purchase', imei)),
  ...(await imzali()),
  ...degisen,
})
const satis = async (imei: string, degisen: object = {}) => ({
  ...(await telefon('sale', imei)),
  ...(await imzali()),
  ...degisen,
})
const stoktan = (deviceId: string) => ({ deviceId, deviceEnc: undefined })

const kes = (govde: object, kim = sahip) => iste(kim, 'POST', 'documents', govde)
const kesildi = async (govde: object, kim = sahip) => {
  const { durum, govde: cevap } = await kes(govde, kim)
  expect(durum, JSON.stringify(cevap)).toBe(200)
  return cevap
}
const iptal = (yol: string, kim = sahip, reason = 'Yanlış kişi') =>
  iste(kim, 'POST', `${yol}/cancel`, { reason })
const kod = ({ durum, govde }: Cevap) => [durum, govde.error.code]

const eldekiler = async () =>
  (await oku('documents/stock')).devices.map(({ id }: { id: string }) => id)
const liste = async (sorgu = '') =>
  (await oku(`documents?limit=200${sorgu}`)).documents as Record<string, unknown>[]
const numaralar = async (sorgu?: string) => (await liste(sorgu)).map(({ docNo }) => docNo)
const islemler = () => sunucu.db.hepsi('SELECT kind, amount, days FROM phone_trades ORDER BY at')

const [ilk, ikinci, ucuncu] = IMEILER

describe('a document', () => {
  it('is handed back as it was issued, with what the server itself knew of the phone', async () => {
    const [foto, kimlik] = [await yukle(), await yukle()]
    const govde = await alim(ilk, {
      networkResult: 'hidden',
      photoFileIds: [foto],
      idPhotoConsent: true,
      idPhotoFileId: kimlik,
    })
    const kesim = await kesildi(govde, ece)
    expect(kesim).toEqual({
      docId: expect.any(String),
      docNo: '2026-00001',
      retainUntil: '2036-03-02',
      deviceId: expect.any(String),
    })
    const belge = await oku(`documents/${kesim.docId}`, can)
    const acik = Object.entries(govde).filter(
      ([ad]) => !/Enc$|Bidx$|FileIds?$|^key|^minor/.test(ad),
    )
    expect(belge).toMatchObject({
      ...Object.fromEntries(acik),
      networkResult: 'clear',
      faceidOk: null,
      edevletNote: null,
      id: kesim.docId,
      docNo: '2026-00001',
      status: 'issued',
      createdAt: expect.stringMatching(/^2026-03-02T09:00:00/),
      createdBy: ece.id,
      encPayload: govde.docEnc,
      files: { signature: govde.signatureFileId, idPhoto: kimlik, photos: [foto] },
      hasPdf: false,
      batchId: null,
      swap: null,
      replacedBy: null,
    })
    expect((await oku('documents/stock')).devices).toEqual([
      {
        id: kesim.deviceId,
        imeiBidx: govde.imeiBidx,
        encPayload: govde.deviceEnc,
        acquiredAt: belge.createdAt,
        priceTry: '20000.00',
        catalogId,
        modelSource: 'catalog',
        deviceKind: 'used',
        batteryHealth: 87,
        screenScore: 9,
        bodyScore: 8,
        screenCracked: false,
        backGlassCracked: false,
        cosmeticGrade: 'B',
        warrantyType: 'none',
        warrantyMonthsLeft: 0,
        hasBox: true,
        hasInvoice: false,
        replacedParts: ['battery'],
        faceidOk: null,
        cameraOk: true,
      },
    ])
    // What the shop says the phone is, the server learns.
    expect((await sunucu.misafir('POST', '/public/imei-model', { imei: ilk })).govde.model).toBe(
      'iPhone 13',
    )
  })

  it('exists once, or not at all', async () => {
    const govde = await alim(ilk)
    const { docId } = await kesildi(govde)
    // A phone that got no answer finds the document by its lookup; sending it again makes no second.
    expect(await liste()).toMatchObject([{ id: docId, lookupId: govde.lookupId }])
    expect(kod(await kes({ ...govde, signatureFileId: await yukle() }))).toEqual([
      409,
      'imei_sorgusu_kullanildi',
    ])

    const eski = await alim(ikinci)
    sunucu.ilerlet(31 * DAKIKA)
    expect(kod(await kes(eski))).toEqual([409, 'imei_sorgusu_eski'])

    // Whatever refuses it takes all of it back: number, stock, lookup and trade.
    const yarim = await alim(ikinci, { photoFileIds: [crypto.randomUUID()] })
    expect(kod(await kes(yarim))).toEqual([409, 'dosya_yok'])
    expect(await numaralar()).toEqual(['2026-00001'])
    expect(await eldekiler()).toHaveLength(1)
    expect(islemler()).toHaveLength(1)
    const { docNo } = await kesildi({ ...yarim, photoFileIds: [] })
    expect(docNo).toBe('2026-00002')
  })

  it('gets a number without gaps, however many phones issue at once, and from 1 each year', async () => {
    const govdeler = await Promise.all(
      Array.from({ length: 6 }, (_, sira) => alim(ilk, { imeiBidx: imeiBidx(String(sira)) })),
    )
    const kesimler = await Promise.all(govdeler.map((govde, i) => kes(govde, i % 2 ? ece : can)))
    expect(kesimler.map(({ govde }) => govde.docNo).sort()).toEqual(
      [1, 2, 3, 4, 5, 6].map((no) => `2026-0000${no}`),
    )
    const anlar = (await liste()).map(({ createdAt }) => createdAt)
    expect(new Set(anlar).size).toBe(6)

    // Half past midnight on New Year's Day in Istanbul.
    sunucu.ilerlet(Date.parse('2026-12-31T21:30:00Z') - sunucu.simdi())
    expect((await kesildi(await alim(ilk))).docNo).toBe('2027-00001')
  })

  it('rests on a lookup of this shop and this phone, whose warning was read', async () => {
    const komsu = sunucu.kisi('+905337778899')
    const komsuDukkani = sunucu.isletme({ sahipId: komsu.id, taxNo: '1111111114' })
    const sorgu = { imei: ilk, context: 'purchase' }
    const yabanci = await komsu.iste('POST', `/shops/${komsuDukkani}/imei-lookups`, sorgu)
    const { lookupId } = yabanci.govde
    expect((await kes(await alim(ilk, { lookupId }))).durum).toBe(404)

    const kapali = { edevletResult: 'closed_lost_stolen', registration: 'unknown' }
    const retler: object[] = [
      { tac: ikinci.slice(0, 8) },
      kapali,
      { checklist: { account_signed_out: true, frp_off: false } },
      { deviceEnc: undefined },
      { idPhotoConsent: true },
      { idPhotoFileId: await yukle() },
      { catalogId: crypto.randomUUID() },
      { priceTry: '0.00' },
      { customerEnc: 'açık ad' },
      { legalVersions: { customer_notice: { v: 9, sha256: 'ab'.repeat(32) } } },
    ]
    for (const ret of retler) {
      expect((await kes(await alim(ilk, ret))).durum, JSON.stringify(ret)).toBe(400)
    }
    expect(await liste()).toEqual([])
    await kesildi(await alim(ilk, { ...kapali, overrideWarning: true }))
    expect((await komsu.iste('GET', `/shops/${shopId}/documents`)).durum).toBe(403)
  })

  it('is cancelled by the owner or who issued it, and replaced once', async () => {
    const { docId, deviceId } = await kesildi(await alim(ilk), ece)
    const yol = `documents/${docId}`
    expect((await iptal(yol, can)).durum).toBe(403)
    expect((await iptal(yol, ece, ' ab ')).durum).toBe(400)
    expect(kod(await kes(await alim(ilk, { replaces: docId })))).toEqual([409, 'yerine_kesilmez'])

    const { govde: belge } = await iptal(yol, ece, ' Ad yanlış yazılmış ')
    expect(belge).toMatchObject({
      status: 'cancelled',
      cancelReason: 'Ad yanlış yazılmış',
      cancelledAt: '2026-03-02T09:00:00.000Z',
    })
    expect((await iptal(yol, ece, 'Ad yanlış yazılmış')).govde).toEqual(belge)
    expect((await iptal(yol)).durum).toBe(409)
    expect(await eldekiler()).toEqual([])
    expect(islemler()).toEqual([])

    // The phone keeps its place in the stock.
    const yeni = await kesildi(await alim(ilk, { replaces: docId }))
    expect(yeni.deviceId).toBe(deviceId)
    expect(await eldekiler()).toEqual([deviceId])
    expect(await oku(yol)).toMatchObject({ replacedBy: yeni.docId })
    expect(kod(await kes(await alim(ilk, { replaces: docId })))).toEqual([409, 'yerine_kesilmis'])
    expect((await kes(await satis(ikinci, { replaces: yeni.docId }))).durum).toBe(409)
  })

  it('shows its files to members, notes each look, and loses the ID photo with the consent', async () => {
    const [foto, kimlik] = [await yukle(), await yukle()]
    const riza = { idPhotoConsent: true, idPhotoFileId: kimlik }
    const { docId } = await kesildi(await alim(ilk, { photoFileIds: [foto], ...riza }), ece)
    const yol = `documents/${docId}`
    const { docId: digeri } = await kesildi(await alim(ikinci))
    expect((await iste(can, 'GET', `${yol}/files/${kimlik}`)).durum).toBe(200)
    expect((await iste(can, 'GET', `documents/${digeri}/files/${kimlik}`)).durum).toBe(404)
    expect(kod(await kes(await alim(ucuncu, { photoFileIds: [foto] })))).toEqual([409, 'dosya_yok'])

    expect((await iste(can, 'DELETE', `${yol}/id-photo`)).durum).toBe(403)
    const { govde: silinen } = await iste(ece, 'DELETE', `${yol}/id-photo`)
    expect(silinen).toMatchObject({
      files: { idPhoto: null, photos: [foto] },
      idPhotoDeletedAt: '2026-03-02T09:00:00.000Z',
      status: 'issued',
    })
    expect((await iste(ece, 'DELETE', `${yol}/id-photo`)).govde).toEqual(silinen)
    expect((await iste(sahip, 'GET', `${yol}/files/${kimlik}`)).durum).toBe(404)
    expect(sunucu.db.hepsi('SELECT userId, event, recordId FROM trade_access_log')).toEqual([
      { userId: can.id, event: 'file_read', recordId: docId },
      { userId: ece.id, event: 'id_photo_deleted', recordId: docId },
    ])
  })

  it('takes the newest PDF while it is valid', async () => {
    const { docId } = await kesildi(await alim(ilk))
    const pdf = () => iste(can, 'POST', `documents/${docId}/pdf`, muhurluDosya())
    expect((await pdf()).govde).toMatchObject({ id: docId, hasPdf: true })
    expect((await pdf()).durum).toBe(200)
    expect(await liste()).toMatchObject([{ hasPdf: true }])
    const dosyalar = 'SELECT count(*) AS adet FROM sealed_files WHERE recordId = ?'
    expect(sunucu.db.tek(dosyalar, docId)).toEqual({ adet: 2 })
    await iptal(`documents/${docId}`)
    expect((await pdf()).durum).toBe(409)
  })

  it('loses everything but number, date and amount when its time is over', async () => {
    const foto = await yukle()
    const { docId } = await kesildi(
      await alim(ilk, {
        photoFileIds: [foto],
        edevletResult: 'other',
        edevletNote: 'Ayşe bekliyor',
      }),
    )
    await iptal(`documents/${docId}`, sahip, 'Ayşe vazgeçti')
    const imhaEt = () => isiYap(sunucu.db, 'documents.purge', sunucu.simdi())
    sunucu.ilerlet(Date.parse('2036-03-02T20:59:00Z') - sunucu.simdi())
    imhaEt()
    expect(await oku(`documents/${docId}`)).toMatchObject({ status: 'cancelled' })
    sunucu.ilerlet(2 * DAKIKA)
    imhaEt()
    expect(await oku(`documents/${docId}`)).toMatchObject({
      status: 'purged',
      docNo: '2026-00001',
      priceTry: '20000.00',
      lookupId: null,
      encPayload: null,
      edevletNote: null,
      cancelReason: null,
      files: { signature: null, idPhoto: null, photos: [] },
    })
    expect(await liste()).toMatchObject([{ status: 'purged', lookupId: null, encPayload: null }])
    expect(sunucu.db.hepsi('SELECT * FROM sealed_files')).toEqual([])
    expect(sunucu.db.hepsi('SELECT * FROM stock_devices')).toEqual([])
    expect((await iptal(`documents/${docId}`)).durum).toBe(409)
  })
})

describe('the stock', () => {
  it('loses a phone to the first of two sales, and has it back when that one is cancelled', async () => {
    const { deviceId } = await kesildi(await alim(ilk))
    sunucu.ilerlet(9 * GUN + DAKIKA)
    const [a, b] = [await satis(ilk, stoktan(deviceId)), await satis(ilk, stoktan(deviceId))]
    const cevaplar = await Promise.all([kes(a, ece), kes(b, can)])
    const satilan = cevaplar.find(({ durum }) => durum === 200)
    const kalan = cevaplar.find(({ durum }) => durum !== 200)
    expect(kalan && kod(kalan)).toEqual([409, 'stokta_yok'])
    expect(satilan?.govde).not.toHaveProperty('deviceId')
    expect(await eldekiler()).toEqual([])
    expect(islemler()).toEqual([
      { kind: 'purchase', amount: 2_000_000, days: null },
      { kind: 'sale', amount: 2_500_000, days: 9 },
    ])

    await iptal(`documents/${satilan?.govde.docId}`)
    expect(await eldekiler()).toEqual([deviceId])
    expect(islemler()).toHaveLength(1)
  })

  it('loses a phone that is sold without naming its entry', async () => {
    const { deviceId } = await kesildi(await alim(ilk))
    const { docId } = await kesildi(await satis(ilk))
    expect(await eldekiler()).toEqual([])
    await iptal(`documents/${docId}`)
    expect(await eldekiler()).toEqual([deviceId])
  })

  it.each(['first', 'second'])(
    'has a phone that was sold twice back with the other sale, %s cancelled first',
    async (once) => {
      const { deviceId } = await kesildi(await alim(ilk))
      const satislar = [await kesildi(await satis(ilk, stoktan(deviceId)))]
      satislar.push(await kesildi(await satis(ilk)))
      if (once === 'second') satislar.reverse()
      const kalanlar = []
      for (const { docId } of satislar) {
        await iptal(`documents/${docId}`)
        kalanlar.push((await eldekiler()).length)
      }
      expect(kalanlar).toEqual([0, 1])
    },
  )

  it('has a phone once that was bought back before its sale was cancelled', async () => {
    await kesildi(await alim(ilk))
    const { docId } = await kesildi(await satis(ilk))
    const { deviceId } = await kesildi(await alim(ilk))
    await iptal(`documents/${docId}`)
    expect(await eldekiler()).toEqual([deviceId])
  })

  it('takes in a phone that the shop never bought when its sale is cancelled', async () => {
    const { docId } = await kesildi(await satis(ilk))
    expect(await eldekiler()).toEqual([])
    await iptal(`documents/${docId}`)
    const { devices } = await oku('documents/stock')
    expect(devices).toMatchObject([{ acquiredAt: null, priceTry: null, batteryHealth: 87 }])
    await kesildi(await satis(ilk, { replaces: docId, ...stoktan(devices[0].id) }))
    expect(await eldekiler()).toEqual([])
  })

  it.each([
    ['after', true],
    ['before', false],
  ])(
    'doesn’t get a phone back that was sold %s its purchase was cancelled, to be written anew',
    async (_, once) => {
      const { docId, deviceId } = await kesildi(await alim(ilk))
      if (once) await iptal(`documents/${docId}`)
      const { docId: satisId } = await kesildi(await satis(ilk))
      if (!once) await iptal(`documents/${docId}`)
      await kesildi(await alim(ilk, { replaces: docId }))
      expect(await eldekiler()).toEqual([])
      await iptal(`documents/${satisId}`)
      expect(await eldekiler()).toEqual([deviceId])
    },
  )
})

describe('a trade-in', () => {
  const takas = async (verilen: object = {}, alinan: object = {}) =>
    iste(ece, 'POST', 'swaps', {
      purchase: await alim(ilk, verilen),
      sale: await satis(ikinci, { priceTry: '25000.50', ...alinan }),
    })

  it('makes two documents that are cancelled together, and gives the difference back', async () => {
    const { govde: kesim } = await takas()
    const { docId: alisId } = kesim.purchase
    const { docId: satisId } = kesim.sale
    expect(kesim).toEqual({
      swapId: expect.any(String),
      diffTry: '5000.50',
      purchase: { docId: alisId, docNo: '2026-00001' },
      sale: { docId: satisId, docNo: '2026-00002' },
    })
    const swap = {
      purchaseDocId: alisId,
      purchaseDocNo: '2026-00001',
      saleDocId: satisId,
      saleDocNo: '2026-00002',
      diffTry: '5000.50',
      status: 'issued',
    }
    expect(await oku(`documents/${alisId}`)).toMatchObject({ swap })
    expect(await oku(`documents/${satisId}`)).toMatchObject({ swap })
    expect(await liste()).toMatchObject([{ deviceCount: null }, { deviceCount: null }])
    expect(await eldekiler()).toHaveLength(1)

    const isle = (refId: string) => iste(ece, 'POST', 'kasa/belge', { refId, method: 'kart' })
    expect(kod(await isle(satisId))).toEqual([409, 'takas_farki'])
    expect((await isle(kesim.swapId)).govde).toMatchObject({ dir: 'giris', amountTry: '5000.50' })
    await iptal(`documents/${alisId}`, ece)
    expect(await oku(`documents/${satisId}`)).toMatchObject({
      status: 'cancelled',
      swap: { status: 'cancelled' },
    })
    const { moves, totals } = await oku('kasa/gun/2026-03-02')
    expect(moves).toMatchObject([
      { source: 'belge_iade', dir: 'cikis', method: 'kart', amountTry: '5000.50' },
      { source: 'belge', refNo: '2026-00001 + 2026-00002' },
    ])
    expect(totals.net).toBe('0.00')
    // Cancelled on top of its refund, the payment would leave the cash book twice.
    const hareketiSil = ({ id }: { id: string }) =>
      iste(sahip, 'POST', `kasa/hareket/${id}/iptal`, { reason: 'Yanlış' })
    expect(kod(await hareketiSil(moves[1]))).toEqual([409, 'iadesi_var'])
    expect((await hareketiSil(moves[0])).durum).toBe(200)
    expect((await hareketiSil(moves[1])).durum).toBe(200)
  })

  it('makes neither when one half is refused', async () => {
    expect(kod(await takas({}, stoktan(crypto.randomUUID())))).toEqual([409, 'stokta_yok'])
    expect((await takas({ kind: 'sale' })).durum).toBe(400)
    expect(await liste()).toEqual([])
    expect(await eldekiler()).toEqual([])
  })
})

describe('a batch', () => {
  const satir = (imei: string, degisen?: object) => telefon('purchase', imei, degisen)
  type Satir = Awaited<ReturnType<typeof satir>>
  const toplu = async (lines: [Satir, Satir], degisen: object = {}) => {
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
  const topluKes = (govde: object, kim = sahip) => iste(kim, 'POST', 'document-batches', govde)

  it('is one paper, with a document for each phone', async () => {
    const foto = await yukle()
    const lines: [Satir, Satir] = [
      await satir(ilk, { photoFileIds: [foto] }),
      await satir(ikinci, { priceTry: '12500.50' }),
    ]
    const govde = await toplu(lines)
    const { govde: kesim } = await topluKes(govde, ece)
    expect(kesim).toEqual({
      batchId: govde.batchId,
      docNo: '2026-00001',
      totalTry: '32500.50',
      retainUntil: '2036-03-02',
      lines: [{ deviceId: expect.any(String) }, { deviceId: expect.any(String) }],
    })
    const batch = await oku(`document-batches/${govde.batchId}`)
    expect(batch).toMatchObject({
      id: govde.batchId,
      totalTry: '32500.50',
      deviceCount: 2,
      encPayload: govde.batchEnc,
      files: { signature: govde.signatureFileId, idPhoto: null },
      lines: [
        { line: 1, docNo: '2026-00001-1', priceTry: '20000.00', networkResult: 'clear' },
        { line: 2, docNo: '2026-00001-2', deviceId: kesim.lines[1].deviceId, status: 'issued' },
      ],
    })
    expect(await liste()).toMatchObject([
      { id: govde.batchId, deviceCount: 2, priceTry: '32500.50', encPayload: govde.batchEnc },
    ])

    const ilki = `documents/${batch.lines[0].id}`
    expect(await oku(ilki)).toMatchObject({
      batchId: govde.batchId,
      encPayload: lines[0].docEnc,
      lookupId: lines[0].lookupId,
      files: { signature: null, idPhoto: null, photos: [foto] },
    })
    expect((await iste(can, 'GET', `${ilki}/files/${foto}`)).durum).toBe(200)
    // What is done to one is done to all.
    expect((await iptal(ilki)).durum).toBe(404)
    expect((await iptal(`document-batches/${govde.batchId}`, can)).durum).toBe(403)
    const { govde: iptalEdilen } = await iptal(`document-batches/${govde.batchId}`, ece)
    expect(iptalEdilen).toMatchObject({ status: 'cancelled', lines: [{ status: 'cancelled' }, {}] })
    expect(await eldekiler()).toEqual([])

    const yeni = await toplu([await satir(ilk), await satir(ikinci)], {
      replaces: govde.batchId,
    })
    expect((await topluKes(yeni)).govde.lines).toEqual(kesim.lines)
  })

  it('that is sent again is the one that was issued', async () => {
    const govde = await toplu([await satir(ilk), await satir(ikinci)])
    expect((await iste(sahip, 'GET', `document-batches/${govde.batchId}`)).durum).toBe(404)
    const { govde: kesim } = await topluKes(govde)
    const yeniden = { ...govde, batchEnc: muhur(), signatureFileId: await yukle() }
    expect((await topluKes(yeniden)).govde).toEqual(kesim)
    const [a, b] = govde.lines
    for (const fark of [{ priceTry: '1.00' }, { imeiBidx: imeiBidx(ucuncu) }]) {
      const baska = { ...govde, lines: [{ ...a, ...fark }, b] }
      expect((await topluKes(baska)).durum, JSON.stringify(fark)).toBe(409)
    }
    expect(await liste()).toMatchObject([{ encPayload: govde.batchEnc }])
  })

  it('is refused for one phone, and says for which', async () => {
    const satirlar: [Satir, Satir] = [
      await satir(ilk),
      await satir(ikinci, { lookupId: crypto.randomUUID() }),
    ]
    const { durum, govde } = await topluKes(await toplu(satirlar))
    expect([durum, govde.error.message]).toEqual([404, expect.stringMatching(/^2\. cihaz: /)])
    const ikiKez: [Satir, Satir] = [await satir(ilk), await satir(ilk)]
    expect((await topluKes(await toplu(ikiKez))).durum).toBe(400)
    expect(await liste()).toEqual([])
    expect(await eldekiler()).toEqual([])
  })
})

it('lists the newest first, in pages that neither lose nor repeat one, by kind and day', async () => {
  await kesildi(await alim(ilk))
  // The last minute of the day in Istanbul, and the first of the next.
  sunucu.ilerlet(Date.parse('2026-03-02T20:59:30Z') - sunucu.simdi())
  await kesildi(await satis(ikinci))
  sunucu.ilerlet(DAKIKA)
  const { docId } = await kesildi(await alim(ucuncu))
  await iptal(`documents/${docId}`)

  expect(await numaralar()).toEqual(['2026-00003', '2026-00002', '2026-00001'])
  expect(await numaralar('&kind=purchase')).toEqual(['2026-00003', '2026-00001'])
  expect(await numaralar('&kind=purchase&status=issued')).toEqual(['2026-00001'])
  expect(await numaralar('&from=2026-03-02&to=2026-03-02')).toEqual(['2026-00002', '2026-00001'])
  expect(await numaralar('&from=2026-03-03')).toEqual(['2026-00003'])
  const { documents: sayfa } = await oku('documents?limit=2')
  expect(await numaralar(`&before=${sayfa[1].createdAt}`)).toEqual(['2026-00001'])
  expect(await oku('documents/usage')).toEqual({ used: 3 })
})

it('posts a document’s money once, and gives it back with the document', async () => {
  const { docId } = await kesildi(await alim(ilk))
  const isle = (method: string) => iste(ece, 'POST', 'kasa/belge', { refId: docId, method })
  const { govde: hareket } = await isle('havale')
  expect(hareket).toMatchObject({
    dir: 'cikis',
    amountTry: '20000.00',
    source: 'belge',
    refNo: '2026-00001',
  })
  expect((await isle('nakit')).govde).toEqual(hareket)

  const gun = 'kasa/gun/2026-03-02'
  await iste(sahip, 'POST', `${gun}/kapat`, { countedTry: '0.00', reason: null })
  expect(kod(await iptal(`documents/${docId}`))).toEqual([409, 'gun_kapali'])
  expect(await oku(`documents/${docId}`)).toMatchObject({ status: 'issued' })
  sunucu.ilerlet(GUN)
  await iptal(`documents/${docId}`)
  const { moves } = await oku('kasa/gun/2026-03-03')
  expect(moves).toMatchObject([{ source: 'belge_iade', dir: 'giris', method: 'havale' }])
  expect((await isle('nakit')).durum).toBe(409)
})

it('gives a sale one warranty, which ends with it and with the phone’s return', async () => {
  const { docId } = await kesildi(await satis(ilk))
  const yol = `garanti/belge/${docId}`
  const ver = (days: number, nereye = yol) => iste(ece, 'POST', nereye, { days })
  expect(await oku(yol)).toEqual({ warranty: null })
  expect((await ver(45)).durum).toBe(400)
  const { warranty } = (await ver(30)).govde
  expect(warranty).toEqual({
    docId,
    docNo: '2026-00001',
    days: 30,
    startsOn: '2026-03-02',
    endsOn: '2026-03-31',
    active: true,
    canceled: false,
  })
  expect((await ver(30)).govde).toEqual({ warranty })
  expect((await ver(90)).durum).toBe(409)

  const { docId: uzun } = await kesildi(await satis(ikinci, { catalogId: undefined }))
  await ver(365, `garanti/belge/${uzun}`)
  const surenler = async () =>
    (await oku('garanti')).map(({ docNo, model }: Record<string, string>) => [docNo, model])
  expect(await surenler()).toEqual([
    ['2026-00001', 'Apple iPhone 13 128 GB'],
    ['2026-00002', null],
  ])
  const cihazdaki = async (imei: string) => (await oku(`garanti/imei/${imeiBidx(imei)}`)).warranty
  expect(await cihazdaki(ilk)).toEqual(warranty)

  // The last day is covered.
  sunucu.ilerlet(29 * GUN)
  expect(await surenler()).toHaveLength(2)
  sunucu.ilerlet(GUN)
  expect(await surenler()).toEqual([['2026-00002', null]])
  expect(await cihazdaki(ilk)).toBeNull()

  const { docId: alimId } = await kesildi(await alim(ikinci))
  expect(await cihazdaki(ikinci)).toBeNull()
  expect((await ver(30, `garanti/belge/${alimId}`)).durum).toBe(409)
  await iptal(`documents/${alimId}`)
  expect(await cihazdaki(ikinci)).toMatchObject({ docId: uzun })
  await iptal(`documents/${uzun}`)
  expect((await oku(`garanti/belge/${uzun}`)).warranty).toMatchObject({
    active: false,
    canceled: true,
  })
})

it('notes the owner’s audit exports', async () => {
  const denetim = { from: '2026-02-01', to: '2026-03-02', count: 12 }
  expect((await iste(ece, 'POST', 'documents/audit-export', denetim)).durum).toBe(403)
  expect((await iste(sahip, 'POST', 'documents/audit-export', denetim)).durum).toBe(204)
  expect(sunucu.db.hepsi('SELECT userId, event, detail FROM trade_access_log')).toEqual([
    { userId: sahip.id, event: 'audit_export', detail: JSON.stringify(denetim) },
  ])
})

it('keeps the price suggestion that a document names', async () => {
  const { db } = sunucu
  const oner = () => {
    const id = crypto.randomUUID()
    const createdAt = new Date(sunucu.simdi()).toISOString()
    db.ekle('price_suggestions', { id, shopId, createdAt, request: '{}', answer: '{}' })
    return id
  }
  const [suggestionId] = [oner(), oner()]
  await kesildi(await alim(ilk, { suggestionId }))
  sunucu.ilerlet(10 * GUN)
  isiYap(db, 'pricing.suggestions', sunucu.simdi())
  expect(db.hepsi('SELECT id FROM price_suggestions')).toEqual([{ id: suggestionId }])
})
