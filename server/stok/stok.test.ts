import { beforeEach, expect, it } from 'vitest'
import type { StokHareketi, StokUrunu } from '@/domain'
import { uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let calisan: ReturnType<typeof sunucu.kisi>
let usta: ReturnType<typeof sunucu.kisi>
let shopId: string

beforeEach(() => {
  sunucu = sunucuDene()
  const { db, simdi } = sunucu
  sahip = sunucu.kisi('+905321112233')
  calisan = sunucu.kisi('+905334445566')
  usta = sunucu.kisi('+905357778899')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['stock', 'service'] })
  const uye = (userId: string, role: 'staff' | 'technician') =>
    uyeEkle(db, { shopId, userId, role, canReport: false }, simdi())
  uye(calisan.id, 'staff')
  uye(usta.id, 'technician')
})

type Kisi = typeof sahip
const oku = async (kisi: Kisi, yol: string) =>
  (await kisi.iste('GET', `/shops/${shopId}/stok/${yol}`)).govde
const gonder = (kisi: Kisi, yol: string, govde: object) =>
  kisi.iste('POST', `/shops/${shopId}/stok/${yol}`, govde)

async function urun(fark: object = {}) {
  const { categories } = await oku(sahip, 'katalog')
  return {
    id: crypto.randomUUID(),
    categoryId: categories[0].id,
    name: 'Silikon kılıf',
    barcode: '8690001112223',
    sellTry: '150.00',
    buyTry: '60.00',
    minQty: 2,
    qty: 5,
    ...fark,
  }
}

const hareketler = async (id: string, kisi = sahip) =>
  (await oku(kisi, `urun/${id}`)).moves.map(({ kind, qty, unitCost, reason }: StokHareketi) => [
    kind,
    qty,
    unitCost,
    reason,
  ])

it('keeps how many there are through goods received and counts, each written once', async () => {
  const yeni = await urun()
  expect((await gonder(sahip, 'urun', yeni)).govde).toEqual({ id: yeni.id })
  expect((await gonder(sahip, 'urun', yeni)).durum).toBe(200)
  for (const fark of [{ sellTry: '99.00' }, { qty: 6 }]) {
    expect((await gonder(sahip, 'urun', { ...yeni, ...fark })).durum).toBe(409)
  }

  const giris = { qty: 10, unitCost: '65.50' }
  expect((await gonder(sahip, `urun/${yeni.id}/giris`, giris)).govde).toEqual({ qty: 15 })

  const say = (counted: number, reason: string | null) =>
    gonder(sahip, `urun/${yeni.id}/sayim`, { counted, reason })
  expect((await say(15, null)).govde).toEqual({ diff: 0 })
  expect((await say(12, ' ? ')).govde.error.message).toContain('şimdi 15 adet')
  expect((await say(12, 'Raf arkasına düşmüş')).govde).toEqual({ diff: -3 })

  expect(await hareketler(yeni.id)).toEqual([
    ['sayim', -3, null, 'Raf arkasına düşmüş'],
    ['giris', 10, '65.50', null],
    ['giris', 5, '60.00', null],
  ])
  const { product } = await oku(sahip, `urun/${yeni.id}`)
  expect(product).toMatchObject({ qty: 12, buyTry: '65.50', active: true })

  // Editing changes neither the quantity nor what it was bought for unless that is sent.
  const { qty, ...govde } = yeni
  await gonder(sahip, 'urun', { ...govde, name: ' Mat  kılıf ', barcode: null, active: false })
  expect(await oku(sahip, `urun/${yeni.id}`)).toMatchObject({
    product: { ...govde, name: 'Mat kılıf', barcode: null, qty: 12, active: false },
  })
})

it('lists products by name, with those off sale last, and costs for the owner alone', async () => {
  const adlar = ['Şarj aleti', 'Çanta', 'ince kılıf', 'Zil', 'Adaptör']
  for (const name of adlar) await gonder(sahip, 'urun', await urun({ name, qty: 0 }))
  const [ilk] = (await oku(sahip, 'urunler')) as StokUrunu[]
  const { qty, ...kapanan } = ilk as StokUrunu
  await gonder(sahip, 'urun', { ...kapanan, active: false })

  const liste = (await oku(sahip, 'urunler')) as StokUrunu[]
  expect(liste.map(({ name }) => name)).toEqual([
    'Çanta',
    'ince kılıf',
    'Şarj aleti',
    'Zil',
    'Adaptör',
  ])
  expect(liste[0]).toMatchObject({ buyTry: '60.00', sellTry: '150.00', qty: 0 })
  for (const kisi of [calisan, usta]) {
    const gorulen = (await oku(kisi, 'urunler')) as StokUrunu[]
    expect(gorulen).toEqual(liste.map((satir) => ({ ...satir, buyTry: null })))
    expect((await oku(kisi, 'katalog')).owner).toBe(false)
  }
  const id = liste[0]?.id ?? ''
  await gonder(sahip, `urun/${id}/giris`, { qty: 3, unitCost: '55.00' })
  expect(await hareketler(id, calisan)).toEqual([['giris', 3, null, null]])
})

it('leaves products, goods received, counts and categories to the owner', async () => {
  const yeni = await urun()
  const yazmalar: [yol: string, govde: object][] = [
    ['urun', yeni],
    [`urun/${yeni.id}/giris`, { qty: 1, unitCost: null }],
    [`urun/${yeni.id}/sayim`, { counted: 6, reason: null }],
    ['kategori', { name: 'Saat kordonu' }],
  ]
  for (const [yol, govde] of yazmalar) {
    expect((await gonder(calisan, yol, govde)).durum, yol).toBe(403)
    expect((await gonder(sahip, yol, govde)).durum, yol).toBe(200)
  }
  expect((await usta.iste('GET', `/shops/${shopId}/stok/urun/${yeni.id}`)).durum).toBe(403)
})

it('refuses what the forms refuse, and what belongs to another shop', async () => {
  const yeni = await urun()
  await gonder(sahip, 'urun', yeni)
  const baska = sunucu.isletme({ sahipId: sahip.id, taxNo: '1111111114', moduller: ['stock'] })
  const { categories } = (await sahip.iste('GET', `/shops/${baska}/stok/katalog`)).govde
  const baskasinin = { ...yeni, id: crypto.randomUUID(), categoryId: categories[0].id }
  await sahip.iste('POST', `/shops/${baska}/stok/urun`, baskasinin)

  const { qty, ...govde } = yeni
  const retler: [yol: string, govde: object, durum: number][] = [
    ['urun', { ...yeni, id: crypto.randomUUID(), barcode: '12/34' }, 400],
    ['urun', { ...yeni, id: crypto.randomUUID(), sellTry: '-1.00' }, 400],
    ['urun', { ...yeni, id: crypto.randomUUID(), qty: 1.5 }, 400],
    ['urun', govde, 400],
    ['urun', { ...yeni, active: true }, 400],
    ['urun', baskasinin, 400],
    ['urun', { ...govde, id: baskasinin.id, active: true }, 404],
    [`urun/${baskasinin.id}/giris`, { qty: 1, unitCost: null }, 404],
    [`urun/${baskasinin.id}/sayim`, { counted: 1, reason: null }, 404],
    [`urun/${yeni.id}/giris`, { qty: 0, unitCost: null }, 400],
    [`urun/${yeni.id}/sayim`, { counted: 100_001, reason: null }, 400],
    ['kategori', { name: ' KILIF ' }, 400],
  ]
  for (const [yol, yanlis, durum] of retler) {
    expect((await gonder(sahip, yol, yanlis)).durum, JSON.stringify([yol, yanlis])).toBe(durum)
  }
  expect((await oku(sahip, `urun/${yeni.id}`)).product.qty).toBe(5)
})

it('gives repairs their parts and takes each back once, also when none was counted', async () => {
  const parca = await urun({ name: 'Batarya', sellTry: '900.00', buyTry: '400.00', qty: 1 })
  await gonder(sahip, 'urun', parca)
  const servis = (yol: string, govde: object = {}) =>
    usta.iste('POST', `/shops/${shopId}/servis${yol}`, govde)
  const ticketId = crypto.randomUUID()
  const enc = Buffer.from([1, 0, 1, ...Array(60).fill(7)]).toString('base64')
  await servis('', { id: ticketId, deviceLabel: 'iPhone 13', keyVersion: 1, enc })
  const al = () => gonder(usta, `urun/${parca.id}/servis`, { ticketId, usdTry: '40.00', qty: 1 })

  expect((await al()).govde).toEqual({ label: 'Batarya', stockQty: 0, minQty: 2 })
  expect((await al()).govde.stockQty).toBe(-1)

  const { items } = (await sahip.iste('GET', `/shops/${shopId}/servis/${ticketId}`)).govde
  const kalem = { kind: 'parca', label: 'Batarya', qty: 1, productId: parca.id }
  expect(items).toMatchObject([{ ...kalem, unitPriceTry: '900.00', unitCostTry: '400.00' }, kalem])
  for (const durum of [200, 409]) {
    expect((await servis(`/${ticketId}/kalem/${items[0].id}/iptal`)).durum).toBe(durum)
  }
  const { product, moves } = await oku(sahip, `urun/${parca.id}`)
  expect(product.qty).toBe(0)
  const ticket = { id: ticketId, no: 1 }
  expect(moves).toMatchObject([
    { kind: 'servis_iade', qty: 1, ticket, byPhone: usta.phone },
    { kind: 'servis', qty: -1, ticket },
    { kind: 'servis', qty: -1, ticket },
    { kind: 'giris', qty: 1, ticket: null },
  ])

  // A cancelled repair takes none, and gives back what it had.
  await servis(`/${ticketId}/durum`, { status: 'iptal' })
  expect((await al()).durum).toBe(409)
  expect((await oku(sahip, `urun/${parca.id}`)).product.qty).toBe(1)
})
