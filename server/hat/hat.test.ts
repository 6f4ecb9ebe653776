import { beforeEach, expect, it } from 'vitest'
import { uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { GUN } from '../zaman'
import { hatAyToplami, hatDoldur } from '.'
import { kademeliToplam } from './tablo'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: Kisi
let can: Kisi
let ece: Kisi
let shopId: string
type Kisi = ReturnType<typeof sunucu.kisi>

/** People sign in anew: their tokens don't last for days. */
function gunGec(gunler: number) {
  sunucu.ilerlet(gunler * GUN)
  sahip = sunucu.kisi('+905321112233')
  can = sunucu.kisi('+905334445566')
  ece = sunucu.kisi('+905355556677')
}

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  gunGec(0)
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['operator'] })
  for (const { id: userId } of [can, ece]) {
    const uye = { shopId, userId, role: 'staff', canReport: false } as const
    uyeEkle(sunucu.db, uye, sunucu.simdi())
  }
})

const oku = async (kisi: Kisi, yol: string) => {
  const { durum, govde } = await kisi.iste('GET', `/shops/${shopId}/operator/${yol}`)
  expect(durum, yol).toBe(200)
  return govde
}
const yaz = (kisi: Kisi, yol: string, govde: object, metot: 'POST' | 'PUT' = 'POST') =>
  kisi.iste(metot, `/shops/${shopId}/operator/${yol}`, govde)

type Islem = [operator: string, tur: string]
const TASIMA: Islem = ['Turkcell', 'Numara taşıma']
const YENI: Islem = ['Vodafone', 'Yeni hat (faturalı)']
const EV: Islem = ['Türk Telekom', 'Ev interneti']

async function islem([operator, tur]: Islem) {
  const { operators, kinds } = await oku(sahip, 'katalog')
  const bul = (liste: { id: string; name: string }[], ad: string) =>
    liste.find(({ name }) => name === ad)?.id ?? ''
  return { operatorId: bul(operators, operator), kindId: bul(kinds, tur) }
}

async function sat(kisi: Kisi, ne: Islem, qty = 1) {
  const id = crypto.randomUUID()
  const { durum } = await yaz(kisi, 'satis', { id, ...(await islem(ne)), qty })
  expect(durum).toBe(200)
  return id
}

type Prim = [ne: Islem, shopTry: string, staffTry: string, kademeler?: [number, string, string][]]
const tabloYaz = async (ay: string, primler: Prim[]) =>
  yaz(
    sahip,
    `tablo/${ay}`,
    {
      rows: await Promise.all(
        primler.map(async ([ne, shopTry, staffTry, kademeler = []]) => ({
          ...(await islem(ne)),
          shopTry,
          staffTry,
          tiers: kademeler.map(([afterQty, shopTry, staffTry]) => ({
            afterQty,
            shopTry,
            staffTry,
          })),
        })),
      ),
    },
    'PUT',
  )

it('adds up what the operators owe and what each seller gets, also after a late clawback', async () => {
  await tabloYaz('2026-03', [[TASIMA, '100.00', '20.00', [[3, '150.00', '30.00']]]])
  const canin = await sat(can, TASIMA, 2)
  await sat(ece, TASIMA, 3)
  const evde = await sat(sahip, EV)
  const yanlis = await sat(can, TASIMA, 50)
  await yaz(sahip, `satis/${yanlis}/iptal`, { reason: 'Çift girildi' })

  // Of Ece's three, the fourth and the fifth of the shop's month are past the step.
  expect(await oku(sahip, 'ay/2026-03')).toMatchObject({
    summary: {
      qty: 6,
      canceled: 1,
      unpriced: 1,
      shopTry: '500.00',
      staffTry: '100.00',
      tierShopTry: '100.00',
      tierStaffTry: '20.00',
      clawShopTry: '0.00',
      netShopTry: '600.00',
      netStaffTry: '120.00',
      byOperator: [
        { name: 'Turkcell', qty: 5, shopTry: '500.00', staffTry: '100.00' },
        { name: 'Türk Telekom', qty: 1, shopTry: '0.00' },
      ],
      bySeller: [
        { phone: ece.phone, owner: false, qty: 3, staffTry: '60.00', tierStaffTry: '20.00' },
        { phone: can.phone, qty: 2, staffTry: '40.00', tierStaffTry: '0.00' },
        { phone: sahip.phone, owner: true, qty: 1 },
      ],
    },
    sales: [
      { id: yanlis, cancelReason: 'Çift girildi', priced: true },
      { id: evde, priced: false, shopTry: null },
      { shopTry: '300.00', sellerPhone: ece.phone },
      { id: canin, shopTry: '200.00', staffTry: '40.00' },
    ],
  })

  // Late amounts fill what had none, and change nothing that had.
  const sonra = await tabloYaz('2026-03', [
    [TASIMA, '90.00', '10.00', [[3, '150.00', '30.00']]],
    [EV, '250.00', '50.00'],
  ])
  expect(sonra.govde).toEqual({ rows: 2, filled: 1 })
  const mart = { qty: 6, unpriced: 0, shopTry: '850.00', staffTry: '170.00' }
  expect(hatAyToplami(sunucu.db, shopId, '2026-03')).toEqual(mart)

  // Payday. Then the operator takes back what Can had sold.
  gunGec(34)
  for (const [kisi, amount] of [
    [can, '40.00'],
    [ece, '80.00'],
  ] as const) {
    await yaz(sahip, 'mutabakat/2026-03/odeme', { userId: kisi.id, amount, paidOn: '2026-04-05' })
  }
  const { operatorId } = await islem(TASIMA)
  for (const [amount, note] of [
    ['650.00', 'Ekstre'],
    ['-50.00', 'Yanlış yazıldı'],
  ]) {
    const yatan = { operatorId, amount, paidOn: '2026-04-05', note }
    expect((await yaz(sahip, 'mutabakat/2026-03/yatan', yatan)).durum).toBe(200)
  }
  const kesinti = { reason: 'Numara geri taşındı' }
  expect((await yaz(sahip, `satis/${canin}/kesinti`, kesinti)).durum).toBe(200)
  expect((await yaz(sahip, `satis/${canin}/kesinti`, kesinti)).durum).toBe(409)
  expect((await yaz(sahip, `satis/${canin}/iptal`, kesinti)).durum).toBe(409)
  await tabloYaz('2026-04', [[YENI, '80.00', '15.50']])
  await sat(can, YENI)

  expect(await oku(sahip, 'mutabakat/2026-03')).toMatchObject({
    operators: [
      { name: 'Turkcell', expected: '600.00', received: '600.00', entries: [{}, {}] },
      { name: 'Vodafone', expected: '0.00', entries: [] },
      { name: 'Türk Telekom', expected: '250.00', received: '0.00' },
    ],
    staff: [
      { owner: true, earned: '50.00', paid: '0.00' },
      { phone: can.phone, earned: '40.00', paid: '40.00' },
      { phone: ece.phone, earned: '80.00', paid: '80.00' },
    ],
  })
  expect(await oku(sahip, 'mutabakat/2026-04')).toMatchObject({
    operators: [{ expected: '-200.00' }, { expected: '80.00' }, { expected: '0.00' }],
    staff: [{ phone: can.phone, earned: '-24.50' }],
  })
  expect(hatAyToplami(sunucu.db, shopId, '2026-03')).toEqual(mart)
  expect(hatAyToplami(sunucu.db, shopId, '2026-04')).toEqual({
    qty: 1,
    unpriced: 0,
    shopTry: '-120.00',
    staffTry: '-24.50',
  })
})

it('tells staff of their own sales, share and targets, and of nothing else', async () => {
  await tabloYaz('2026-03', [[TASIMA, '100.00', '20.00', [[1, '150.00', '30.00']]]])
  const ecenin = await sat(ece, TASIMA)
  const canin = await sat(can, TASIMA)
  await yaz(sahip, `satis/${ecenin}/kesinti`, { reason: 'Erken kapandı' })
  const hedef = (userId: string | null, metric: string, goal: string) => ({
    userId,
    metric,
    operatorId: null,
    kindId: null,
    goal,
  })
  const rows = [hedef(null, 'try', '500.00'), hedef(can.id, 'qty', '4'), hedef(can.id, 'try', '90')]
  await yaz(sahip, 'hedef/2026-03', { rows }, 'PUT')

  const ay = await oku(can, 'ay/2026-03')
  expect(ay.sales).toMatchObject([{ id: canin, shopTry: null, staffTry: '20.00' }])
  expect(ay.summary).toEqual({
    qty: 1,
    canceled: 0,
    unpriced: 0,
    shopTry: null,
    staffTry: '20.00',
    tierShopTry: null,
    tierStaffTry: '10.00',
    clawShopTry: null,
    clawStaffTry: '0.00',
    netShopTry: null,
    netStaffTry: '30.00',
    clawbacks: [],
    byOperator: [expect.objectContaining({ qty: 1, shopTry: null, staffTry: '20.00' })],
    byKind: [expect.objectContaining({ qty: 1, shopTry: null, staffTry: '20.00' })],
  })
  expect(await oku(can, 'hedef/2026-03')).toEqual({
    owner: false,
    targets: [
      expect.objectContaining({ metric: 'qty', goal: '4', actual: '1' }),
      expect.objectContaining({ metric: 'try', goal: '90.00', actual: '20.00' }),
    ],
  })
  expect(await oku(can, 'mutabakat/2026-03')).toEqual({
    owner: false,
    staff: [expect.objectContaining({ userId: can.id, earned: '30.00' })],
  })
  expect((await oku(sahip, 'hedef/2026-03')).targets[0]).toMatchObject({ actual: '200.00' })

  const reason = 'Yanlış'
  const sahibin = [
    ['GET', 'tablo/2026-03'],
    ['PUT', 'tablo/2026-03', { rows: [] }],
    ['POST', 'tablo/2026-03/kopyala', { from: '2026-02' }],
    ['PUT', 'hedef/2026-03', { rows: [] }],
    ['POST', 'katalog', { kind: 'kind', name: 'Yeni tür' }],
    ['POST', `satis/${canin}/iptal`, { reason }],
    ['POST', `satis/${canin}/kesinti`, { reason }],
    ['POST', 'mutabakat/2026-03/odeme', { userId: can.id, amount: '9.00', paidOn: '2026-03-02' }],
  ] as const
  for (const [metot, yol, govde] of sahibin) {
    const cevap = await can.iste(metot, `/shops/${shopId}/operator/${yol}`, govde)
    expect(cevap.durum, `${metot} ${yol}`).toBe(403)
  }
})

/** Looks sealed, as far as the server can tell. */
const muhur = (dolgu: number) => Buffer.from([1, 0, 1, ...Array(60).fill(dolgu)]).toString('base64')

it('takes a sale that is sent again for the one it has', async () => {
  const satis = { id: crypto.randomUUID(), ...(await islem(TASIMA)), qty: 2 }
  const ilk = { ...satis, enc: muhur(1), keyVersion: 1 }
  expect((await yaz(can, 'satis', ilk)).govde).toEqual({ id: satis.id })
  await yaz(sahip, 'katalog', {
    kind: 'operator',
    id: satis.operatorId,
    name: 'Turkcell',
    active: false,
  })
  expect((await yaz(can, 'satis', { ...ilk, enc: muhur(2) })).durum).toBe(200)
  expect((await yaz(can, 'satis', { ...ilk, qty: 3 })).durum).toBe(409)
  expect((await yaz(ece, 'satis', ilk)).durum).toBe(409)
  expect((await oku(can, 'ay/2026-03')).sales).toMatchObject([{ qty: 2, enc: muhur(2) }])
  expect((await oku(can, 'katalog')).recent).toEqual([
    { operatorId: satis.operatorId, kindId: satis.kindId },
  ])

  const yeni = await yaz(can, 'satis', { ...satis, id: crypto.randomUUID() })
  expect(yeni.govde.error.fields[0].path).toBe('operatorId')
})

it('copies a table and targets once, and never over others', async () => {
  await tabloYaz('2026-03', [[TASIMA, '100.00', '20.00', [[3, '150.00', '30.00']]]])
  const hedef = { userId: can.id, metric: 'qty', ...(await islem(TASIMA)), goal: '10' }
  await yaz(sahip, 'hedef/2026-03', { rows: [hedef] }, 'PUT')
  gunGec(30)
  await sat(can, TASIMA)
  for (const ne of ['tablo', 'hedef']) {
    for (const _ of ['first', 'again']) {
      const kopya = await yaz(sahip, `${ne}/2026-04/kopyala`, { from: '2026-03' })
      expect(kopya.govde, ne).toEqual({ rows: 1 })
    }
    expect((await yaz(sahip, `${ne}/2026-04/kopyala`, { from: '2026-02' })).durum, ne).toBe(409)
  }
  expect((await oku(sahip, 'ay/2026-04')).summary).toMatchObject({ shopTry: '100.00', unpriced: 0 })
  expect((await oku(can, 'hedef/2026-04')).targets).toMatchObject([{ goal: '10', actual: '1' }])
})

it('refuses what the forms refuse', async () => {
  const satis = { id: crypto.randomUUID(), ...(await islem(TASIMA)), qty: 1 }
  const prim = { ...(await islem(TASIMA)), shopTry: '10.00', staffTry: '5.00', tiers: [] }
  const kademe = { afterQty: 5, shopTry: '10.00', staffTry: '5.00' }
  const yatan = { operatorId: satis.operatorId, amount: '10.00', paidOn: '2026-03-02' }
  const hedef = { userId: null, metric: 'qty', operatorId: null, kindId: null, goal: '5' }
  const retler: ['POST' | 'PUT', yol: string, govde: object][] = [
    ['POST', 'satis', { ...satis, qty: 101 }],
    ['POST', 'satis', { ...satis, operatorId: satis.kindId }],
    ['POST', 'satis', { ...satis, documentId: crypto.randomUUID() }],
    ['POST', 'satis', { ...satis, enc: muhur(1) }],
    ['PUT', 'tablo/2026-03', { rows: [prim, prim] }],
    ['PUT', 'tablo/2026-03', { rows: [{ ...prim, staffTry: '10.01' }] }],
    ['PUT', 'tablo/2026-03', { rows: [{ ...prim, tiers: [kademe, kademe] }] }],
    ['PUT', 'tablo/2026-05', { rows: [prim] }],
    ['PUT', 'hedef/2026-03', { rows: [hedef, hedef] }],
    ['PUT', 'hedef/2026-03', { rows: [{ ...hedef, goal: '2.5' }] }],
    ['PUT', 'hedef/2026-03', { rows: [{ ...hedef, userId: crypto.randomUUID() }] }],
    ['POST', 'mutabakat/2026-03/yatan', { ...yatan, paidOn: '2026-03-03' }],
    ['POST', 'mutabakat/2026-03/yatan', { ...yatan, amount: '-10.00' }],
    ['POST', 'mutabakat/2026-03/yatan', { ...yatan, operatorId: satis.kindId }],
    ['POST', 'mutabakat/2026-03/odeme', { ...yatan, userId: crypto.randomUUID() }],
    ['POST', 'katalog', { kind: 'operator', name: ' TURKCELL ' }],
  ]
  for (const [metot, yol, govde] of retler) {
    expect((await yaz(sahip, yol, govde, metot)).durum, JSON.stringify([yol, govde])).toBe(400)
  }
  const bos = await sat(can, EV)
  expect((await yaz(sahip, `satis/${bos}/kesinti`, { reason: 'Kapandı' })).durum).toBe(409)
})

it.each([
  [0, 0, 0],
  [10, 1000, 200],
  [25, 3500, 700],
])('pays %i units by steps', (adet, shop, staff) => {
  const kademeler = [
    { afterQty: 20, shop: 200, staff: 40 },
    { afterQty: 10, shop: 150, staff: 30 },
  ]
  expect(kademeliToplam({ shop: 100, staff: 20 }, kademeler, adet)).toEqual({ shop, staff })
})

it('fills a year whose operators have paid what they owe, but for one', async () => {
  const muhurle = (yer: { rowId: string }) => ({ enc: `muhur:${yer.rowId}`, keyVersion: 1 })
  hatDoldur(
    sunucu.db,
    { shopId, sahipId: sahip.id, personelId: can.id, muhurle },
    Date.parse('2026-03-25T09:00:00Z'),
  )
  const farklar = async (ay: string) => {
    const { operators, staff } = await oku(sahip, `mutabakat/${ay}`)
    type Kalem = Record<'expected' | 'received' | 'earned' | 'paid', string>
    return [
      ...operators.map(({ expected, received }: Kalem) => Number(expected) - Number(received)),
      ...staff.map(({ earned, paid }: Kalem) => Number(earned) - Number(paid)),
    ]
  }
  expect(await farklar('2026-02')).toEqual([0, 0, 0, 0, 0])
  expect(await farklar('2025-12')).toEqual([0, 600, 0, 0, 0])
  const { sales } = await oku(can, 'ay/2025-04')
  expect(sales.length).toBeGreaterThan(10)
  for (const { id, enc } of sales) expect([null, `muhur:${id}`]).toContain(enc)
})
