import { beforeEach, describe, expect, it } from 'vitest'
import {
  alim,
  can,
  dukkanAc,
  ece,
  ikinci,
  ilk,
  imeiBidx,
  iptal,
  islemler,
  iste,
  kes,
  kesildi,
  kod,
  muhur,
  oku,
  type Satir,
  sahip,
  satis,
  stoktan,
  sunucu,
  telefon,
  toplu,
  ucuncu,
} from '../belge/sinama'
import { DAKIKA, GUN } from '../zaman'

beforeEach(dukkanAc)

type Eldeki = Record<string, string | number | null> & { deviceId: string }

const stok = async (imei: string = ilk): Promise<Eldeki[]> =>
  (await oku('insights/stock')).items.filter((eldeki: Eldeki) => eldeki.imeiBidx === imeiBidx(imei))

const elle = (degisen: object = {}) => ({
  keyVersion: 1,
  imeiBidx: imeiBidx(ilk),
  tac: ilk.slice(0, 8),
  deviceKind: 'used',
  screenCracked: false,
  backGlassCracked: false,
  acquiredOn: '2026-03-02',
  deviceEnc: muhur(),
  ...degisen,
})
const ekle = (govde: object = elle()) => iste(ece, 'POST', 'documents/stock', govde)
const cikar = (id = '', reason = 'Yanlış girildi') =>
  iste(ece, 'POST', `documents/stock/${id}/remove`, { reason })

// --- What may happen to one phone

type Kes = (degisen: object) => Promise<string>
const alisi: Kes = async (degisen) => `documents/${(await kesildi(await alim(ilk, degisen))).docId}`
const satisi: Kes = async (degisen) =>
  `documents/${(await kesildi(await satis(ilk, degisen))).docId}`
const takasi = async (alinan: string, verilen: string) => {
  const takas = { purchase: await alim(alinan), sale: await satis(verilen) }
  return (await iste(sahip, 'POST', 'swaps', takas)).govde
}
const toplusu =
  (kind: 'purchase' | 'sale'): Kes =>
  async (degisen) => {
    const govde = await toplu([await telefon(kind, ucuncu), await telefon(kind, ilk)], degisen)
    return `document-batches/${(await iste(sahip, 'POST', 'document-batches', govde)).govde.batchId}`
  }

/** Small letters buy the phone, capital ones sell it: on its own, in a trade-in (k) or a batch (m). */
const KAGITLAR: Record<string, Kes> = {
  a: alisi,
  b: alisi,
  S: satisi,
  T: satisi,
  k: async () => `documents/${(await takasi(ilk, ikinci)).purchase.docId}`,
  K: async () => `documents/${(await takasi(ikinci, ilk)).sale.docId}`,
  m: toplusu('purchase'),
  M: toplusu('sale'),
}

/** "xa" cancels the paper a, "ya" writes it anew; "+" enters the phone by hand, and "-" removes it. */
async function yasat(gecmis: string): Promise<void> {
  const yollar = new Map<string, string>()
  for (const adim of gecmis.split(' ')) {
    sunucu.ilerlet(DAKIKA)
    const harf = adim.at(-1) ?? ''
    const yol = yollar.get(harf) ?? ''
    if (adim === '+') expect((await ekle()).durum).toBe(200)
    else if (adim === '-') expect((await cikar((await stok())[0]?.deviceId)).durum).toBe(204)
    else if (adim[0] === 'x') expect((await iptal(yol)).durum).toBe(200)
    else if (adim[0] === 'y') {
      // Of a cancelled trade-in each half is written anew on its own.
      const kes = { k: alisi, K: satisi }[harf] ?? KAGITLAR[harf]
      yollar.set(harf, (await kes?.({ replaces: yol.split('/')[1] })) ?? '')
    } else yollar.set(harf, (await KAGITLAR[harf]?.({})) ?? '')
  }
}

const YOK = null
const ELLE = 'manual'
const BELGELI = 'document'

it.each([
  ['bought', 'a', BELGELI],
  ['sold', 'a S', YOK],
  ['its purchase cancelled', 'a xa', YOK],
  ['its sale cancelled', 'a S xS', BELGELI],
  ['its purchase written anew', 'a xa ya', BELGELI],

  // --- Whichever paper is cancelled when
  ['purchase, then sale cancelled', 'a S xa xS', YOK],
  ['sale, then purchase cancelled', 'a S xS xa', YOK],
  ['sold; its purchase written anew', 'a S xa ya', YOK],
  ['sold while its purchase was being written anew', 'a xa S ya', YOK],
  ['… and come back', 'a xa S ya xS', BELGELI],

  // --- Bought back
  ['bought back', 'a S b', BELGELI],
  ['bought back, the old sale cancelled', 'a S b xS', BELGELI],
  ['bought back, the old sale written anew', 'a S b xS yS', BELGELI],
  ['bought back and sold again, the old sale written anew', 'a S b T xS yS', YOK],
  ['… and the new one cancelled', 'a S b T xS yS xT', BELGELI],
  ['bought back, then that purchase cancelled', 'a S b xb', YOK],

  // --- Sold twice, as two phones may do it at once
  ['sold twice, the first cancelled', 'a S T xS', YOK],
  ['sold twice, the second cancelled: it had come back without a paper', 'a S T xT', ELLE],
  ['… which was written anew', 'a S T xT yT', YOK],
  ['sold twice, both cancelled', 'a S T xT xS', BELGELI],

  // --- Never bought
  ['sold without a purchase', 'S', YOK],
  ['… and bought from its new owner', 'S a', BELGELI],
  ['… and come back', 'S a xS', BELGELI],
  ['… and sold once more', 'S a T', YOK],
  ['… and come back', 'S xS', ELLE],
  ['… and sold anew', 'S xS yS', YOK],
  ['… and bought late, before the sale was written anew', 'S xS a yS', YOK],
  ['bought from its new owner, and the sale written anew', 'S a xS yS', BELGELI],

  // --- In a trade-in, in a batch
  ['taken in trade', 'k', BELGELI],
  ['… which was cancelled', 'k xk', YOK],
  ['taken in trade and sold, the trade-in written anew', 'k S xk yk', YOK],
  ['given in trade', 'a K', YOK],
  ['… which was cancelled', 'a K xK', BELGELI],
  ['given in trade and bought back, the trade-in written anew', 'a K b xK yK', BELGELI],
  ['given in trade and sold again, the trade-in cancelled', 'a K b T xK', YOK],
  ['bought in a batch that was written anew after its sale', 'm S xm ym', YOK],
  ['sold in a batch and bought back, the batch written anew', 'm M b xM yM', BELGELI],

  // --- By hand
  ['entered', '+', ELLE],
  ['entered, then bought by document', '+ a', BELGELI],
  ['… which was cancelled', '+ a xa', YOK],
  ['… which was written anew', '+ a xa ya', BELGELI],
  ['entered and sold', '+ S', YOK],
  ['entered, sold and come back', '+ S xS', ELLE],
  ['removed', '+ -', YOK],
  ['removed after its sale was cancelled', 'S xS -', YOK],
  ['sold, come back and entered', 'a S +', ELLE],
  ['… then removed', 'a S + -', YOK],
  ['… then removed, and the sale cancelled', 'a S + - xS', BELGELI],
  ['… the old sale written anew', 'a S + xS yS', ELLE],
  ['sold, come back, entered, sold and cancelled', 'a S + T xT', ELLE],
  ['entered after its purchase was cancelled, which is then written anew', 'a xa + ya', BELGELI],
])('%s: %s', async (_, gecmis, kaynak) => {
  await yasat(gecmis)
  const eldekiler = await stok()
  expect(eldekiler.map(({ source }) => source)).toEqual(kaynak ? [kaynak] : [])
  // Documents pick from the same stock.
  const { devices } = await oku('documents/stock')
  const secilen = devices.filter((cihaz: Eldeki) => cihaz.imeiBidx === imeiBidx(ilk))
  expect(secilen.map(({ id }: Eldeki) => id)).toEqual(eldekiler.map(({ deviceId }) => deviceId))
})

describe('a sale that is written anew for another number', () => {
  type Anew = (eski: string) => Promise<string>
  const tek =
    (imei: string, degisen: object = {}): Anew =>
    async (eski) =>
      (await kesildi(await satis(imei, { ...degisen, ...(eski && { replaces: eski }) }))).docId
  const cift =
    (imei: string): Anew =>
    async (eski) => {
      const lines: [Satir, Satir] = [await telefon('sale', ucuncu), await telefon('sale', imei)]
      const govde = await toplu(lines, eski ? { replaces: eski } : {})
      return (await iste(sahip, 'POST', 'document-batches', govde)).govde.batchId
    }

  it.each<[string, Anew[], string, number]>([
    ['forgets the mistyped one', [tek(ikinci), tek(ilk)], 'documents', 0],
    ['… after it was corrected otherwise', [tek(ikinci), tek(ikinci), tek(ilk)], 'documents', 0],
    ['… of a batch', [cift(ikinci), cift(ilk)], 'document-batches', 0],
    [
      'keeps a phone that came back',
      [tek(ikinci), tek(ilk, { batteryHealth: 99 })],
      'documents',
      1,
    ],
  ])('%s', async (_, kesimler, yol, kalan) => {
    let eski = ''
    for (const kes of kesimler) {
      if (eski) expect((await iptal(`${yol}/${eski}`)).durum).toBe(200)
      eski = await kes(eski)
    }
    expect(await stok(ikinci)).toHaveLength(kalan)
    expect(await stok(ucuncu)).toEqual([])
  })
})

it('sells a phone once, to the first of two that try', async () => {
  const { deviceId } = await kesildi(await alim(ilk))
  sunucu.ilerlet(9 * GUN + DAKIKA)
  const [a, b] = [await satis(ilk, stoktan(deviceId)), await satis(ilk, stoktan(deviceId))]
  const cevaplar = await Promise.all([kes(a, ece), kes(b, can)])
  const satilan = cevaplar.find(({ durum }) => durum === 200)
  const kalan = cevaplar.find(({ durum }) => durum !== 200)
  expect(kalan && kod(kalan)).toEqual([409, 'stokta_yok'])
  expect(satilan?.govde).not.toHaveProperty('deviceId')
  expect(islemler()).toEqual([
    { kind: 'purchase', amount: 2_000_000, days: null },
    { kind: 'sale', amount: 2_500_000, days: 9 },
  ])
  await iptal(`documents/${satilan?.govde.docId}`)
  expect(await stok()).toMatchObject([{ deviceId }])
  expect(islemler()).toHaveLength(1)
})

it('lists a phone with what it has cost and would bring', async () => {
  const alis = await alim(ilk)
  const { docId, deviceId } = await kesildi(alis)
  await ekle(elle({ imeiBidx: imeiBidx(ikinci), acquiredOn: '2025-12-31' }))
  await kesildi(await satis(ucuncu))
  const fiyatli = elle({ imeiBidx: imeiBidx(ucuncu), priceTry: '9000.00', usdTry: '43.5' })
  await ekle(fiyatli)
  const { items, summary } = await oku('insights/stock', ece)
  expect(items).toMatchObject([
    {
      imeiBidx: imeiBidx(ucuncu),
      source: 'manual',
      purchasePriceTry: '9000.00',
      daysInStock: 0,
      purchaseDocId: null,
    },
    {
      deviceId,
      encPayload: alis.deviceEnc,
      tac: ilk.slice(0, 8),
      model: { brand: 'Apple', model: 'iPhone 13', storageGb: 128 },
      source: 'document',
      batteryHealth: 87,
      cosmeticGrade: 'B',
      purchasePriceTry: '20000.00',
      purchaseDocId: docId,
      purchaseDocNo: '2026-00001',
      purchaseLookupId: alis.lookupId,
      purchaseEnc: alis.docEnc,
    },
    {
      source: 'manual',
      acquiredAt: '2025-12-30T21:00:00.000Z',
      daysInStock: 61,
      purchasePriceTry: null,
      model: null,
    },
  ])
  expect(summary).toMatchObject({ devices: 3, capitalTry: '29000.00', unknownPrice: 1, aging: 1 })
})

it('enters a phone by hand once, and removes only what was entered so', async () => {
  const { id } = (await ekle()).govde
  expect(kod(await ekle())).toEqual([409, 'zaten_elde'])
  const retler = [
    { acquiredOn: '2026-03-03' },
    { priceTry: '9000.00' },
    { catalogId: crypto.randomUUID() },
  ]
  for (const ret of retler) {
    expect((await ekle(elle({ imeiBidx: imeiBidx(ikinci), ...ret }))).durum).toBe(400)
  }
  expect((await cikar(id, ' a ')).durum).toBe(400)
  expect((await cikar(id)).durum).toBe(204)
  expect((await cikar(id)).durum).toBe(404)
  expect(await stok()).toEqual([])
  expect(sunucu.db.hepsi('SELECT id, userId, reason FROM stock_removals')).toEqual([
    { id, userId: ece.id, reason: 'Yanlış girildi' },
  ])

  const { deviceId } = await kesildi(await alim(ilk))
  expect(kod(await cikar(deviceId))).toEqual([409, 'alim_belgesi_var'])
  await kesildi(await satis(ilk))
  expect(kod(await cikar(deviceId))).toEqual([409, 'stokta_yok'])
  expect((await cikar(crypto.randomUUID())).durum).toBe(404)
})
