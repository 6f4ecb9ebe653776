import { beforeEach, expect, it } from 'vitest'
import type { AyToplamlari, KarRaporu } from '@/domain'
import {
  alim,
  dukkanAc,
  ece,
  ikinci,
  ilk,
  imeiBidx,
  iptal,
  iste,
  kesildi,
  muhur,
  oku,
  sahip,
  satis,
  shopId,
  sunucu,
  telefon,
  toplu,
} from '../belge/sinama'
import { modulAyarla } from '../isletme'
import { GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'

beforeEach(async () => {
  await dukkanAc()
  for (const modul of ['daily', 'service']) modulAyarla(sunucu.db, shopId, modul, true)
})

const ay = async (month: string) =>
  (await oku(`daily/month?month=${month}`)).current as AyToplamlari
const karRaporu = async (): Promise<KarRaporu> =>
  oku('insights/profit?from=2026-03-01T00:00:00%2B03:00&to=2026-04-01T00:00:00%2B03:00')
const kasayaIsle = (refId: string) => iste(sahip, 'POST', 'kasa/belge', { refId, method: 'nakit' })
const nisanaGec = () => sunucu.ilerlet(31 * GUN)

const elle = (degisen: object = {}) => ({
  keyVersion: 1,
  imeiBidx: imeiBidx(ilk),
  tac: ilk.slice(0, 8),
  deviceKind: 'used',
  acquiredOn: '2026-02-20',
  deviceEnc: muhur(),
  ...degisen,
})

it('reports each phone of a batch, with the rates of both its days', async () => {
  await iste(sahip, 'POST', 'documents/stock', elle({ priceTry: '18000.00', usdTry: '36.0000' }))
  const tac = ikinci.slice(0, 8)
  sunucu.db.ekle('type_codes', { tac, brand: 'Apple', model: 'iPhone 15' })
  const satirlar = await Promise.all([
    telefon('sale', ilk),
    telefon('sale', ikinci, { catalogId: undefined }),
  ])
  const { durum } = await iste(
    sahip,
    'POST',
    'document-batches',
    await toplu(satirlar as [never, never]),
  )
  expect(durum).toBe(200)
  const { items, summary } = await karRaporu()
  expect(items).toMatchObject([
    { saleDocNo: '2026-00001-1', purchasePriceTry: '18000.00', model: { model: 'iPhone 13' } },
    {
      saleDocNo: '2026-00001-2',
      purchasePriceTry: null,
      model: { model: 'iPhone 15', storageGb: null },
    },
  ])
  // 25,000 at 43.5 less 18,000 at 36.
  expect(summary.lines[0]).toMatchObject({ profitUsd: '74.71', daysHeld: 10 })
  expect((await iste(ece, 'GET', 'insights/profit?from=&to=')).durum).toBe(403)
})

it('takes refunds for no expense, and a fixed expense where it belongs', async () => {
  const satilan = (await kesildi(await satis(ilk))).docId
  await kasayaIsle(satilan)
  const { categories } = await oku('kasa/katalog')
  const kategori = (ad: string) =>
    categories.find(({ name }: { name: string }) => name === ad).id as string
  const kira = { categoryId: kategori('Kira'), amountTry: '15000.00', method: 'havale' }
  const { items } = (await iste(sahip, 'POST', 'kasa/sabit', { ...kira, dayOfMonth: 1 })).govde
  nisanaGec()
  // March's rent is paid in April, together with April's.
  for (const month of ['2026-03', '2026-04']) {
    const odeme = { month, action: 'ode', moveId: crypto.randomUUID() }
    await iste(sahip, 'POST', `kasa/sabit/${items[0].id}/isaret`, odeme)
  }
  const yemek = { dir: 'cikis', amountTry: '250.50', method: 'nakit' }
  await iste(sahip, 'POST', 'kasa/hareket', {
    ...yemek,
    id: crypto.randomUUID(),
    categoryId: kategori('Diğer gider'),
  })
  await iptal(`documents/${satilan}`)

  const rent = { name: 'Kira', totalTry: '15000.00' }
  expect((await ay('2026-03')).cash).toEqual({
    inTry: '25000.00',
    outTry: '0.00',
    expenses: [rent],
  })
  expect((await ay('2026-04')).cash).toEqual({
    inTry: '0.00',
    outTry: '55250.50',
    expenses: [rent, { name: 'Diğer gider', totalTry: '250.50' }],
  })
})

it('keeps what a phone has brought when the time of its papers is over', async () => {
  await kesildi(await alim(ilk))
  await kesildi(await satis(ilk))
  const [ozet, rapor] = [await ay('2026-03'), await karRaporu()]
  expect(rapor.summary).toMatchObject({ profitTry: '5000.00', unknown: 0 })
  sunucu.ilerlet(11 * 365 * GUN)
  isiYap(sunucu.db, 'documents.purge', sunucu.simdi())
  expect(await ay('2026-03')).toEqual(ozet)
  expect(await karRaporu()).toEqual(rapor)
  // Nothing tells any more which phone it was.
  const izler = 'SELECT imeiBidx, encPayload FROM stock_devices'
  expect(sunucu.db.hepsi(izler)).toEqual([{ imeiBidx: '', encPayload: '' }])
})

it('still counts the work of somebody who has left and deleted the account', async () => {
  const { db } = sunucu
  const servis = { keyVersion: 1, enc: muhur(), deviceLabel: 'iPhone 13' }
  // Only the last came to nothing.
  for (const durum of [null, 'iade', 'iptal']) {
    const id = crypto.randomUUID()
    await iste(ece, 'POST', 'servis', { ...servis, id })
    if (durum) await iste(ece, 'POST', `servis/${id}/durum`, { status: durum })
  }
  const kulaklik = { productId: null, name: 'Kulaklık', qty: 1, unitTry: '250.00' }
  await iste(ece, 'POST', 'satis', {
    id: crypto.randomUUID(),
    lines: [{ ...kulaklik, discountTry: '0.00' }],
    discountTry: '0.00',
    payments: [{ method: 'nakit', amountTry: '250.00' }],
    totalTry: '250.00',
  })
  await kesildi(await alim(ilk), ece)
  db.yaz('DELETE FROM members WHERE userId = ?', ece.id)
  expect((await ece.iste('POST', '/me/delete', { confirm: true })).durum).toBe(204)
  const { staff } = await oku('daily/summary?day=2026-03-02')
  expect(staff).toEqual([{ userId: ece.id, jobs: 4 }])
})

it('leaves out what belongs to a module that is off', async () => {
  for (const modul of ['stock', 'service', 'insights']) modulAyarla(sunucu.db, shopId, modul, false)
  await kesildi(await alim(ilk), ece)
  expect(await ay('2026-03')).toMatchObject({
    service: null,
    accessory: null,
    line: null,
    cash: null,
    deviceProfit: { knownSaleTry: '0.00', knownPurchaseTry: '0.00', unknown: 0 },
  })
  expect(await oku('daily/summary?day=2026-03-02')).toEqual({
    purchases: { count: 1, totalTry: '20000.00' },
    sales: { count: 0, totalTry: '0.00' },
    cashNetTry: null,
    serviceDelivered: null,
    staff: [{ userId: ece.id, jobs: 1 }],
  })
  expect((await iste(ece, 'GET', 'daily/summary?day=2026-03-02')).durum).toBe(403)
})
