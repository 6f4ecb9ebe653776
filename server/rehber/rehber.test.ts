import { beforeEach, describe, expect, it } from 'vitest'
import { bolgeSirasi, type Place } from '@/domain'
import { gidenler } from '../giden'
import { isletmeAskiyaAl, isletmeOnayla, modulAyarla, uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { GUN, SAAT } from '../zaman'
import { krediYaz, sahiplenmeyeKarar, yorumGizle } from '.'
import { taramayiIsle } from './aktar'
import { vitrinResmi } from './doldur/resim'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let musteri: ReturnType<typeof sunucu.kisi>
let shopId: string
let id: string

const KADIKOY = { il: 'İstanbul', ilce: 'Kadıköy' }

const kayit = (ad: string, ek: object = {}) => ({
  place_id: ad,
  title: `${ad} İletişim`,
  latitude: 40.99,
  longitude: 29.03,
  complete_address: { country: 'TR', state: 'İstanbul', city: 'Kadıköy' },
  phone: '0216 111 22 33',
  ...ek,
})
const tara = (...kayitlar: object[]) =>
  taramayiIsle(sunucu.db, KADIKOY, JSON.stringify(kayitlar), sunucu.simdi())

const yerId = (ad: string) =>
  sunucu.db.tek<{ id: string }>('SELECT id FROM places WHERE sourceId = ?', ad)?.id ?? ''
const oku = async (yol: string) => (await sunucu.misafir('GET', `/public/varnocular/${yol}`)).govde
const adlar = async (yol: string) => (await oku(yol)).places.map((yer: Place) => yer.name)

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  musteri = sunucu.kisi('+905320000001')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['directory'] })
  tara(kayit('Ada', { review_rating: 4, review_count: 30, link: 'https://maps.example/ada' }))
  id = yerId('Ada')
})

const sahiplendir = () =>
  sahiplenmeyeKarar(sunucu.db, { placeId: id, shopId }, true, sunucu.simdi())
const bildirimler = (alici = shopId) =>
  sunucu.db
    .hepsi<{ kind: string }>('SELECT kind FROM notifications WHERE shopId = ?', alici)
    .map(({ kind }) => kind)
    .filter((kind) => kind.startsWith('directory'))

describe('finding places', () => {
  beforeEach(() => {
    tara(
      kayit('Ada', { review_rating: 4, review_count: 30 }),
      kayit('Çınar', { latitude: 41.01, review_rating: 4.9, review_count: 200 }),
      kayit('Doruk', { latitude: 41.2, longitude: 29.4 }),
      kayit('Ulus', {
        latitude: 39.94,
        longitude: 32.85,
        complete_address: { country: 'TR', state: 'Ankara', city: 'Altındağ' },
      }),
    )
  })

  it.each([
    ['yakin?lat=40.99&lng=29.03', ['Ada', 'Çınar']],
    ['yakin?lat=40.99&lng=29.03&km=50', ['Ada', 'Çınar', 'Doruk']],
    ['alan?s=40.9&w=29&n=41.1&e=29.1', ['Çınar', 'Ada']],
    ['ara?q=iletisim', ['Çınar', 'Ada', 'Doruk', 'Ulus']],
    ['ara?q=ILETIŞIM%20cin', ['Çınar']],
    ['ara?q=iletisim&lat=39.9&lng=32.8', ['Ulus', 'Doruk', 'Ada', 'Çınar']],
    ['ara?q=iletisim&il=Ankara', ['Ulus']],
    ['bolge?il=%C4%B0stanbul', ['Çınar', 'Ada', 'Doruk']],
    ['bolge?il=%C4%B0stanbul&ilce=%C5%9Eile', []],
    ['bolge?il=%C4%B0stanbul&sayfa=2', []],
  ])('%s', async (yol, beklenen) => {
    expect(await adlar(yol)).toEqual(beklenen.map((ad) => `${ad} İletişim`))
  })

  it('tells distances from the position alone', async () => {
    const km = async (yol: string) => (await oku(yol)).places.map((yer: Place) => yer.km)
    expect(await km('yakin?lat=40.99&lng=29.03')).toEqual([0, 2.22])
    expect(await km('ara?q=ada')).toEqual([null])
  })

  it('names the provinces that have places', async () => {
    expect(await oku('iller')).toEqual({
      cities: [
        { il: 'Ankara', ilceler: ['Altındağ'] },
        { il: 'İstanbul', ilceler: ['Kadıköy'] },
      ],
    })
  })

  it('orders a region as the phone does', async () => {
    const yer = (sira: number) =>
      kayit(`Y${sira}`, {
        review_rating: sira % 4 ? 3 + (sira % 5) / 2 : null,
        review_count: (sira * 7) % 50,
      })
    tara(...Array.from({ length: 40 }, (_, sira) => yer(sira)))
    sunucu.db.yaz('UPDATE places SET pro = 1 WHERE id = ?', yerId('Y8'))
    sahiplendir()
    const { places } = await oku('alan?s=40.9&w=29&n=41.1&e=29.1')
    expect(places).toHaveLength(42)
    expect(places).toEqual([...places].sort(bolgeSirasi))
  })

  it('has members near, however crowded the town', async () => {
    sahiplendir()
    const digerleri = Array.from({ length: 320 }, (_, sira) => kayit(`Y${sira}`, { latitude: 41 }))
    tara(kayit('Ada'), ...digerleri)
    const { places } = await oku('yakin?lat=41&lng=29.03&km=30')
    expect(places.filter((yer: Place) => yer.member)).toHaveLength(1)
  })
})

describe('a scan', () => {
  it('closes what two scans have missed, unless a shop stands up for it', async () => {
    tara(kayit('Ada'), kayit('Çınar'), kayit('Doruk'))
    sahiplendir()
    tara(kayit('Doruk'))
    tara()
    expect(await adlar('ara?q=iletisim')).toHaveLength(3)
    tara(kayit('Doruk'))
    tara(kayit('Doruk'))
    expect(await adlar('ara?q=iletisim')).toEqual(['Ada İletişim', 'Doruk İletişim'])
    tara(kayit('Doruk'), kayit('Çınar'))
    expect(await adlar('ara?q=iletisim')).toHaveLength(3)
  })
})

describe('claiming', () => {
  const sahiplen = (kim = sahip, shop: string | null = null) =>
    kim.iste('POST', `/varnocular/${id}/sahiplen`, { shopId: shop })

  it('waits for a review, then the place is the shop’s alone', async () => {
    expect((await sahiplen()).govde).toEqual({
      owner: false,
      favorite: false,
      claimStatus: 'pending',
      claimWaitsShop: false,
    })
    sahiplendir()
    expect((await sahiplen()).govde).toMatchObject({ owner: true, claimStatus: 'approved' })
    expect(await oku(id)).toMatchObject({ member: true })
    expect(bildirimler()).toEqual(['directory.claim_approved'])

    sunucu.isletme({ sahipId: musteri.id })
    expect((await sahiplen(musteri)).govde.error.code).toBe('sahibi_var')
    isletmeAskiyaAl(sunucu.db, shopId, 'Sebep', sunucu.simdi())
    expect(await oku(id)).toMatchObject({ member: false })
  })

  it('comes true by itself once a new shop is verified', async () => {
    expect((await sahiplen(musteri)).govde.error.code).toBe('isletme_gerekli')
    const yeni = sunucu.isletme({ sahipId: musteri.id, onayli: false })
    expect((await sahiplen(musteri, shopId)).durum).toBe(403)
    expect((await sahiplen(musteri, yeni)).govde).toMatchObject({
      claimStatus: 'pending',
      claimWaitsShop: true,
    })
    isletmeOnayla(sunucu.db, yeni, sunucu.simdi())
    expect((await musteri.iste('GET', `/varnocular/${id}/durum`)).govde).toMatchObject({
      owner: true,
      claimWaitsShop: false,
    })
    expect(bildirimler(yeni)).toEqual(['directory.claim_approved'])
  })

  it('is nothing for staff, nor are editing and reviewing', async () => {
    const personel = { shopId, userId: musteri.id, role: 'staff', canReport: false } as const
    uyeEkle(sunucu.db, personel, sunucu.simdi())
    expect((await sahiplen(musteri)).durum).toBe(403)
    await musteri.iste('PUT', `/varnocular/${id}/yorumum`, { rating: 5 })
    sahiplendir()
    expect(await oku(id)).toMatchObject({ vrCount: 0 })
    const { govde: durum } = await musteri.iste('GET', `/varnocular/${id}/durum`)
    expect(durum).toMatchObject({ owner: false, claimStatus: 'approved' })
    const yorum = await musteri.iste('PUT', `/varnocular/${id}/yorumum`, { rating: 5 })
    expect(yorum.govde.error.code).toBe('yetki_yok')
    const duzenleme = await musteri.iste('GET', `/varnocular/${id}/sahip`)
    expect(duzenleme.govde.error.code).toBe('sahibi_degil')
  })
})

describe('the owner', () => {
  const yaz = (yol: string, govde: object) =>
    sahip.iste('PUT', `/varnocular/${id}/sahip${yol}`, govde)

  beforeEach(() => sahiplendir())

  it('has the last word, until the link ends', async () => {
    await yaz('', { phone: '0532 111 22 33', openHours: { Pazar: ['Kapalı'] } })
    await yaz('', { businessType: 'tamirci' })
    const { govde } = await yaz('/konum', { lat: 40.991234, lng: 29.034321 })
    expect(govde).toMatchObject({
      name: 'Ada İletişim',
      phone: '+905321112233',
      openHours: { Pazar: ['Kapalı'] },
      businessType: 'tamirci',
      lat: 40.991234,
      lng: 29.034321,
      locationSetBy: expect.any(String),
    })
    tara(kayit('Ada', { title: 'Ada Telefon', phone: '0216 999 88 77', latitude: 40.9 }))
    expect(await oku(id)).toMatchObject({
      name: 'Ada Telefon',
      phone: '+905321112233',
      type: 'tamirci',
      lat: 40.991234,
    })
    await sahip.iste('POST', `/varnocular/${id}/sahip/foto`, vitrinResmi(1))
    const durum = await sahip.iste('DELETE', `/varnocular/${id}/sahip`)
    expect(durum.govde).toMatchObject({ owner: false, claimStatus: null })
    expect(await oku(id)).toMatchObject({
      phone: '+902169998877',
      openHours: null,
      type: 'varnocu',
      lat: 40.9,
      photoIds: [],
      member: false,
    })
    expect(bildirimler()).toEqual(['directory.claim_approved', 'directory.claim_released'])
  })

  it('adds real photos, up to a limit', async () => {
    const ekle = (bayt: Uint8Array) => sahip.iste('POST', `/varnocular/${id}/sahip/foto`, bayt)
    expect((await ekle(new TextEncoder().encode('<svg onload="x">'))).durum).toBe(415)
    const png = Buffer.from(vitrinResmi(0))
    png.writeUInt32BE(60_000, 16)
    png.writeUInt32BE(60_000, 20)
    expect((await ekle(png)).durum).toBe(413)
    const { photos, photoLimit } = (await ekle(vitrinResmi(0))).govde
    for (let no = 1; no < photoLimit; no++) await ekle(vitrinResmi(no))
    expect((await ekle(vitrinResmi(photoLimit))).govde.error.code).toBe('foto_siniri')
    const yol = `/varnocular/${id}/sahip/foto/${photos[0].id}`
    expect((await sahip.iste('DELETE', yol)).govde.photos).toHaveLength(photoLimit - 1)
    expect((await oku(id)).photoIds).toHaveLength(photoLimit - 1)
  })
})

describe('reviews', () => {
  const yaz = (kim: typeof musteri, govde: object) =>
    kim.iste('PUT', `/varnocular/${id}/yorumum`, govde)

  it('count once each, and show nobody’s name', async () => {
    await yaz(musteri, { rating: 2, body: 'Yavaş' })
    await yaz(musteri, { rating: 4, body: '  ' })
    await yaz(sunucu.kisi('+905320000002'), { rating: 5 })
    const sayfa = await oku(`${id}/yorumlar`)
    expect(sayfa).toMatchObject({
      summary: { count: 2, avg: 4.5 },
      google: { count: 30, rating: 4, url: 'https://maps.example/ada' },
    })
    expect(Object.keys(sayfa.reviews[0]).sort()).toEqual([
      'body',
      'createdAt',
      'id',
      'rating',
      'reply',
    ])
    expect(await oku(id)).toMatchObject({ vrRating: 4.5, vrCount: 2 })
    expect((await oku(`${id}/yorumlar?limit=1&offset=1`)).reviews).toHaveLength(1)

    expect((await musteri.iste('DELETE', `/varnocular/${id}/yorumum`)).govde).toEqual({
      review: null,
    })
    await sunucu.kisi('+905320000002').iste('POST', '/me/delete', { confirm: true })
    expect(await oku(id)).toMatchObject({ vrRating: null, vrCount: 0 })
  })

  it('are answered by the owner, and hidden only by a decision', async () => {
    const { id: reviewId } = (await yaz(musteri, { rating: 1, body: 'Kötü söz' })).govde.review
    const yanitla = (kim: typeof musteri) =>
      kim.iste('PUT', `/varnocular/yorumlar/${reviewId}/yanit`, { reply: 'Üzgünüz.' })
    expect((await yanitla(sahip)).govde.error.code).toBe('sahibi_degil')
    sahiplendir()
    expect((await yaz(sahip, { rating: 5 })).govde.error.code).toBe('kendi_dukkanin')
    await yanitla(sahip)
    const sikayet = { reason: 'hakaret' }
    await sahip.iste('POST', `/varnocular/yorumlar/${reviewId}/sikayet`, sikayet)
    expect((await oku(`${id}/yorumlar`)).reviews).toMatchObject([{ reply: 'Üzgünüz.' }])

    yorumGizle(sunucu.db, reviewId, true)
    expect(await oku(`${id}/yorumlar`)).toMatchObject({ summary: { count: 0 }, reviews: [] })
    expect((await yaz(musteri, { rating: 2 })).govde.review).toMatchObject({
      hidden: true,
      rating: 2,
    })
    expect((await oku(`${id}/yorumlar`)).reviews).toEqual([])

    // Taken back and written anew, it is no other review.
    await musteri.iste('DELETE', `/varnocular/${id}/yorumum`)
    const { review } = (await yaz(musteri, { rating: 1, body: 'Kötü söz' })).govde
    expect(review.hidden).toBe(true)
    expect((await oku(`${id}/yorumlar`)).reviews).toEqual([])
    yorumGizle(sunucu.db, review.id, false)
    expect((await oku(`${id}/yorumlar`)).reviews).toHaveLength(1)
    await musteri.iste('DELETE', `/varnocular/${id}/yorumum`)
    expect((await yaz(musteri, { rating: 2 })).govde.review.hidden).toBe(false)
  })
})

describe('ads', () => {
  const reklam = async () => (await sahip.iste('GET', `/shops/${shopId}/reklam`)).govde
  const gor = (arayan: string, ...idler: string[]) =>
    sunucu.jetonla(undefined, arayan)('POST', '/public/varnocular/reklam/gorulme', {
      placeIds: idler,
    })
  const sponsorlu = async () => (await oku(id)).sponsored

  beforeEach(() => {
    sahiplendir()
    krediYaz(sunucu.db, shopId, { delta: 2, note: 'Tanışma' }, sunucu.simdi())
  })

  it('cost a credit for every ten people who saw them, and end with the last one', async () => {
    for (let kisi = 0; kisi < 9; kisi++) await gor(`10.1.0.${kisi}`, id)
    for (let tekrar = 0; tekrar < 20; tekrar++) await gor('10.1.0.1', id)
    expect(await reklam()).toMatchObject({ credits: 2, ledger: [{ delta: 2 }] })
    sunucu.ilerlet(GUN)
    sahip = sunucu.kisi(sahip.phone)
    await gor('10.1.0.1', id)
    const { credits, days, ledger } = await reklam()
    expect([credits, days.length, days.at(-2).views, days.at(-1).views]).toEqual([1, 30, 9, 1])
    expect(ledger).toMatchObject([
      { delta: -1, balance: 1 },
      { delta: 2, note: 'Tanışma', balance: 2 },
    ])
    for (let kisi = 0; kisi < 15; kisi++) await gor(`10.2.0.${kisi}`, id)
    expect(await reklam()).toMatchObject({ credits: 0, ledger: [{ delta: -2, balance: 0 }, {}] })
    expect(await sponsorlu()).toBe(false)
  })

  it('rest while paused, without the module or the shop’s verification', async () => {
    const durdur = (kim: typeof sahip, paused: boolean) =>
      kim.iste('PUT', `/shops/${shopId}/reklam/durum`, { paused })
    uyeEkle(
      sunucu.db,
      { shopId, userId: musteri.id, role: 'staff', canReport: false },
      sunucu.simdi(),
    )
    expect([(await durdur(musteri, true)).durum, await sponsorlu()]).toEqual([403, true])
    await durdur(sahip, true)
    expect([await sponsorlu(), (await reklam()).paused]).toEqual([false, true])
    await durdur(sahip, false)
    modulAyarla(sunucu.db, shopId, 'directory', false)
    expect(await sponsorlu()).toBe(false)
    modulAyarla(sunucu.db, shopId, 'directory', true)
    isletmeAskiyaAl(sunucu.db, shopId, 'Sebep', sunucu.simdi())
    expect(await sponsorlu()).toBe(false)
  })
})

it('keeps favourites, the newest first', async () => {
  tara(kayit('Ada'), kayit('Çınar'))
  const favori = (yer: string, on: boolean) =>
    musteri.iste('PUT', `/varnocular/${yer}/favori`, { on })
  await favori(id, true)
  sunucu.ilerlet(1000)
  await favori(yerId('Çınar'), true)
  expect((await favori(id, true)).govde).toMatchObject({ favorite: true })
  const liste = async () => (await musteri.iste('GET', '/varnocular/favoriler')).govde.places
  expect((await liste()).map((yer: Place) => yer.name)).toEqual(['Çınar İletişim', 'Ada İletişim'])
  await favori(id, false)
  expect(await liste()).toHaveLength(1)
})

it('takes reports from everybody, though not without end', async () => {
  const bildir = () =>
    sunucu.misafir('POST', `/public/varnocular/${id}/bildir`, { reason: 'closed' })
  const durumlar = new Set<number>()
  for (let sira = 0; sira < 21; sira++) durumlar.add((await bildir()).durum)
  expect([...durumlar]).toEqual([204, 429])
  sunucu.ilerlet(SAAT)
  expect((await bildir()).durum).toBe(204)
  expect(await adlar('ara?q=ada')).toHaveLength(1)
})

it('asks whoever follows a repair about its shop, once a repair', async () => {
  modulAyarla(sunucu.db, shopId, 'service', true)
  sahiplendir()
  const push = { token: `push:${musteri.phone}`, platform: 'android' }
  await musteri.iste('PUT', '/me/push-token', push)
  const enc = Buffer.from([1, 0, 1, ...Array(60).fill(1)]).toString('base64')
  async function tamirAc() {
    const govde = { id: crypto.randomUUID(), deviceLabel: 'iPhone 13', keyVersion: 1, enc }
    const { code } = (await sahip.iste('POST', `/shops/${shopId}/servis`, govde)).govde
    for (const kim of [musteri, sahip, musteri]) {
      await kim.iste('POST', '/servis/bagla', { code, shareContact: false })
    }
    return async () => {
      for (const status of ['inceleniyor', 'tamirde', 'hazir', 'teslim_edildi']) {
        await sahip.iste('POST', `/shops/${shopId}/servis/${govde.id}/durum`, { status })
      }
    }
  }
  const kartlar = async (kim = musteri) =>
    (await kim.iste('GET', '/varnocular/servis-kartlari')).govde
  const kapat = async (kind: string) =>
    (await musteri.iste('POST', `/varnocular/${id}/servis-karti`, { kind })).govde
  const davetler = () =>
    gidenler(sunucu.db).filter(({ data }) => data?.includes('directory.review_invite')).length
  const kart = [{ placeId: id, name: 'Ada İletişim' }]

  const teslimEt = await tamirAc()
  expect(await kartlar()).toEqual({ favorites: kart, reviews: [] })
  expect(await oku(id)).toMatchObject({ favoriteCount: 1 })
  expect(await kapat('favorite_undo')).toEqual({ favorites: [], reviews: [] })
  expect(await oku(id)).toMatchObject({ favoriteCount: 0 })

  await teslimEt()
  expect([await kartlar(), davetler()]).toEqual([{ favorites: [], reviews: kart }, 1])
  expect(await kapat('review')).toMatchObject({ reviews: [] })
  await (await tamirAc())()
  expect([await kartlar(), davetler()]).toEqual([{ favorites: [], reviews: kart }, 2])
  await musteri.iste('PUT', `/varnocular/${id}/yorumum`, { rating: 5 })
  await (await tamirAc())()
  expect([await kartlar(), davetler()]).toEqual([{ favorites: [], reviews: [] }, 2])
  expect(await kartlar(sahip)).toEqual({ favorites: [], reviews: [] })
})
