import { readFileSync } from 'node:fs'
import { beforeEach, describe, expect, it } from 'vitest'
import { b64, buildAad, createCrypto } from '@/crypto'
import {
  type BildirimFormu,
  bildirimFormuDenetle,
  bugun,
  magdurAad,
  type NetworkReport,
} from '@/domain'
import { uyeEkle } from '../isletme'
import { hafizaYaz, modelYaz } from '../katalog/katalog'
import { ORNEK_KANIT_PAROLASI } from '../ornek'
import { sunucuDene } from '../sinama'
import { metinYayinla } from '../sozlesme'
import { GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'
import {
  AG_IMEILERI,
  bildireniAskiyaAl,
  itirazlariKabulEt,
  itirazlariReddet,
  kanitAc,
  kayipReddet,
  kayipYayinla,
  modelOgren,
  sorguyuKullan,
} from '.'

type Sunucu = ReturnType<typeof sunucuDene>
type Kisi = ReturnType<Sunucu['kisi']>
type Dukkan = Kisi & { shopId: string }

let sunucu: Sunucu
/** In Bursa, where phones get lost. */
let ada: Dukkan
/** In Ankara, where they turn up. */
let ulus: Dukkan
beforeEach(() => {
  sunucu = sunucuDene()
  ada = dukkan('+905337778899', { name: 'Ada İletişim', city: 'Bursa' })
  ulus = dukkan('+905358889900', { name: 'Ulus GSM', city: 'Ankara' })
})

function dukkan(phone: string, bilgi: Parameters<Sunucu['isletme']>[0] | object): Dukkan {
  const sahip = sunucu.kisi(phone)
  return { ...sahip, shopId: sunucu.isletme({ sahipId: sahip.id, ...bilgi }) }
}

function calisan(shopId: string, canReport: boolean): Dukkan {
  const kisi = sunucu.kisi(canReport ? '+905321110001' : '+905321110002')
  uyeEkle(sunucu.db, { shopId, userId: kisi.id, role: 'staff', canReport }, sunucu.simdi())
  return { ...kisi, shopId }
}

// Months go by in these tests, so everybody signs in for each call.
const gonder = ({ phone, shopId }: Dukkan, yol: string, govde: unknown = {}) =>
  sunucu.kisi(phone).iste('POST', `/shops/${shopId}/${yol}`, govde)
const oku = async ({ phone, shopId }: Dukkan, yol: string) =>
  (await sunucu.kisi(phone).iste('GET', `/shops/${shopId}/${yol}`)).govde

const IMEI = AG_IMEILERI.temiz

async function taahhut() {
  const { documents } = (await sunucu.misafir('GET', '/legal/current')).govde
  return documents.find(({ docKey }: { docKey: string }) => docKey === 'report_pledge')
}

const kayip = async (degisen: object = {}) => ({
  imei1: IMEI,
  incidentType: 'shop_theft',
  incidentDate: bugun(sunucu.simdi()),
  city: 'Bursa',
  evidenceKind: 'none',
  onBehalfOfVictim: false,
  edevletReported: false,
  pledge: await taahhut(),
  ...degisen,
})

/** A report of the shop in Bursa that the network shows. */
async function yayindaki(degisen: object = {}): Promise<string> {
  const { reportId } = (await gonder(ada, 'reports', await kayip(degisen))).govde
  kayipYayinla(sunucu.db, reportId, sunucu.simdi())
  return reportId
}

const sorgula = async (kim: Dukkan, imei: string = IMEI) =>
  (await gonder(kim, 'imei-lookups', { imei, context: 'purchase' })).govde
const ilkKayip = async (kim: Dukkan) => (await oku(kim, 'reports')).reports[0]
const haberler = async (kim: Dukkan) =>
  (await oku(kim, 'notifications')).notifications.map(({ kind }: { kind: string }) => kind)

describe('a lookup', () => {
  it('finds only published reports, by either number, and tells their shop once a day', async () => {
    const [imei1, imei2] = [AG_IMEILERI.magdurun, AG_IMEILERI.magdurunIkinci]
    const govde = await kayip({ imei1, imei2, incidentType: 'lost' })
    const { reportId } = (await gonder(ada, 'reports', govde)).govde
    expect(await sorgula(ulus, imei2)).toMatchObject({ matched: false, resultHidden: false })

    kayipYayinla(sunucu.db, reportId, sunucu.simdi())
    expect(await sorgula(ulus, imei2)).toEqual({
      lookupId: expect.any(String),
      tac: null,
      resultHidden: false,
      matched: true,
      status: 'active',
      evidenceBacked: false,
      reporterCity: 'Bursa',
      reporterShopName: 'Ada İletişim',
      incidentDate: govde.incidentDate,
      incidentType: 'lost',
    })
    await sorgula(ulus, imei1)
    await sorgula(ada, imei1)
    expect(await haberler(ada)).toEqual(['report.seen', 'report.published', 'shop.verified'])
    const [{ body, payload }] = (await oku(ada, 'notifications')).notifications
    expect(body).toContain("(IMEI son 4: 4711) cihazı 02.03.2026 tarihinde Ankara'da")
    expect(payload).toEqual({ report_id: reportId })
  })

  it('tells an unverified shop nothing of the report', async () => {
    await yayindaki()
    const yeni = dukkan('+905369990011', { onayli: false })
    const sorgu = await sorgula(yeni)
    expect(sorgu).toEqual({
      lookupId: sorgu.lookupId,
      tac: null,
      resultHidden: true,
      matched: false,
    })
    const itiraz = { lookupId: sorgu.lookupId, reason: 'Faturası bizde duruyor' }
    expect((await gonder(yeni, 'disputes', itiraz)).durum).toBe(404)
    expect((await yeni.iste('GET', `/shops/${yeni.shopId}/network/reports`)).durum).toBe(403)
  })

  it('serves one document', async () => {
    const { lookupId: id } = await sorgula(ulus)
    const baglam = (kim: Dukkan) => gonder(kim, `imei-lookups/${id}/baglam`, { context: 'sale' })
    expect((await baglam(ada)).durum).toBe(404)
    expect((await baglam(ulus)).durum).toBe(204)
    const kullan = (documentId: string) =>
      sorguyuKullan(sunucu.db, { shopId: ulus.shopId, id, documentId })
    kullan('alım')
    expect(kullan('alım')).toMatchObject({ imei: IMEI, context: 'sale', result: 'clear' })
    expect(() => kullan('satış')).toThrow('yeniden sorgulayın')
    expect((await baglam(ulus)).durum).toBe(409)
  })
})

it('knows the model from the table of makers, or from what most shops sold it as', async () => {
  const { db } = sunucu
  db.ekle('phone_brands', { name: 'Apple' })
  const [dogru, yanlis] = ['iPhone 16', 'iPhone 6'].map((model) =>
    hafizaYaz(db, modelYaz(db, { brand: 'Apple', model }), 128),
  ) as [string, string]
  const modeli = async () =>
    (await sunucu.misafir('POST', '/public/imei-model', { imei: IMEI })).govde
  expect(await modeli()).toEqual({ brand: null, model: null, source: null })

  const tac = IMEI.slice(0, 8)
  const { shopId } = dukkan('+905369990011', {})
  modelOgren(db, { tac, shopId: ada.shopId, catalogId: yanlis })
  modelOgren(db, { tac, shopId: ulus.shopId, catalogId: dogru })
  modelOgren(db, { tac, shopId, catalogId: dogru })
  const ogrenilen = { brand: 'Apple', model: 'iPhone 16', source: 'learned' }
  expect(await modeli()).toEqual(ogrenilen)
  expect((await sorgula(ulus)).tac).toEqual({ ...ogrenilen, catalogId: dogru })

  db.ekle('type_codes', { tac, brand: 'Apple', model: 'iPhone 16e' })
  expect(await modeli()).toEqual({ brand: 'Apple', model: 'iPhone 16e', source: 'tac' })
})

describe('a new report', () => {
  const form: BildirimFormu = {
    magdurAdina: true,
    imei1: IMEI,
    imei2: '',
    marka: 'Apple',
    model: 'iPhone 13',
    renk: 'Siyah',
    olay: 'customer_theft',
    tarih: '2026-03-01',
    il: 'Bursa',
    ilce: 'Nilüfer',
    belge: 'karakol_tutanagi',
    belgeNo: '2026/14',
    kanitVar: true,
    magdurAd: 'Zeynep Aksoy',
    magdurTel: '0535 667 78 89',
    ihbar: true,
  }

  it('keeps the victim and the police record from the server', async () => {
    const kripto = createCrypto()
    const anahtar = kripto.randomKey()
    const aad = buildAad(magdurAad(ada.shopId, IMEI))
    const arkaOfis = JSON.parse(
      readFileSync(new URL('kanitAnahtari.json', import.meta.url), 'utf8'),
    )
    const tutanak = new TextEncoder().encode('Tutanak: Zeynep Aksoy, 0535 667 78 89')

    const denetim = bildirimFormuDenetle(form, bugun(sunucu.simdi()))
    if (!denetim.ok) throw new Error('Form')
    const foto = kripto.sealFileTo(b64.dec(arkaOfis.publicKey), tutanak)
    const { reportId } = (
      await gonder(ada, 'reports', {
        ...denetim.govde,
        pledge: await taahhut(),
        victimContactEnc: b64.enc(kripto.sealJson(anahtar, 1, denetim.magdur, aad)),
        victimKeyVersion: 1,
        evidenceFileId: (await gonder(ada, 'report-evidence', foto)).govde.id,
      })
    ).govde

    const { reports } = await oku(ada, 'reports')
    expect(reports).toEqual([
      {
        id: reportId,
        imei1: IMEI,
        imei2: null,
        brand: 'Apple',
        model: 'iPhone 13',
        status: 'pending_review',
        incidentType: 'customer_theft',
        incidentDate: '2026-03-01',
        city: 'Bursa',
        district: 'Nilüfer',
        evidenceKind: 'karakol_tutanagi',
        evidenceRef: '2026/14',
        hasEvidenceFile: true,
        createdAt: '2026-03-02T09:00:00.000Z',
        publishedAt: null,
        reviewDueAt: '2026-03-03T09:00:00.000Z',
        reviewPriority: 'fast',
        reviewNote: null,
        reconfirmAskedAt: null,
        reconfirmDueAt: null,
        closedAt: null,
        onBehalfOfVictim: true,
        edevletReported: true,
        victimContactEnc: expect.any(String),
      },
    ])
    const muhurlu = b64.dec(reports[0].victimContactEnc)
    expect(kripto.openJson(() => anahtar, muhurlu, aad)).toEqual({
      ad: 'Zeynep Aksoy',
      telefon: '0535 667 78 89',
    })
    expect(kanitAc(sunucu.db, reportId, ORNEK_KANIT_PAROLASI)).toEqual(tutanak)

    const butunVeri = Buffer.from(sunucu.db.kopya())
    const gecenler = ['Nilüfer', 'Zeynep', 'Aksoy', '0535 667', '5356677889'].filter((metin) =>
      butunVeri.includes(metin),
    )
    expect(gecenler).toEqual(['Nilüfer'])
  })

  it('is refused under the fields that are wrong', async () => {
    const yarin = bugun(sunucu.simdi() + GUN)
    const yanlis = {
      imei1: '12',
      imei2: '34',
      incidentDate: yarin,
      city: ' ',
      onBehalfOfVictim: true,
    }
    const { durum, govde } = await gonder(
      ada,
      'reports',
      await kayip({ ...yanlis, evidenceKind: 'savcilik_belgesi' }),
    )
    expect(durum).toBe(400)
    expect(govde.error.fields.map(({ path }: { path: string }) => path)).toEqual([
      'imei1',
      'imei2',
      'incidentType',
      'incidentDate',
      'city',
      'evidenceRef',
      'kanit',
      'magdurAd',
      'magdurTel',
    ])
  })

  it('takes only photos that the shop has sealed itself', async () => {
    const foto = (...bayt: number[]) =>
      gonder(ada, 'report-evidence', Uint8Array.of(...bayt, ...Array(49).fill(7)))
    expect((await foto(1)).durum).toBe(400)
    expect((await gonder(ada, 'report-evidence', new Uint8Array(49).fill(2))).durum).toBe(400)
    const belge = { evidenceKind: 'karakol_tutanagi', evidenceRef: '2026/14' }
    const evidenceFileId = (await foto(2)).govde.id
    const govde = await kayip({ ...belge, evidenceFileId })
    expect((await gonder(ulus, 'reports', govde)).durum).toBe(400)
    expect((await gonder(ada, 'reports', govde)).durum).toBe(200)
  })

  it('is for those who may answer for it, by the text of today, and once for a phone', async () => {
    const dene = async (kim: Dukkan, degisen = {}) =>
      (await gonder(kim, 'reports', await kayip(degisen))).durum
    expect(await dene(calisan(ada.shopId, false))).toBe(403)
    expect(await dene(dukkan('+905369990011', { onayli: false }))).toBe(403)
    expect(await dene(calisan(ada.shopId, true))).toBe(200)
    expect(await dene(ada, { imei1: AG_IMEILERI.belgeli, imei2: IMEI })).toBe(409)

    const eski = await taahhut()
    const metin = { docKey: 'report_pledge', title: 'Taahhütname', bodyMd: 'Yeni metin' }
    metinYayinla(sunucu.db, metin, sunucu.simdi())
    expect(await dene(ulus, { pledge: eski })).toBe(409)

    bildireniAskiyaAl(sunucu.db, ulus.shopId, sunucu.simdi())
    expect(await haberler(ulus)).toContain('report.suspended')
    expect(await dene(ulus)).toBe(403)
    sunucu.ilerlet(90 * GUN)
    expect(await dene(ulus)).toBe(200)
  })
})

describe('an open report', () => {
  it('is closed for good by its shop', async () => {
    const kapat = (kim: Dukkan, id: string, reason: string) =>
      gonder(kim, `reports/${id}/close`, { reason })
    const { reportId } = (await gonder(ada, 'reports', await kayip())).govde
    expect((await kapat(calisan(ada.shopId, false), reportId, 'found')).durum).toBe(403)
    expect((await kapat(ulus, reportId, 'found')).durum).toBe(404)
    await kapat(ada, reportId, 'found')
    expect(await ilkKayip(ada)).toMatchObject({ status: 'withdrawn' })

    sunucu.ilerlet(1000)
    const ikinci = await yayindaki()
    await kapat(ada, ikinci, 'found')
    const closedAt = new Date(sunucu.simdi()).toISOString()
    sunucu.ilerlet(1000)
    expect((await kapat(ada, ikinci, 'withdrawn')).durum).toBe(409)
    expect(await ilkKayip(ada)).toMatchObject({ id: ikinci, status: 'resolved', closedAt })
    expect(await sorgula(ulus)).toMatchObject({ matched: false })
  })

  it('is turned down with a reason', async () => {
    const { reportId } = (await gonder(ada, 'reports', await kayip())).govde
    kayipReddet(sunucu.db, reportId, 'Tutanak başka bir cihazın', sunucu.simdi())
    expect(await ilkKayip(ada)).toMatchObject({
      status: 'rejected',
      reviewNote: 'Tutanak başka bir cihazın',
    })
    expect((await haberler(ada))[0]).toBe('report.rejected')
  })

  it('can be given a document later, whose photo goes 30 days after', async () => {
    const yukle = async () =>
      (await gonder(ada, 'report-evidence', new Uint8Array(50).fill(2))).govde.id
    const reportId = await yayindaki()
    const belge = { kind: 'karakol_tutanagi', ref: '2026/14' }
    const ekle = async (degisen = {}) =>
      gonder(ada, `reports/${reportId}/evidence`, { ...belge, fileId: await yukle(), ...degisen })
    expect((await ekle()).durum).toBe(204)
    expect((await ekle({ ref: '2026/15' })).durum).toBe(409)
    expect(await sorgula(ulus)).toMatchObject({ evidenceBacked: true })

    const fotolar = () => sunucu.db.hepsi('SELECT id FROM report_evidence').length
    const gecince = async (gun: number) => {
      sunucu.ilerlet(gun * GUN)
      isiYap(sunucu.db, 'network.evidence', sunucu.simdi())
      const { hasEvidenceFile, evidenceRef } = await ilkKayip(ada)
      return { fotolar: fotolar(), hasEvidenceFile, evidenceRef }
    }
    expect(fotolar()).toBe(2)
    const evidenceRef = '2026/14'
    expect(await gecince(29)).toEqual({ fotolar: 1, hasEvidenceFile: true, evidenceRef })
    expect(await gecince(2)).toEqual({ fotolar: 0, hasEvidenceFile: false, evidenceRef })
  })

  it('is asked about after a year, and taken down without an answer', async () => {
    const reportId = await yayindaki()
    const gecince = async (gun: number) => {
      sunucu.ilerlet(gun * GUN)
      isiYap(sunucu.db, 'network.reconfirm', sunucu.simdi())
      const { status, reconfirmAskedAt } = await ilkKayip(ada)
      return [status, Boolean(reconfirmAskedAt)]
    }
    expect(await gecince(364)).toEqual(['active', false])
    expect(await gecince(1)).toEqual(['active', true])
    expect(await gecince(29)).toEqual(['active', true])
    const personel = calisan(ada.shopId, false)
    expect((await gonder(personel, `reports/${reportId}/reconfirm`)).durum).toBe(204)
    expect(await gecince(364)).toEqual(['active', false])
    expect(await gecince(1)).toEqual(['active', true])
    expect(await gecince(30)).toEqual(['withdrawn', true])
    expect((await haberler(ada)).slice(0, 2)).toEqual([
      'report.withdrawn',
      'report.reconfirm_asked',
    ])
  })
})

describe('a dispute', () => {
  const reason = 'Faturası bizde, cihaz yıllardır müşterimizin'

  it('puts the report under review until it is decided', async () => {
    const reportId = await yayindaki()
    const { lookupId } = await sorgula(ulus)
    const itirazEt = async (id = lookupId) =>
      (await gonder(ulus, 'disputes', { lookupId: id, reason })).durum
    expect(await itirazEt()).toBe(204)
    expect(await itirazEt()).toBe(409)
    const ikinci = await sorgula(ulus)
    expect(ikinci).toMatchObject({ matched: true, status: 'under_review' })
    expect(await itirazEt(ikinci.lookupId)).toBe(409)

    itirazlariReddet(sunucu.db, reportId, sunucu.simdi())
    expect((await haberler(ulus))[0]).toBe('dispute.rejected')
    expect(await sorgula(ulus)).toMatchObject({ status: 'active' })

    expect(await itirazEt(ikinci.lookupId)).toBe(204)
    itirazlariKabulEt(sunucu.db, reportId, sunucu.simdi())
    expect((await haberler(ulus))[0]).toBe('dispute.accepted')
    expect((await haberler(ada))[0]).toBe('report.removed')
    expect(await ilkKayip(ada)).toMatchObject({ status: 'removed' })
    expect(await sorgula(ulus)).toMatchObject({ matched: false })
  })

  it('is for others, and answered when the reporter gives in', async () => {
    const reportId = await yayindaki()
    const itirazEt = async (kim: Dukkan) =>
      gonder(kim, 'disputes', { lookupId: (await sorgula(kim)).lookupId, reason })
    expect((await itirazEt(ada)).durum).toBe(409)
    expect((await itirazEt(ulus)).durum).toBe(204)
    await gonder(ada, `reports/${reportId}/close`, { reason: 'withdrawn' })
    expect((await haberler(ulus))[0]).toBe('dispute.accepted')
  })
})

it('lists what the network shows, by maker and province', async () => {
  await yayindaki({ brand: 'Apple', model: 'iPhone 13', district: 'Nilüfer' })
  sunucu.ilerlet(1000)
  await yayindaki({ imei1: AG_IMEILERI.belgesiz, city: 'İstanbul' })
  await gonder(ada, 'reports', await kayip({ imei1: AG_IMEILERI.incelenen }))
  const ara = async (sorgu: string) =>
    (await oku(ulus, `network/reports${sorgu}`)).reports.map(({ imei1 }: NetworkReport) => imei1)
  expect(await ara('')).toEqual([AG_IMEILERI.belgesiz, IMEI])
  expect(await ara('?city=istanbul')).toEqual([AG_IMEILERI.belgesiz])
  expect(await ara('?brand=APPLE&city=Bursa')).toEqual([IMEI])
  expect((await oku(ulus, 'network/reports?brand=apple')).reports).toEqual([
    {
      imei1: IMEI,
      imei2: null,
      brand: 'Apple',
      model: 'iPhone 13',
      status: 'active',
      evidenceBacked: false,
      city: 'Bursa',
      incidentType: 'shop_theft',
      incidentDate: '2026-03-02',
      reporterShopName: 'Ada İletişim',
      publishedAt: '2026-03-02T09:00:00.000Z',
    },
  ])
})

it('gives a figure of the province only when three shops stand behind it', async () => {
  const komsular = ['+905361110001', '+905361110002'].map((telefon) =>
    dukkan(telefon, { city: 'ANKARA' }),
  )
  await sorgula(ada)
  for (const kim of [ulus, ulus, ...komsular.slice(1)]) await sorgula(kim)
  const nabiz = { city: 'Ankara', members: 3, reportsActive: null, threshold: 3 }
  expect(await oku(ulus, 'network/pulse')).toEqual({ ...nabiz, lookups7d: null })
  for (const kim of komsular) await sorgula(kim)
  expect(await oku(ulus, 'network/pulse')).toEqual({ ...nabiz, lookups7d: 5 })
  sunucu.ilerlet(7 * GUN)
  expect(await oku(ulus, 'network/pulse')).toEqual({ ...nabiz, lookups7d: null })
})
