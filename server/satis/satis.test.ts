import { beforeEach, describe, expect, it } from 'vitest'
import type { KasaHareketi, SatisKaydi } from '@/domain'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { sunucuDene } from '../sinama'
import { GUN } from '../zaman'
import { aksesuarAyi, gununFisleri, satisDoldur, satisOdemeleri } from '.'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let calisan: ReturnType<typeof sunucu.kisi>
let shopId: string
/** Five of it at 150, bought for 60. */
let kilif: string
/** One of it at 400; nobody knows what it cost. */
let kablo: string

type Kisi = typeof sahip
const oku = async (yol: string, kisi = sahip) =>
  (await kisi.iste('GET', `/shops/${shopId}/${yol}`)).govde
const gonder = (kisi: Kisi, yol: string, govde: object) =>
  kisi.iste('POST', `/shops/${shopId}/${yol}`, govde)

beforeEach(async () => {
  sunucu = sunucuDene()
  sahip = sunucu.kisi('+905321112233')
  calisan = sunucu.kisi('+905334445566')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['stock'] })
  const uye = { shopId, userId: calisan.id, role: 'staff', canReport: false } as const
  uyeEkle(sunucu.db, uye, sunucu.simdi())
  const { categories } = await oku('stok/katalog')
  const ekle = async (name: string, sellTry: string, buyTry: string | null, qty: number) => {
    const urun = { categoryId: categories[0].id, name, barcode: null, sellTry, buyTry, minQty: 0 }
    const id = crypto.randomUUID()
    await gonder(sahip, 'stok/urun', { id, ...urun, qty })
    return id
  }
  kilif = await ekle('Kılıf', '150.00', '60.00', 5)
  kablo = await ekle('Kablo', '400.00', null, 1)
})

const kalem = (productId: string | null, unitTry: string, fark: object = {}) => ({
  productId,
  name: 'Kalem',
  qty: 1,
  unitTry,
  discountTry: '0.00',
  ...fark,
})
const fis = (lines: object[], totalTry: string, fark: object = {}) => ({
  id: crypto.randomUUID(),
  lines,
  discountTry: '0.00',
  payments: [{ method: 'nakit', amountTry: totalTry }],
  totalTry,
  ...fark,
})

const stokta = async () => {
  const urunler: { id: string; qty: number }[] = await oku('stok/urunler')
  return [kilif, kablo].map((id) => urunler.find((urun) => urun.id === id)?.qty)
}
const kasada = async (gun = '2026-03-02') => {
  const { moves, totals } = await oku(`kasa/gun/${gun}`)
  return {
    adet: moves.length,
    kaynaklar: new Set(moves.map(({ source }: KasaHareketi) => source)),
    nakit: totals.nakit,
    kart: totals.kart,
  }
}

it('moves stock and cash book with a receipt, once, and back with its cancellation, once', async () => {
  const satis = fis([kalem(kilif, '150.00', { qty: 2, discountTry: '20.00' })], '270.00', {
    discountTry: '10.00',
    payments: [
      { method: 'nakit', amountTry: '100.00' },
      { method: 'kart', amountTry: '170.00' },
    ],
  })
  const kesilen = (await gonder(calisan, 'satis', satis)).govde as SatisKaydi
  expect(kesilen).toMatchObject({
    id: satis.id,
    no: 1,
    mine: true,
    lines: [{ lineNo: 1, qty: 2, unitTry: '150.00', discountTry: '20.00', totalTry: '280.00' }],
    subtotalTry: '280.00',
    discountTry: '10.00',
    totalTry: '270.00',
    payments: satis.payments,
    profitTry: null,
    costKnown: true,
  })
  expect((await gonder(calisan, 'satis', satis)).govde).toEqual(kesilen)
  const degisen = await gonder(calisan, 'satis', {
    ...satis,
    lines: [kalem(kilif, '270.00')],
    discountTry: '0.00',
  })
  expect([degisen.durum, degisen.govde.error.message]).toEqual([
    409,
    expect.stringContaining('ilk yazdığınız haliyle kesilmiş'),
  ])
  expect(await stokta()).toEqual([3, 1])
  const fisler = new Set(['fis'])
  expect(await kasada()).toEqual({ adet: 2, kaynaklar: fisler, nakit: '100.00', kart: '170.00' })
  const [hareket] = (await oku('kasa/gun/2026-03-02')).moves
  const elle = await gonder(sahip, `kasa/hareket/${hareket.id}/iptal`, { reason: 'Elle olmaz' })
  expect(elle.durum).toBe(409)

  // The goods come back another day, when the product is off sale and the day of the sale is closed.
  await gonder(sahip, 'kasa/gun/2026-03-02/kapat', { countedTry: '100.00', reason: null })
  sunucu.ilerlet(GUN)
  sahip = sunucu.kisi(sahip.phone)
  calisan = sunucu.kisi(calisan.phone)
  const { product } = await oku(`stok/urun/${kilif}`)
  const { qty, ...urun } = product
  await gonder(sahip, 'stok/urun', { ...urun, active: false })
  const iptal = (kisi: Kisi) =>
    gonder(kisi, `satis/${satis.id}/iptal`, { reason: 'Müşteri vazgeçti' })
  expect((await iptal(calisan)).durum).toBe(403)
  expect((await iptal(sahip)).govde).toMatchObject({
    cancelReason: 'Müşteri vazgeçti',
    canceledByPhone: sahip.phone,
    byPhone: calisan.phone,
    profitTry: '150.00',
  })
  expect((await iptal(sahip)).durum).toBe(409)
  expect(await stokta()).toEqual([5, 1])
  expect(await kasada('2026-03-03')).toEqual({
    adet: 2,
    kaynaklar: fisler,
    nakit: '-100.00',
    kart: '-170.00',
  })
  expect(await oku('satis/gun/2026-03-02')).toMatchObject({
    count: 0,
    totalTry: '0.00',
    profitTry: '0.00',
    sales: [{ id: satis.id, cancelReason: 'Müşteri vazgeçti' }],
  })
})

describe('nothing is sold, taken or paid', () => {
  const nakit = (amountTry: string) => ({ method: 'nakit', amountTry })
  it.each([
    [
      'more than there is',
      () => fis([kalem(kilif, '1.00', { qty: 6 })], '6.00'),
      'stokta 5 adet var',
    ],
    [
      'more than there is on two lines',
      () => fis([kalem(kilif, '1.00', { qty: 3 }), kalem(kilif, '1.00', { qty: 3 })], '6.00'),
      'stokta 5 adet var',
    ],
    [
      'one product, but too many of the next',
      () => fis([kalem(kilif, '1.00'), kalem(kablo, '1.00', { qty: 2 })], '3.00'),
      'Kablo: stokta 1 adet var',
    ],
    ['an unknown product', () => fis([kalem(crypto.randomUUID(), '1.00')], '1.00'), 'stokunda yok'],
    [
      'a total that its lines don’t have',
      () => fis([kalem(kilif, '150.00')], '15.00', { payments: [nakit('150.00')] }),
      'kalemlerini tutmuyor',
    ],
    [
      'too little money',
      () => fis([kalem(kilif, '150.00')], '150.00', { payments: [nakit('100.00')] }),
      'Ödeme 50,00 ₺ eksik.',
    ],
    [
      'two payments in one way',
      () => fis([kalem(kilif, '150.00')], '150.00', { payments: [nakit('75.00'), nakit('75.00')] }),
      'Her ödeme yolu bir kez yazılır.',
    ],
  ])('for %s', async (_, satis, metin) => {
    const { durum, govde } = await gonder(calisan, 'satis', satis())
    expect(durum).toBeGreaterThanOrEqual(400)
    expect(govde.error.message).toContain(metin)
    expect(await stokta()).toEqual([5, 1])
    expect((await kasada()).adet).toBe(0)
  })

  it('once the day has been counted, or the product is off sale', async () => {
    const { qty, ...urun } = (await oku(`stok/urun/${kablo}`)).product
    await gonder(sahip, 'stok/urun', { ...urun, active: false })
    const kapali = await gonder(calisan, 'satis', fis([kalem(kablo, '400.00')], '400.00'))
    expect(kapali.govde.error.message).toBe('Kablo: satıştan kaldırılmış.')
    await gonder(sahip, 'kasa/gun/2026-03-02/kapat', { countedTry: '0.00', reason: null })
    const gec = await gonder(calisan, 'satis', fis([kalem(kilif, '150.00')], '150.00'))
    expect(gec.govde.error.message).toContain('kasası kapandı')
    expect(await stokta()).toEqual([5, 1])
    expect((await oku('satis/gun/2026-03-02')).sales).toEqual([])
  })
})

it('sells the last piece to whoever is first', async () => {
  const son = () => fis([kalem(kablo, '400.00')], '400.00')
  const cevaplar = await Promise.all([sahip, calisan].map((kisi) => gonder(kisi, 'satis', son())))
  expect(cevaplar.map(({ durum }) => durum).sort()).toEqual([200, 409])
  expect(await stokta()).toEqual([5, 0])
  expect((await kasada()).nakit).toBe('400.00')
})

it('tells what was earned with the lines whose cost was known that day', async () => {
  const karisik = fis([kalem(kilif, '150.00'), kalem(null, '50.00')], '160.00', {
    discountTry: '40.00',
  })
  // Three quarters of the discount are the case's.
  const { govde } = await gonder(sahip, 'satis', karisik)
  expect(govde).toMatchObject({ profitTry: '60.00', costKnown: false })
  await gonder(sahip, `stok/urun/${kilif}/giris`, { qty: 10, unitCost: '100.00' })
  await gonder(calisan, 'satis', fis([kalem(kilif, '150.00')], '150.00'))
  await gonder(calisan, 'satis', fis([kalem(kablo, '30.00')], '30.00'))

  const gun = await oku('satis/gun/2026-03-02')
  expect(gun).toMatchObject({ count: 3, totalTry: '340.00', profitTry: '110.00', costKnown: false })
  expect(gun.sales.map(({ no }: SatisKaydi) => no)).toEqual([3, 2, 1])
  const kendi = await oku('satis/gun/2026-03-02', calisan)
  expect(kendi).toMatchObject({ count: 2, totalTry: '180.00', profitTry: null })
  expect(kendi.sales).toMatchObject([{ mine: true }, { mine: true }])

  expect(aksesuarAyi(sunucu.db, shopId, '2026-03')).toEqual({
    count: 3,
    totalTry: '340.00',
    costTry: '160.00',
    unknownCost: 1,
  })
  expect(aksesuarAyi(sunucu.db, shopId, '2026-02')).toMatchObject({ count: 0, totalTry: '0.00' })
  const kisiler = gununFisleri(sunucu.db, shopId, '2026-03-02')
  expect(new Set(kisiler)).toEqual(
    new Set([
      { userId: sahip.id, adet: 1 },
      { userId: calisan.id, adet: 2 },
    ]),
  )
})

it('fills a year of which stock, receipts and cash book agree', () => {
  const { db, simdi } = sunucu
  const kimler = { shopId, sahipId: sahip.id, personelId: calisan.id }
  satisDoldur(db, kimler, simdi())
  kasaDoldur(db, { ...kimler, aySayisi: 12, odemeler: satisOdemeleri(db, shopId) }, simdi())

  const uymayanlar = db.hepsi(
    `SELECT name FROM stock_products p WHERE qty < 0 OR qty <>
       (SELECT coalesce(sum(qty), 0) FROM stock_moves WHERE productId = p.id)`,
  )
  expect(uymayanlar).toEqual([])
  const fisler = db.tek<{ kurus: number; gun: number }>(
    `SELECT sum(total) AS kurus, count(DISTINCT day) AS gun FROM sale_receipts
     WHERE canceledAt IS NULL`,
  )
  expect(fisler?.gun).toBeGreaterThan(360)
  const kasa = `SELECT sum(iif(dir = 'giris', amount, -amount)) AS kurus FROM cash_moves`
  expect(db.tek(`${kasa} WHERE source = 'fis'`)).toEqual({ kurus: fisler?.kurus })
})
