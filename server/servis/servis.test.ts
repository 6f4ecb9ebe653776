import { beforeEach, describe, expect, it } from 'vitest'
import { gidenler } from '../giden'
import { uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { DAKIKA, GUN, SAAT } from '../zaman'
import { isiYap } from '../zamanliIsler'

type Sunucu = ReturnType<typeof sunucuDene>
type Kisi = ReturnType<Sunucu['kisi']>

let sunucu: Sunucu
let sahip: Kisi
let usta: Kisi
let kasiyer: Kisi
let musteri: Kisi
let shopId: string

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  shopId = sunucu.isletme({
    sahipId: sahip.id,
    name: 'Çağrı İletişim',
    moduller: ['service', 'repair', 'stock'],
  })
  usta = uye('+905334445566', 'technician')
  kasiyer = uye('+905345556677', 'staff')
  musteri = sunucu.kisi('+905356667788')
})

function uye(phone: string, role: 'staff' | 'technician'): Kisi {
  const kisi = sunucu.kisi(phone)
  uyeEkle(sunucu.db, { shopId, userId: kisi.id, role, canReport: false }, sunucu.simdi())
  return kisi
}

// Days go by in these tests, so everybody signs in for each call.
const hesapla = (
  kim: Kisi,
  metot: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE',
  yol: string,
  govde?: unknown,
) => sunucu.kisi(kim.phone).iste(metot, yol, govde)
const iste = (kim: Kisi, metot: 'GET' | 'POST', yol: string, govde?: unknown) =>
  hesapla(kim, metot, `/shops/${shopId}/${yol}`, govde)
const gonder = (kim: Kisi, yol: string, govde: object = {}) => iste(kim, 'POST', yol, govde)
const oku = async (yol: string, kim = sahip) => (await iste(kim, 'GET', yol)).govde

// The server opens nothing, so what looks sealed will do.
let sira = 0
const muhur = () => Buffer.from([1, 0, 1, ...Array(60).fill(++sira)]).toString('base64')
const yukle = async () =>
  (await iste(usta, 'POST', 'files', new Uint8Array(200).fill(1))).govde.id as string

const yeni = (alanlar: object = {}) => ({
  id: crypto.randomUUID(),
  deviceLabel: 'iPhone 13 Pro',
  keyVersion: 1,
  enc: muhur(),
  ...alanlar,
})
async function ac(alanlar?: object): Promise<string> {
  const { durum, govde } = await gonder(usta, 'servis', yeni(alanlar))
  expect(durum, JSON.stringify(govde)).toBe(200)
  return govde.id
}
const kayit = (id: string, kim = sahip) => oku(`servis/${id}`, kim)
const gecir = (id: string, status: string, ek: object = {}) =>
  gonder(usta, `servis/${id}/durum`, { status, ...ek })
async function gotur(id: string, ...durumlar: string[]) {
  for (const status of durumlar) expect((await gecir(id, status)).durum, status).toBe(200)
}
const pushlar = (kim: Kisi) =>
  gidenler(sunucu.db)
    .filter(({ recipient }) => recipient === `push:${kim.phone}`)
    .map(({ text }) => text)
const telefonuVar = async (kim: Kisi) =>
  hesapla(kim, 'PUT', '/me/push-token', { token: `push:${kim.phone}`, platform: 'android' })

const KUR = { usdTry: '38.1234' }

it('brings a phone from the counter back to its customer, who has a say in the price', async () => {
  const { db, ilerlet } = sunucu
  const istenen = yeni({
    priceEstimateTry: '1500.00',
    ...KUR,
    promisedAt: '2026-03-04T18:00:00+03:00',
    publicNote: 'Arka cam da kontrol edilecek',
  })
  const acilan = (await gonder(usta, 'servis', istenen)).govde
  const { id, code } = acilan
  expect(acilan).toMatchObject({
    no: 1,
    status: 'alindi',
    deviceLabel: 'iPhone 13 Pro',
    priceEstimateTry: '1500.00',
    promisedAt: '2026-03-04T15:00:00.000Z',
    events: [{ status: 'alindi', note: 'Arka cam da kontrol edilecek' }],
    enc: istenen.enc,
    items: [],
    approval: null,
    cash: null,
  })
  expect(code).toMatch(/^[2-9A-HJ-NP-Z]{8}$/)

  // With the slip alone one learns the shop and the stage, and nothing else.
  const acik = await sunucu.misafir('GET', `/public/servis/${code.toLowerCase()}`)
  expect(acik.govde).toEqual({
    found: true,
    status: 'alindi',
    shop: { name: 'Çağrı İletişim', city: 'İstanbul' },
    promisedAt: acilan.promisedAt,
    deliveredAt: null,
    updatedAt: acilan.updatedAt,
  })
  const bagla = (shareContact: boolean) =>
    hesapla(musteri, 'POST', '/servis/bagla', {
      code: `${code.slice(0, 4)}-${code.slice(4)}`,
      shareContact,
    })
  expect((await bagla(true)).govde).toEqual({ ticketId: id })
  expect((await kayit(id)).links).toMatchObject([{ phone: musteri.phone }])
  await bagla(false)
  expect((await kayit(id)).links).toMatchObject([{ phone: null }])
  expect(await oku('servis/uygulama-musterileri')).toEqual({ total: 1, last30d: 1 })

  const teklif = async () => (await hesapla(musteri, 'GET', `/me/servis/${id}/teklif`)).govde
  const karar = (decision: string, totalTry: string) =>
    hesapla(musteri, 'POST', `/me/servis/${id}/onay`, { decision, totalTry })
  expect(await teklif()).toEqual({ quote: null, approval: null })
  expect((await karar('approved', '1500.00')).durum).toBe(409)

  await Promise.all([sahip, usta, musteri].map(telefonuVar))
  await gotur(id, 'onay_bekliyor')
  expect(pushlar(musteri)[0]).toMatch('Fiyat onayınız bekleniyor\nÇağrı İletişim · iPhone 13 Pro')
  expect(await teklif()).toEqual({
    quote: { items: [], source: 'estimate', totalTry: '1500.00' },
    approval: null,
  })
  const kalem = { kind: 'parca', label: 'Ekran', qty: 2, unitPriceTry: '900.00', ...KUR }
  await gonder(usta, `servis/${id}/kalem`, { ...kalem, unitCostTry: '500.00' })
  expect((await karar('approved', '1500.00')).govde.error.code).toBe('onay_tutar_degisti')
  expect((await karar('rejected', '1800.00')).govde).toMatchObject({
    quote: { items: [{ label: 'Ekran', qty: 2, lineTry: '1800.00' }], source: 'items' },
    approval: { valid: true, decision: 'rejected', totalTry: '1800.00' },
  })
  await karar('approved', '1800.00')
  await karar('approved', '1800.00')
  const duyulan = [
    'Müşteri fiyatı onaylamadı\nKayıt 1 · iPhone 13 Pro: tamir ücreti (1.800,00 ₺) onaylanmadı; müşteriyle görüşün.',
    'Müşteri fiyatı onayladı\nKayıt 1 · iPhone 13 Pro: tamir ücreti (1.800,00 ₺) onaylandı.',
  ]
  expect(pushlar(sahip)).toEqual(duyulan)
  expect(pushlar(usta)).toEqual(duyulan)

  // What was approved holds until the price changes, or the shop asks again.
  const gecerli = async () => (await kayit(id)).approval.valid
  await gotur(id, 'tamirde')
  expect(await gecerli()).toBe(true)
  await gecir(id, 'hazir', { priceFinalTry: '2000.00', ...KUR, note: ' Ekran değişti ' })
  expect(await gecerli()).toBe(false)
  await gecir(id, 'tamirde')
  expect(await gecerli()).toBe(true)
  ilerlet(DAKIKA)
  await gotur(id, 'onay_bekliyor')
  expect(await gecerli()).toBe(false)

  await gotur(id, 'tamirde')
  await gecir(id, 'hazir', { priceFinalTry: '1800.00', ...KUR })
  await gecir(id, 'teslim_edildi', { warrantyDays: 90 })
  await gonder(kasiyer, 'kasa/servis', { ticketId: id, method: 'kart' })
  expect(await kayit(id)).toMatchObject({
    status: 'teslim_edildi',
    priceFinalTry: '1800.00',
    warrantyDays: 90,
    deliveredAt: new Date(sunucu.simdi()).toISOString(),
    cash: { method: 'kart', amountTry: '1800.00' },
  })
  const { moves } = await oku('kasa/gun/2026-03-02')
  expect(moves).toMatchObject([
    { source: 'servis', refNo: '1', amountTry: '1800.00', dir: 'giris' },
  ])

  const { tickets } = (await hesapla(musteri, 'GET', '/me/servis')).govde
  expect(tickets).toMatchObject([{ id, code, priceFinalTry: '1800.00', warrantyDays: 90 }])
  expect(tickets[0].events).toContainEqual(
    expect.objectContaining({ status: 'hazir', note: 'Ekran değişti' }),
  )
  expect(tickets[0]).not.toHaveProperty('enc')
  await hesapla(musteri, 'DELETE', `/me/servis/${id}`)
  expect((await hesapla(musteri, 'GET', '/me/servis')).govde).toEqual({ tickets: [] })
  expect((await hesapla(musteri, 'GET', `/me/servis/${id}/teklif`)).durum).toBe(404)

  // Back under the repair's warranty.
  const donus = await ac({ warrantyOf: id })
  expect((await kayit(donus)).warrantyOf).toEqual({ id, no: 1 })
  expect((await kayit(id)).warrantyReturns).toEqual([{ id: donus, no: 2, status: 'alindi' }])
  expect(db.hepsi('SELECT DISTINCT status FROM service_tickets')).toHaveLength(2)
})

it('takes what is sent again for the one it has, and nothing else under its id', async () => {
  const ilk = yeni({ priceEstimateTry: '500.00', ...KUR })
  const acilan = (await gonder(usta, 'servis', ilk)).govde
  await gotur(ilk.id, 'tamirde')
  const yeniden = await gonder(usta, 'servis', { ...ilk, usdTry: '39', enc: muhur() })
  expect(yeniden.govde).toMatchObject({ no: acilan.no, code: acilan.code, enc: ilk.enc })
  for (const fark of [
    { deviceLabel: 'iPhone 12' },
    { publicNote: 'Not' },
    { priceEstimateTry: '5.00' },
  ]) {
    expect((await gonder(usta, 'servis', { ...ilk, ...fark })).durum, JSON.stringify(fark)).toBe(
      409,
    )
  }

  // Only a change of its own replaces what was sealed.
  const icerik = { keyVersion: 2, enc: muhur() }
  await hesapla(usta, 'PATCH', `/shops/${shopId}/servis/${ilk.id}`, icerik)
  expect((await kayit(ilk.id)).enc).toBe(icerik.enc)
})

it('takes the money of a delivery once, and never before it', async () => {
  const hazir = async (fiyat: object) => {
    const id = await ac()
    await gecir(id, 'hazir', fiyat)
    return id
  }
  const isle = async (ticketId: string, method: string, kim = kasiyer) =>
    (await gonder(kim, 'kasa/servis', { ticketId, method })).durum
  const id = await hazir({ priceFinalTry: '750.00', ...KUR })
  expect(await isle(id, 'nakit')).toBe(409)
  await gotur(id, 'teslim_edildi')
  // Whoever may not touch the cash book delivers without it.
  expect(await isle(id, 'nakit', usta)).toBe(403)
  expect(await isle(id, 'havale')).toBe(200)
  expect(await isle(id, 'nakit')).toBe(409)
  expect((await kayit(id)).cash).toEqual({ method: 'havale', amountTry: '750.00' })

  const bedava = await hazir({})
  await gotur(bedava, 'teslim_edildi')
  expect(await isle(bedava, 'nakit')).toBe(409)
})

it('keeps costs to the owner, and another’s repair from everybody else', async () => {
  const id = await ac()
  const kalem = { kind: 'parca', label: 'Batarya', qty: 1, unitPriceTry: '900.00', ...KUR }
  await gonder(usta, `servis/${id}/kalem`, { ...kalem, unitCostTry: '400.00' })
  await gonder(usta, `servis/${id}/kalem`, { ...kalem, kind: 'iscilik', unitCostTry: '400.00' })
  expect((await kayit(id)).items).toMatchObject([{ unitCostTry: '400.00' }, { unitCostTry: null }])
  const { tickets } = await oku('servis', usta)
  for (const { items } of [tickets[0], await kayit(id, kasiyer)]) {
    expect(items[0].unitCostTry).toBeNull()
  }

  const ata = async (kim: Kisi, userId: string | null) =>
    (await gonder(kim, `servis/${id}/atama`, { userId })).durum
  expect(await ata(usta, kasiyer.id)).toBe(403)
  expect(await ata(usta, usta.id)).toBe(200)
  expect(await ata(kasiyer, kasiyer.id)).toBe(403)
  expect(await ata(kasiyer, null)).toBe(403)
  expect(await ata(sahip, musteri.id)).toBe(400)
  expect(await ata(sahip, kasiyer.id)).toBe(200)
  expect(await ata(kasiyer, null)).toBe(200)
  expect((await kayit(id)).technicianUserId).toBeNull()
})

it('keeps the photos of the counter and one signature of the delivery', async () => {
  const id = await ac()
  const imzala = async (fileId: string) =>
    (await gonder(usta, `servis/${id}/teslim`, { fileId })).durum
  for (const beklenen of [200, 200, 200, 200, 409]) {
    expect((await gonder(usta, `servis/${id}/foto`, { fileId: await yukle() })).durum).toBe(
      beklenen,
    )
  }
  const [{ id: foto }] = (await kayit(id)).photos
  const baska = await ac()
  expect((await iste(usta, 'GET', `servis/${id}/foto/${foto}`)).durum).toBe(200)
  expect((await iste(usta, 'GET', `servis/${baska}/foto/${foto}`)).durum).toBe(404)
  expect((await gonder(usta, `servis/${baska}/foto`, { fileId: foto })).durum).toBe(409)

  const imza = await yukle()
  expect(await imzala(imza)).toBe(409)
  await gotur(id, 'iade')
  expect((await gonder(usta, `servis/${id}/foto`, { fileId: await yukle() })).durum).toBe(409)
  sunucu.ilerlet(7 * GUN - DAKIKA)
  expect(await imzala(imza)).toBe(200)
  expect(await imzala(await yukle())).toBe(409)
  expect((await iste(usta, 'GET', `servis/${id}/teslim`)).durum).toBe(200)
  expect((await kayit(id)).delivery).toEqual({ signedAt: new Date(sunucu.simdi()).toISOString() })

  await gotur(baska, 'iptal')
  sunucu.ilerlet(7 * GUN)
  expect((await gonder(usta, `servis/${baska}/teslim`, { fileId: await yukle() })).durum).toBe(409)
})

describe('the tracking code', () => {
  it('slows down who tries codes, and nobody beside them', async () => {
    const { code } = await kayit(await ac())
    const dene = async (arayan: string, kod: string) =>
      (await sunucu.jetonla(undefined, arayan)('GET', `/public/servis/${kod}`)).durum
    for (let i = 0; i < 19; i++) {
      expect(await dene('10.0.0.2', 'ABCDEFGH')).toBe(200)
      expect(await dene('10.0.0.2', code)).toBe(200)
    }
    expect(await dene('10.0.0.2', 'ABCDEFGH')).toBe(200)
    expect(await dene('10.0.0.2', code)).toBe(429)
    expect(await dene('10.0.0.3', code)).toBe(200)

    // Linking asks for the same codes, so its refusals count as well.
    const bagla = async (kod: string) =>
      (await musteri.iste('POST', '/servis/bagla', { code: kod, shareContact: false })).durum
    for (let i = 0; i < 20; i++) expect(await bagla('ABCDEFGH')).toBe(404)
    expect(await bagla(code)).toBe(429)
    sunucu.ilerlet(15 * DAKIKA)
    expect(await dene('10.0.0.2', code)).toBe(200)
  })

  it('closes 90 days after the phone has left, however it left', async () => {
    const idler = [await ac(), await ac(), await ac()]
    await gotur(idler[0] ?? '', 'hazir', 'teslim_edildi')
    await gotur(idler[1] ?? '', 'iade')
    const bulunanlar = async () => {
      const kodlar = await Promise.all(idler.map(async (id) => (await kayit(id)).code))
      const cevaplar = kodlar.map((kod) => sunucu.misafir('GET', `/public/servis/${kod}`))
      return (await Promise.all(cevaplar)).map(({ govde }) => govde.found)
    }
    sunucu.ilerlet(90 * GUN)
    expect(await bulunanlar()).toEqual([true, true, true])
    sunucu.ilerlet(SAAT)
    expect(await bulunanlar()).toEqual([false, false, true])
  })
})

it('finds repairs by status and by code, the newest first, and only the shop’s own', async () => {
  const [ilk, ikinci, ucuncu] = [await ac(), await ac(), await ac()]
  await gotur(ikinci, 'iptal')
  const idler = async (sorgu: string) =>
    (await oku(`servis${sorgu}`)).tickets.map(({ id }: { id: string }) => id)
  expect(await idler('')).toEqual([ucuncu, ikinci, ilk])
  expect(await idler('?limit=2')).toEqual([ucuncu, ikinci])
  expect(await idler('?durum=alindi,hazir&limit=500')).toEqual([ucuncu, ilk])
  expect(await idler(`?limit=5&q=${(await kayit(ilk)).code}`)).toEqual([ilk])
  expect(await idler('?limit=5&q=ABCDEFGH')).toEqual([])

  const baska = sunucu.isletme({ sahipId: musteri.id, taxNo: '1111111114', moduller: ['service'] })
  const { code } = await kayit(ilk)
  const oteki = async (yol: string) => hesapla(musteri, 'GET', `/shops/${baska}/servis${yol}`)
  expect((await oteki(`?q=${code}`)).govde.tickets).toEqual([])
  expect((await oteki(`/${ilk}`)).durum).toBe(404)
})

it('sends text messages that pass the filter, once each', async () => {
  const id = await ac()
  const { code } = await kayit(id)
  const phone = '0532 123 45 67'
  await gonder(usta, `servis/${id}/sms`, { phone })
  const mesaj = { phone, keyVersion: 1, enc: muhur(), refKind: 'service_ticket', refId: id }
  const yaz = (text: string, messageId = crypto.randomUUID()) =>
    gonder(usta, 'sms/custom', { ...mesaj, id: messageId, text })
  const mesajId = crypto.randomUUID()
  await yaz('Şarj soketi de değişti.', mesajId)
  await yaz('Şarj soketi de değişti.', mesajId)
  expect((await yaz('Hoparlör de değişti.', mesajId)).durum).toBe(409)
  const ret = await yaz('Kılıflarda %20 indirim!')
  expect(ret.govde.error.fields).toMatchObject([{ path: 'text' }])

  expect(gidenler(sunucu.db)).toMatchObject([
    {
      recipient: '+905321234567',
      text: expect.stringMatching(`^Cagri Iletisim: .*/servis/${code}$`),
    },
    { recipient: '+905321234567', text: 'Cagri Iletisim: Sarj soketi de degisti.' },
  ])
  expect(await oku(`sms/custom?refKind=service_ticket&refId=${id}`)).toEqual({
    messages: [{ id: mesajId, enc: mesaj.enc, createdAt: expect.any(String), failed: false }],
  })
})

it('keeps a price list that the owner writes and repairs take items from', async () => {
  const ekran = { model: 'iPhone 13', work: 'Ekran değişimi', kind: 'parca', priceTry: '4500.00' }
  const yaz = (govde: object, kim = sahip) => gonder(kim, 'tamir-fiyat', { ...KUR, ...govde })
  await yaz({ ...ekran, costTry: '2800.00' })
  expect((await yaz({ ...ekran, costTry: null }, kasiyer)).durum).toBe(403)
  await yaz({ model: null, work: 'Yazılım', kind: 'iscilik', priceTry: '600.00', costTry: '5.00' })
  const liste = await oku('tamir-fiyat')
  expect(liste).toMatchObject([
    { ...ekran, costTry: '2800.00' },
    { model: null, costTry: null },
  ])
  expect((await oku('tamir-fiyat', usta))[0].costTry).toBeNull()

  const [{ id: fiyatId }, { id: yazilim }] = liste
  await yaz({ ...ekran, id: fiyatId, priceTry: '4800.00', costTry: '3000.00' })
  const ticketId = await ac()
  const ekle = () => gonder(usta, `tamir-fiyat/${fiyatId}/servis`, { ticketId, ...KUR })
  await ekle()
  await gonder(sahip, `tamir-fiyat/${fiyatId}/kaldir`)
  expect((await ekle()).durum).toBe(404)
  expect((await oku('tamir-fiyat')).map(({ id }: { id: string }) => id)).toEqual([yazilim])
  expect((await kayit(ticketId)).items).toMatchObject([
    { label: 'Ekran değişimi', qty: 1, unitPriceTry: '4800.00', unitCostTry: '3000.00' },
  ])
})

it('tells in the morning which repairs need the shop, and only once', async () => {
  await ac({ promisedAt: '2026-03-03T18:00:00+03:00' })
  await ac({ promisedAt: '2026-03-05T18:00:00+03:00' })
  const disarida = await ac()
  await gecir(disarida, 'dis_serviste', { outsideDueAt: '2026-03-04T18:00:00+03:00' })
  await gotur(await ac(), 'hazir')
  await gotur(await ac({ promisedAt: '2026-03-03T18:00:00+03:00' }), 'iptal')
  sunucu.ilerlet(3 * GUN)
  await telefonuVar(usta)
  const sabah = () => {
    for (const is of ['service.due', 'daily.today']) isiYap(sunucu.db, is, sunucu.simdi())
    return pushlar(usta).length
  }
  expect(sabah()).toBe(1)
  expect(pushlar(usta)[0]).toMatch(
    '1 kayıt gecikti, 1 kayıt bugün teslim, 1 cihaz dış servisten dönmedi, 1 cihaz 3+ gündür hazır',
  )
  sunucu.db.ekle('shop_modules', { shopId, moduleId: 'daily' })
  expect(await oku('daily/today', usta)).toEqual({
    service: { late: 1, today: 1, outside: 1, waiting: 1 },
  })
  expect(sabah()).toBe(2)
})

it('refuses what the forms refuse', async () => {
  const id = await ac()
  const kapali = await ac()
  await gotur(kapali, 'iade')
  const kalem = { kind: 'parca', label: 'Ekran', qty: 1, unitPriceTry: '100.00', ...KUR }
  const retler: [durum: number, yol: string, govde: object][] = [
    [400, 'servis', yeni({ deviceLabel: ' i ' })],
    [400, 'servis', yeni({ priceEstimateTry: '500.00' })],
    [400, 'servis', yeni({ enc: 'açık not' })],
    [404, 'servis', yeni({ warrantyOf: crypto.randomUUID() })],
    [409, `servis/${id}/durum`, { status: 'teslim_edildi' }],
    [400, `servis/${id}/durum`, { status: 'hazir', priceFinalTry: '500.00' }],
    [400, `servis/${id}/durum`, { status: 'bitti' }],
    [409, `servis/${kapali}/durum`, { status: 'tamirde' }],
    [409, `servis/${kapali}/kalem`, kalem],
    [409, `servis/${kapali}/atama`, { userId: null }],
    [400, `servis/${id}/kalem`, { ...kalem, usdTry: undefined }],
    [400, `servis/${id}/kalem`, { ...kalem, qty: 0 }],
    [400, `servis/${id}/kalem`, { ...kalem, unitPriceTry: '10000001.00' }],
    [404, `servis/${id}/kalem/yok/iptal`, {}],
    [404, `servis/${id}/satis-garanti`, { docId: crypto.randomUUID() }],
    [400, `servis/${id}/sms`, { phone: '0212 123 45 67' }],
  ]
  for (const [durum, yol, govde] of retler) {
    expect((await gonder(sahip, yol, govde)).durum, JSON.stringify([yol, govde])).toBe(durum)
  }
  expect(await kayit(id)).toMatchObject({ status: 'alindi', items: [], priceFinalTry: null })
})
