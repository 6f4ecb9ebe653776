import { beforeEach, expect, it } from 'vitest'
import {
  alim,
  dukkanAc,
  eldekiler,
  ikinci,
  ilk,
  iptal,
  iste,
  kesildi,
  kod,
  muhur,
  oku,
  sahip,
  satis,
  shopId,
  stoktan,
  sunucu,
} from '../belge/sinama'
import { modulAyarla } from '../isletme'
import { GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'

beforeEach(async () => {
  await dukkanAc()
  modulAyarla(sunucu.db, shopId, 'reserve', true)
})

const gonder = (yol: string, govde: object, kim = sahip) => iste(kim, 'POST', yol, govde)

const kapora = (hedef: object) => ({
  id: crypto.randomUUID(),
  depositTry: '1000.00',
  priceTry: '25000.00',
  dueOn: '2026-03-05',
  keyVersion: 1,
  enc: muhur(),
  ...hedef,
})

/** A phone that the shop has bought and put aside. */
async function ayir() {
  const { deviceId } = await kesildi(await alim(ilk))
  const govde = kapora({ deviceId })
  expect((await gonder('kapora', govde)).durum).toBe(200)
  return { deviceId, govde, yol: `kapora/${govde.id}` }
}

const sat = async (deviceId: string) =>
  (await kesildi(await satis(ilk, stoktan(deviceId)))).docId as string

/** What the deposit and the sale have brought in, by the way they were paid. */
async function kasa() {
  const { totals } = await oku(`kasa/gun/${new Date(sunucu.simdi()).toISOString().slice(0, 10)}`)
  return Object.fromEntries(
    ['nakit', 'kart', 'havale'].flatMap((yol) =>
      totals[yol] === '0.00' ? [] : [[yol, totals[yol]]],
    ),
  )
}

it('keeps a phone for one customer until it is closed, under whatever entry it stands', async () => {
  const { deviceId, govde, yol } = await ayir()
  expect(await oku(yol)).toMatchObject({
    label: 'Apple iPhone 13 128 GB',
    qty: 1,
    deviceId,
    productId: null,
    depositTry: '1000.00',
    priceTry: '25000.00',
    dueOn: '2026-03-05',
    status: 'active',
    overdue: false,
    deviceStatus: 'in_stock',
    enc: govde.enc,
  })
  expect(kod(await gonder('kapora', kapora({ deviceId })))).toEqual([409, 'zaten_ayrili'])

  // Sold, taken back, and sold again: the same customer still has it.
  const ilkSatis = await sat(deviceId)
  expect(await oku(yol)).toMatchObject({ deviceId, deviceStatus: 'gone', saleDocId: ilkSatis })
  expect(kod(await gonder('kapora', kapora({ deviceId })))).toEqual([409, 'stokta_yok'])
  await iptal(`documents/${ilkSatis}`)
  expect(await oku(yol)).toMatchObject({ deviceStatus: 'in_stock', saleDocId: null })
  const kapat = (docId?: string) => gonder(`${yol}/kapat`, { status: 'sold', docId })
  expect(kod(await kapat(ilkSatis))).toEqual([409, 'satis_belgesi_gerekli'])
  const baskaTelefonun = (await kesildi(await satis(ikinci))).docId
  for (const belge of [undefined, baskaTelefonun]) {
    expect(kod(await kapat(belge))).toEqual([409, 'satis_belgesi_gerekli'])
  }
  const [eldeki] = await eldekiler()
  expect((await oku('kapora/etkin'))[0]).toMatchObject({ deviceId: eldeki })

  const { docId, docNo } = await kesildi(await satis(ilk, stoktan(eldeki)))
  const kapanan = (await kapat(docId)).govde
  expect(kapanan).toMatchObject({ status: 'sold', saleDocId: docId, saleDocNo: docNo })
  expect((await kapat(docId)).govde).toEqual(kapanan)
  expect(kod(await gonder(`${yol}/kapat`, { status: 'refunded' }))).toEqual([409, 'kapora_kapali'])
  expect(await oku('kapora?durum=active')).toEqual([])
  expect(await oku('kapora?durum=closed')).toEqual([kapanan])
})

it('goes back as it came where phones of the same worth are swapped', async () => {
  const { deviceId, govde, yol } = await ayir()
  const kasaya = (method: string) => gonder('kasa/kapora', { reservationId: govde.id, method })
  await kasaya('havale')
  const purchase = await alim(ikinci, { priceTry: '25000.00' })
  const takas = await gonder('swaps', { purchase, sale: await satis(ilk, stoktan(deviceId)) })
  await gonder(`${yol}/kapat`, { status: 'sold', docId: takas.govde.sale.docId })
  expect((await kasaya('nakit')).govde).toMatchObject({ dir: 'cikis', method: 'havale' })
})

it('comes back the way it went where its sale is written anew after the count', async () => {
  const { deviceId, govde, yol } = await ayir()
  const kasaya = (method: string) => gonder('kasa/kapora', { reservationId: govde.id, method })
  await kasaya('havale')
  const docId = await sat(deviceId)
  await gonder(`${yol}/kapat`, { status: 'sold', docId })
  await iptal(`documents/${docId}`)
  const { today } = await oku('kasa/katalog')
  await gonder(`kasa/gun/${today}/kapat`, { countedTry: '0.00', reason: null })
  await kesildi(await satis(ilk, { replaces: docId }))
  sunucu.ilerlet(GUN)
  expect((await kasaya('nakit')).govde).toMatchObject({ dir: 'giris', method: 'havale' })
})

it('takes a deposit that is sent again for the one it has, with the customer as sealed last', async () => {
  const { govde, yol } = await ayir()
  const duzeltilen = { ...govde, enc: muhur() }
  sunucu.ilerlet(4 * GUN)
  // Its last day has passed meanwhile.
  expect((await gonder('kapora', duzeltilen)).durum).toBe(200)
  expect((await oku(yol)).enc).toBe(duzeltilen.enc)
  expect(kod(await gonder('kapora', { ...govde, depositTry: '900.00' }))).toEqual([
    409,
    'baska_bilgiyle_kayitli',
  ])
})

it.each<[object, string]>([
  [{ dueOn: '2026-03-01' }, 'dueOn'],
  [{ dueOn: '2026-06-01' }, 'dueOn'],
  [{ priceTry: '999.99' }, 'priceTry'],
  [{ deviceId: undefined }, 'deviceId'],
  [{ productId: crypto.randomUUID() }, 'deviceId'],
  [{ depositTry: '0' }, 'depositTry'],
  [{ enc: undefined }, 'enc'],
])('refuses %o for its %s', async (fark, alan) => {
  const { deviceId } = await kesildi(await alim(ilk))
  const { durum, govde } = await gonder('kapora', { ...kapora({ deviceId }), ...fark })
  expect([durum, govde.error.fields[0]?.path]).toEqual([400, alan])
})

it('keeps some of a product, whose sale needs no document', async () => {
  const { categories } = await oku('stok/katalog')
  const urun = { id: crypto.randomUUID(), categoryId: categories[0].id, name: 'Kılıf, siyah' }
  const fiyat = { sellTry: '350.00', buyTry: null, barcode: null, minQty: 0, qty: 5 }
  await gonder('stok/urun', { ...urun, ...fiyat })
  const govde = kapora({ productId: urun.id, qty: 3, priceTry: null })
  const { govde: yeni } = await gonder('kapora', govde)
  expect(yeni).toMatchObject({ label: urun.name, qty: 3, deviceId: null, deviceStatus: null })
  expect((await gonder('kapora', kapora({ productId: urun.id, priceTry: null }))).durum).toBe(200)

  const kasaya = (method: string) => gonder('kasa/kapora', { reservationId: yeni.id, method })
  await kasaya('nakit')
  await gonder(`kapora/${yeni.id}/kapat`, { status: 'sold' })
  await kasaya('kart')
  expect(await kasa()).toEqual({ nakit: '1000.00', kart: '-1000.00' })
  expect((await oku(`stok/urun/${urun.id}`)).product.qty).toBe(5)
})

it('reminds once of a deposit whose last day has passed, in the morning after', async () => {
  const { yol } = await ayir()
  const bildirimler = async (gun: number) => {
    sunucu.ilerlet(gun * GUN)
    isiYap(sunucu.db, 'reserve.overdue', sunucu.simdi())
    const { notifications } = await oku('notifications')
    return notifications.flatMap(({ kind, body }: Record<string, string>) =>
      kind === 'reserve.overdue' ? body : [],
    )
  }
  expect(await bildirimler(3)).toEqual([])
  const metin =
    'Apple iPhone 13 128 GB (1.000 ₺ kapora): son gün 5 Mart geçti. Satışa, iadeye ya da gelire çevirip kapatın.'
  expect(await bildirimler(1)).toEqual([metin])
  expect(await bildirimler(1)).toEqual([metin])
  expect(await oku(yol)).toMatchObject({ overdue: true })
  modulAyarla(sunucu.db, shopId, 'daily', true)
  expect((await oku('daily/today')).reserve).toEqual({ late: 1, today: 0 })
})
