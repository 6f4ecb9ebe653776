import { beforeEach, describe, expect, it } from 'vitest'
import { DAKIKA, GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'
import {
  alim,
  can,
  catalogId,
  dukkanAc,
  ece,
  eldekiler,
  ikinci,
  ilk,
  imeiBidx,
  iptal,
  islemler,
  iste,
  kes,
  kesildi,
  kod,
  liste,
  muhurluDosya,
  numaralar,
  oku,
  sahip,
  satis,
  shopId,
  sunucu,
  ucuncu,
  yukle,
} from './sinama'

beforeEach(dukkanAc)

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
        warrantyMonthsLeft: null,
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

    expect((await iptal(yol, ece, ' Ad yanlış yazılmış ')).govde).toMatchObject({
      status: 'cancelled',
      cancelReason: 'Ad yanlış yazılmış',
      cancelledAt: '2026-03-02T09:00:00.000Z',
    })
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
    expect(sunucu.db.hepsi('SELECT id FROM imei_lookups WHERE imei = ?', ilk)).toEqual([])
    expect((await iptal(`documents/${docId}`)).durum).toBe(409)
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
