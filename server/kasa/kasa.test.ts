import { beforeEach, describe, expect, it } from 'vitest'
import { uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { GUN, SAAT } from '../zaman'
import { hareketYaz, kasaDoldur, type YeniHareket } from '.'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let calisan: ReturnType<typeof sunucu.kisi>
let shopId: string

function dukkanAc(gun: string): void {
  sunucu = sunucuDene(`${gun}T09:00:00Z`)
  sahip = sunucu.kisi('+905321112233')
  calisan = sunucu.kisi('+905334445566')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['stock'] })
  const uye = { shopId, userId: calisan.id, role: 'staff', canReport: false } as const
  uyeEkle(sunucu.db, uye, sunucu.simdi())
}
beforeEach(() => dukkanAc('2026-03-02'))

type Kisi = typeof sahip
const oku = async (kisi: Kisi, yol: string) =>
  (await kisi.iste('GET', `/shops/${shopId}/kasa/${yol}`)).govde
const gonder = (kisi: Kisi, yol: string, govde: object) =>
  kisi.iste('POST', `/shops/${shopId}/kasa/${yol}`, govde)

async function kategori(ad: string): Promise<string> {
  const { categories } = await oku(sahip, 'katalog')
  return categories.find(({ name }: { name: string }) => name === ad).id
}

async function hareket(amountTry: string, ad = 'Aksesuar satışı') {
  const dir = ['Kira', 'Diğer gider'].includes(ad) ? 'cikis' : 'giris'
  return {
    id: crypto.randomUUID(),
    dir,
    amountTry,
    method: 'nakit',
    categoryId: await kategori(ad),
  }
}

/** Looks sealed, as far as the server can tell. */
const muhur = (dolgu: number) => Buffer.from([1, 0, 1, ...Array(60).fill(dolgu)]).toString('base64')

it('keeps a day from its first sale to the count, and the next day goes on from there', async () => {
  const satis = { ...(await hareket('1250.50')), enc: muhur(1), keyVersion: 1 }
  const yanlis = await hareket('99999.00')
  const gider = await hareket('200.00', 'Diğer gider')
  await gonder(calisan, 'hareket', satis)
  for (const govde of [yanlis, gider, { ...(await hareket('400.00')), method: 'kart' }]) {
    expect((await gonder(sahip, 'hareket', govde)).durum).toBe(200)
  }
  await gonder(sahip, `hareket/${yanlis.id}/iptal`, { reason: 'Çift girilmiş' })

  const gun = await oku(sahip, 'gun/2026-03-02')
  expect(gun).toMatchObject({
    totals: { nakit: '1050.50', kart: '400.00', giris: '1650.50', cikis: '200.00', net: '1450.50' },
    expectedCash: '1050.50',
    closed: false,
  })
  const [, , iptalEdilen, ilk] = gun.moves
  expect(iptalEdilen).toMatchObject({ id: yanlis.id, mine: true, cancelReason: 'Çift girilmiş' })
  expect(ilk).toMatchObject({ ...satis, mine: false, byPhone: calisan.phone, source: null })

  const calisanin = await oku(calisan, 'gun/2026-03-02')
  expect(calisanin.moves).toEqual([{ ...ilk, mine: true }])
  expect(calisanin).toMatchObject({ totals: { net: '1250.50' }, expectedCash: null })

  const kapat = (countedTry: string, reason: string | null, day = '2026-03-02') =>
    gonder(sahip, `gun/${day}/kapat`, { countedTry, reason })
  const gerekcesiz = await kapat('1000.00', ' ? ')
  expect(gerekcesiz.govde.error.message).toMatch('şimdi 1.050,50 ₺ bekleniyor')
  expect((await kapat('0.00', null, '2026-03-03')).durum).toBe(409)
  expect((await kapat('1000.00', 'Bozuk para eksik')).govde).toMatchObject({ diffTry: '-50.50' })

  expect((await kapat('1000.00', 'Bozuk para eksik')).durum).toBe(409)
  expect((await gonder(calisan, 'hareket', await hareket('10.00'))).durum).toBe(409)
  expect((await gonder(sahip, `hareket/${satis.id}/iptal`, { reason: 'Geç kaldık' })).durum).toBe(
    409,
  )
  expect(await oku(calisan, 'gun/2026-03-02')).toMatchObject({ closed: true, closing: null })

  // Half past midnight in Istanbul, while the date in London is still the old one.
  sunucu.ilerlet(12.5 * SAAT)
  sahip = sunucu.kisi(sahip.phone)
  await gonder(sahip, 'hareket', await hareket('30.00'))
  expect(await oku(sahip, 'gun/2026-03-03')).toMatchObject({
    expectedCash: '1030.00',
    lastClosed: '2026-03-02',
  })
  expect((await oku(sahip, 'gun/2026-03-02')).expectedCash).toBe('1000.00')
  expect(await oku(sahip, 'ay/2026-03')).toMatchObject({
    totals: { giris: '1680.50', cikis: '200.00', net: '1480.50' },
    canceled: 1,
    closings: 1,
    closingDiff: '-50.50',
    byCategory: [
      { name: 'Aksesuar satışı', dir: 'giris', count: 3, total: '1680.50' },
      { name: 'Diğer gider', dir: 'cikis', count: 1, total: '200.00' },
    ],
    byDay: [
      { day: '2026-03-03', giris: '30.00', cikis: '0.00' },
      { day: '2026-03-02', giris: '1650.50', cikis: '200.00' },
    ],
  })
})

it('takes a move that is sent again for the one it has, with the note as sealed last', async () => {
  const ilk = { ...(await hareket('150.00')), enc: muhur(1), keyVersion: 1 }
  const kaydedilen = (await gonder(calisan, 'hareket', ilk)).govde
  await gonder(sahip, 'gun/2026-03-02/kapat', { countedTry: '150.00', reason: null })
  const yeniden = await gonder(calisan, 'hareket', { ...ilk, enc: muhur(2) })
  expect(yeniden.govde).toEqual({ ...kaydedilen, enc: muhur(2) })

  const baskaDukkan = sunucu.isletme({
    sahipId: sahip.id,
    taxNo: '1111111114',
    moduller: ['stock'],
  })
  const { categories } = (await sahip.iste('GET', `/shops/${baskaDukkan}/kasa/katalog`)).govde
  const baskaGovde = { ...ilk, categoryId: categories[0].id }
  const cakisanlar = [
    await gonder(calisan, 'hareket', { ...ilk, amountTry: '250.00' }),
    await gonder(sahip, 'hareket', ilk),
    await sahip.iste('POST', `/shops/${baskaDukkan}/kasa/hareket`, baskaGovde),
  ]
  expect(cakisanlar.map(({ durum }) => durum)).toEqual([409, 409, 409])
  expect((await oku(sahip, 'gun/2026-03-02')).moves).toEqual([{ ...yeniden.govde, mine: false }])
})

describe('money of other records', () => {
  const tahsilat = (): YeniHareket => ({
    shopId,
    userId: calisan.id,
    dir: 'giris',
    amountTry: '900.00',
    method: 'kart',
    kategori: { ad: 'Satış iadesi' },
    source: 'servis',
    refNo: '17',
    tekrarAnahtari: 'servis:17',
  })
  const yaz = (yeni: YeniHareket) =>
    sunucu.db.islem(() => hareketYaz(sunucu.db, yeni, sunucu.simdi()))

  it('enters once, and once more after a cancellation', async () => {
    const { id, at } = yaz(tahsilat())
    expect(yaz({ ...tahsilat(), method: 'nakit' })).toMatchObject({ id, method: 'kart' })
    await gonder(sahip, `hareket/${id}/iptal`, { reason: 'Nakit ödedi' })
    const yeni = yaz({ ...tahsilat(), method: 'nakit' })
    expect(yeni).toMatchObject({ method: 'nakit', source: 'servis', refNo: '17' })
    expect(yeni.at > at).toBe(true)
    const fis = yaz({ ...tahsilat(), source: 'fis', tekrarAnahtari: 'fis:1' })
    expect((await gonder(sahip, `hareket/${fis.id}/iptal`, { reason: 'Olmaz' })).durum).toBe(409)
  })

  it('goes into a category that the shop has closed, but not into a closed day', async () => {
    const { categoryId: id } = yaz(tahsilat())
    const kapatilan = { id, dir: 'giris', name: 'Satış iadesi', active: false }
    await gonder(sahip, 'kategori', kapatilan)
    const elle = { ...(await hareket('5.00')), categoryId: id }
    expect((await gonder(sahip, 'hareket', elle)).govde.error.fields[0].path).toBe('categoryId')
    expect(yaz({ ...tahsilat(), tekrarAnahtari: 'servis:18' }).categoryId).toBe(id)

    await gonder(sahip, 'gun/2026-03-02/kapat', { countedTry: '0.00', reason: null })
    expect(() => yaz({ ...tahsilat(), tekrarAnahtari: 'servis:19' })).toThrow('kasası kapandı')
  })
})

it('asks for a fixed expense every month until it is paid or skipped', async () => {
  dukkanAc('2026-01-31')
  const gider = { amountTry: '24000.00', method: 'havale', dayOfMonth: 31 }
  const kira = await kategori('Kira')
  const { id } = (await gonder(sahip, 'sabit', { ...gider, categoryId: kira })).govde.items[0]
  const baskaGun = { ...gider, categoryId: kira, dayOfMonth: 5 }
  expect((await gonder(sahip, 'sabit', baskaGun)).durum).toBe(400)
  const isaretle = (action: string, month: string) =>
    gonder(sahip, `sabit/${id}/isaret`, { action, month, moveId: crypto.randomUUID() })
  const durum = async () => {
    const [{ thisMonth, prevMonth }] = (await oku(sahip, 'sabit')).items
    return [prevMonth, thisMonth]
  }
  const gec = (gunler: number) => {
    sunucu.ilerlet(gunler * GUN)
    sahip = sunucu.kisi(sahip.phone)
  }
  // Before this month there was no such expense.
  expect(await durum()).toEqual(['atlandi', 'bekliyor'])

  gec(1)
  expect(await durum()).toEqual(['bekliyor', 'bekliyor'])
  expect((await isaretle('ode', '2026-01')).durum).toBe(200)
  expect((await isaretle('ode', '2026-01')).durum).toBe(200)
  await isaretle('atla', '2026-02')
  expect(await durum()).toEqual(['odendi', 'atlandi'])
  const { moves, totals } = await oku(sahip, 'gun/2026-02-01')
  expect(moves).toHaveLength(1)
  expect(totals.havale).toBe('-24000.00')
  for (const [is, ay] of [
    ['atla', '2026-01'],
    ['geri', '2026-01'],
    ['ode', '2025-12'],
    ['ode', '2026-03'],
  ] as const) {
    expect((await isaretle(is, ay)).durum, `${is} ${ay}`).toBeGreaterThanOrEqual(400)
  }

  await isaretle('geri', '2026-02')
  await gonder(sahip, `hareket/${moves[0].id}/iptal`, { reason: 'Ödenmemiş' })
  expect(await durum()).toEqual(['bekliyor', 'bekliyor'])

  // Stopped by mistake it goes on; after whole months it begins anew.
  const calistir = (active: boolean) => gonder(sahip, 'sabit', { id, ...gider, active })
  await calistir(false)
  await calistir(true)
  expect(await durum()).toEqual(['bekliyor', 'bekliyor'])
  await calistir(false)
  gec(60)
  await calistir(true)
  expect(await durum()).toEqual(['atlandi', 'bekliyor'])
})

it('refuses what the forms refuse', async () => {
  const satis = await hareket('10.00')
  const kira = await kategori('Kira')
  const sabit = { categoryId: kira, amountTry: '10.00', method: 'nakit', dayOfMonth: 1 }
  const retler: [yol: string, govde: object][] = [
    ['hareket', { ...satis, amountTry: '0.00' }],
    ['hareket', { ...satis, amountTry: '-5.00' }],
    ['hareket', { ...satis, amountTry: '10000000.01' }],
    ['hareket', { ...satis, method: 'çek' }],
    ['hareket', { ...satis, categoryId: kira }],
    ['hareket', { ...satis, categoryId: crypto.randomUUID() }],
    ['hareket', { ...satis, enc: muhur(1) }],
    ['hareket', { ...satis, enc: 'açık not', keyVersion: 1 }],
    ['gun/2026-02-31/kapat', { countedTry: '0.00', reason: null }],
    ['gun/2026-03-02/kapat', { countedTry: '99999999999.00', reason: 'Çok' }],
    ['kategori', { dir: 'cikis', name: ' KİRA ' }],
    ['kategori', { dir: 'cikis', name: 'K' }],
    ['sabit', { ...sabit, categoryId: satis.categoryId }],
    ['sabit', { ...sabit, dayOfMonth: 32 }],
  ]
  for (const [yol, govde] of retler) {
    expect((await gonder(sahip, yol, govde)).durum, JSON.stringify([yol, govde])).toBe(400)
  }
  expect((await oku(sahip, 'gun/2026-03-02')).moves).toEqual([])
})

it('leaves counting, correcting and the month to the owner', async () => {
  const satis = await hareket('10.00')
  await gonder(calisan, 'hareket', satis)
  const sahibin = [
    ['POST', `hareket/${satis.id}/iptal`, { reason: 'Yanlış' }],
    ['POST', 'gun/2026-03-02/kapat', { countedTry: '0.00', reason: null }],
    ['POST', 'kategori', { dir: 'giris', name: 'Yeni' }],
    ['GET', 'ay/2026-03'],
    ['GET', 'sabit'],
  ] as const
  for (const [metot, yol, govde] of sahibin) {
    const iste = (kisi: Kisi) => kisi.iste(metot, `/shops/${shopId}/kasa/${yol}`, govde)
    expect((await iste(calisan)).durum, yol).toBe(403)
    expect((await iste(sahip)).durum, yol).toBe(200)
  }
})

it('fills a cash book whose drawer is never short, with notes sealed for their moves', async () => {
  const muhurle = (yer: { rowId: string }) => ({ enc: `muhur:${yer.rowId}`, keyVersion: 1 })
  const gecmis = { shopId, sahipId: sahip.id, personelId: calisan.id, aySayisi: 1, muhurle }
  // Six minutes past midnight.
  sunucu.ilerlet(-11.9 * SAAT)
  sahip = sunucu.kisi(sahip.phone)
  kasaDoldur(sunucu.db, gecmis, sunucu.simdi())

  const { moves, lastClosed } = await oku(sahip, 'gun/2026-03-01')
  expect(lastClosed).toBe('2026-03-01')
  const notlular = moves.filter(({ enc }: { enc: string | null }) => enc)
  expect(notlular).not.toEqual([])
  for (const { id, enc } of notlular) expect(enc).toBe(`muhur:${id}`)
  const ay = await oku(sahip, 'ay/2026-02')
  expect(ay.closings).toBe(28)
  expect(ay.byDay).toHaveLength(28)
  expect(sunucu.db.hepsi('SELECT * FROM cash_closings WHERE min(counted, expected) < 0')).toEqual(
    [],
  )
  const { moves: bugunku } = await oku(sahip, 'gun/2026-03-02')
  expect(bugunku).not.toEqual([])
  expect(bugunku[0].at < new Date(sunucu.simdi()).toISOString()).toBe(true)
})
