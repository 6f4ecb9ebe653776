import { Decimal } from 'decimal.js'
import { expect } from 'vitest'
import {
  type AyOzetiCevabi,
  aySonuOzeti,
  type EldekilerYaniti,
  type GunSonuVerisi,
  type HatAyi,
  type HatMutabakati,
  type IslemYonu,
  type KaporaKaydi,
  type KarRaporu,
  type KasaAyi,
  type KasaGunu,
  type KasaHareketi,
  type SatisGunu,
  type SatisKaydi,
  type ServisKaydi,
  type StockDevice,
  type StokUrunu,
  type TradeDocRow,
  tlTopla,
  type UrunAyrintisi,
  type VeresiyeHesabi,
  type VeresiyeKaydi,
} from '@/domain'
import { oku } from '../belge/sinama'
import { ayDonemi, type Donem, gunDonemi } from '../zaman'

// What a shop's screens say, held against each other.

export interface DukkaninHali {
  /** Phones and products on hand. */
  telefon: number
  kılıf: number
  ekran: number
  /** What all days have left in the cash book. */
  nakit: number
  kart: number
  havale: number
  /** What the wholesaler is owed. */
  borç: number
  /** The net profit of all months. */
  kâr: number
}

interface Kayitlar {
  belgeler: readonly TradeDocRow[]
  /** Receipts, repairs and deposits; what was cancelled too. */
  fisler: readonly SatisKaydi[]
  tamirler: readonly ServisKaydi[]
  kaporalar: readonly KaporaKaydi[]
  toptanci: VeresiyeHesabi
}

/** Fails where two screens disagree, and gives what they say together. */
export async function dukkaninHali(gunler: readonly string[]): Promise<DukkaninHali> {
  const kasaGunleri = await hepsi<KasaGunu>(gunler.map((gun) => `kasa/gun/${gun}`))
  const kasa = kasaGunleri.flatMap(({ moves }) => moves).filter(({ canceledAt }) => !canceledAt)
  const kayitlar = await kayitlariOku(gunler)
  expect(topla(kasa.filter(({ source }) => source).map(kasadaki)), 'cash book').toEqual(
    topla(kayitlarinParasi(kayitlar, kasa)),
  )

  const yollar = topla(kasa.map((hareket) => [hareket.method, isaretli(hareket)]))
  const { nakit = 0, kart = 0, havale = 0 } = yollar
  // Each count has found what was expected.
  expect(Number(kasaGunleri.at(-1)?.expectedCash), 'drawer').toBe(nakit)

  await Promise.all(
    gunler.map((gun, sira) => gunTutar(gun, kasaGunleri[sira] as KasaGunu, kayitlar)),
  )
  const aylar = [...new Set(gunler.map((gun) => gun.slice(0, 7)))]
  const karlar = await Promise.all(aylar.map((ay) => ayTutar(ay, kayitlar)))
  const { debtTry, paidTry } = kayitlar.toptanci
  return {
    telefon: await eldekiTelefonlar(kayitlar),
    ...(await raflar(kayitlar)),
    ...{ nakit, kart, havale },
    borç: Number(debtTry) - Number(paidTry),
    kâr: karlar.reduce((toplam, kar) => toplam + kar, 0),
  }
}

const hepsi = <Cevap>(yollar: readonly string[]): Promise<Cevap[]> =>
  Promise.all(yollar.map((yol) => oku(yol)))

async function kayitlariOku(gunler: readonly string[]): Promise<Kayitlar> {
  const fisGunleri = await hepsi<SatisGunu>(gunler.map((gun) => `satis/gun/${gun}`))
  const [hesap]: VeresiyeKaydi[] = await oku('toptanci?durum=open')
  return {
    belgeler: (await oku('documents?limit=200')).documents,
    fisler: await hepsi(fisGunleri.flatMap(({ sales }) => sales.map(({ id }) => `satis/${id}`))),
    tamirler: (await oku('servis?limit=100')).tickets,
    kaporalar: (
      await hepsi<KaporaKaydi[]>(['active', 'closed'].map((d) => `kapora?durum=${d}`))
    ).flat(),
    toptanci: await oku(`toptanci/${hesap?.id}`),
  }
}

// --- Money

type Satir = readonly [kime: string, tutar: string | number | Decimal]

/** Amounts by what they belong to. What comes to nothing drops out. */
function topla(satirlar: readonly Satir[]): Record<string, number> {
  const toplamlar = new Map<string, Decimal>()
  for (const [kime, tutar] of satirlar) {
    toplamlar.set(kime, (toplamlar.get(kime) ?? new Decimal(0)).plus(tutar))
  }
  const kalanlar = [...toplamlar].filter(([, toplam]) => !toplam.isZero())
  return Object.fromEntries(kalanlar.map(([kime, toplam]) => [kime, toplam.toNumber()]))
}

const isaretli = ({ dir, amountTry }: KasaHareketi) =>
  new Decimal(amountTry).times(dir === 'giris' ? 1 : -1)

const adi = (...kime: (string | number | null | undefined)[]) => kime.filter(Boolean).join(' ')

/** A deposit tells that its money stands in the cash book, but not how it was paid. */
const kasadaki = (hareket: KasaHareketi): Satir => {
  const { source, refNo, method } = hareket
  const kime = source?.startsWith('kapora') ? ['kapora'] : [source?.split('_')[0], refNo, method]
  return [adi(...kime), isaretli(hareket)]
}

/** What records say of the cash book: each has its money there once, and a cancelled one none. */
const kayitlarinParasi = (
  { belgeler, fisler, tamirler, kaporalar, toptanci }: Kayitlar,
  kasa: readonly KasaHareketi[],
): Satir[] => [
  ...belgelerinParasi(belgeler, kasa),
  ...duranlar(fisler).flatMap(({ no, payments }) =>
    payments.map(({ method, amountTry }): Satir => [adi('fis', no, method), amountTry]),
  ),
  ...tamirler.flatMap(({ no, cash }): Satir[] =>
    cash ? [[adi('servis', no, cash.method), cash.amountTry]] : [],
  ),
  ...kaporalar.flatMap(({ cash, depositTry }): Satir[] => [
    ['kapora', cash?.deposit ? depositTry : 0],
    ['kapora', cash?.refund || cash?.offset ? `-${depositTry}` : 0],
  ]),
  ...toptanci.moves.flatMap(({ cash, canceled, amountTry }): Satir[] =>
    cash && !canceled ? [[adi('tedarikci', cash.method), `-${amountTry}`]] : [],
  ),
]

const duranlar = <Kayit extends { canceledAt?: string | null }>(kayitlar: readonly Kayit[]) =>
  kayitlar.filter(({ canceledAt }) => !canceledAt)

/** Documents don't tell whether somebody has posted them. Those that are, are so in full. */
function belgelerinParasi(belgeler: readonly TradeDocRow[], kasa: readonly KasaHareketi[]) {
  const islenenler = new Map(
    kasa.filter(({ source }) => source === 'belge').map(({ refNo, method }) => [refNo, method]),
  )
  return [...islenenler].flatMap(([refNo, method]) =>
    belgeler
      .filter(({ docNo, status }) => status === 'issued' && refNo?.split(' + ').includes(docNo))
      .map((belge): Satir => [adi('belge', refNo, method), belgeTutari(belge)]),
  )
}

const belgeTutari = ({ kind, priceTry }: TradeDocRow) =>
  new Decimal(priceTry).times(kind === 'sale' ? 1 : -1)

// --- Goods

async function eldekiTelefonlar({ kaporalar }: Kayitlar): Promise<number> {
  const { devices }: { devices: StockDevice[] } = await oku('documents/stock')
  const { items, summary }: EldekilerYaniti = await oku('insights/stock')
  expect(items.map(({ deviceId }) => deviceId)).toEqual(devices.map(({ id }) => id))
  expect(summary.devices).toBe(new Set(devices.map(({ imeiBidx }) => imeiBidx)).size)
  for (const { deviceId, deviceStatus } of kaporalar) {
    if (!deviceStatus) continue
    expect(devices.some(({ id }) => id === deviceId)).toBe(deviceStatus === 'in_stock')
  }
  return devices.length
}

/** Every piece has come, been sold, fitted or counted. */
async function raflar({ fisler, tamirler }: Kayitlar) {
  const urunler: StokUrunu[] = await oku('stok/urunler')
  const ayrintilar = await hepsi<UrunAyrintisi>(urunler.map(({ id }) => `stok/urun/${id}`))
  const adetler = ayrintilar.map(({ product: { id, name, qty }, moves }) => {
    const gecen = (...turler: string[]) =>
      moves.reduce((adet, { kind, qty }) => adet + (turler.includes(kind) ? qty : 0), 0)
    const takilan = tamirler
      .flatMap(({ items }) => items)
      .filter(({ productId, voidedAt }) => productId === id && !voidedAt)
    const satilan = duranlar(fisler)
      .flatMap(({ lines }) => lines)
      .filter((kalem) => kalem.name === name)
    const cikan = [gecen('servis', 'servis_iade'), gecen('satis', 'iade')]
    expect(cikan, `${name}, fitted and sold`).toEqual([takilan, satilan].map(eksilen))
    expect(adet(moves), `${name}, on hand`).toBe(qty)
    return [name, qty]
  })
  return Object.fromEntries(adetler)
}

const adet = (satirlar: readonly { qty: number }[]) =>
  satirlar.reduce((toplam, { qty }) => toplam + qty, 0)
const eksilen = (satirlar: readonly { qty: number }[]) => 0 - adet(satirlar)

// --- Days and months

/** Standing documents of a day or a month, as its summary counts them. */
const belgeToplamlari = ({ belgeler }: Kayitlar, { from, to }: Donem) => {
  const donemdekiler = belgeler.filter(
    ({ status, createdAt }) => status === 'issued' && createdAt >= from && createdAt < to,
  )
  const toplam = (yon: IslemYonu) => {
    const bunlar = donemdekiler.filter(({ kind }) => kind === yon)
    return {
      count: bunlar.reduce((toplam, { deviceCount }) => toplam + (deviceCount ?? 1), 0),
      totalTry: tlTopla(bunlar.map(({ priceTry }) => priceTry)),
    }
  }
  return { purchases: toplam('purchase'), sales: toplam('sale') }
}

async function gunTutar(gun: string, { moves }: KasaGunu, kayitlar: Kayitlar): Promise<void> {
  const ozet: GunSonuVerisi = await oku(`daily/summary?day=${gun}`)
  expect(ozet, gun).toMatchObject(belgeToplamlari(kayitlar, gunDonemi(gun)))
  expect(Number(ozet.cashNetTry), gun).toBe(toplamTutar(duranlar(moves)))
}

const toplamTutar = (hareketler: readonly KasaHareketi[]) =>
  topla(hareketler.map((hareket) => ['', isaretli(hareket)]))[''] ?? 0

/** Gives the month's net profit. */
async function ayTutar(ay: string, kayitlar: Kayitlar): Promise<number> {
  const donem = ayDonemi(ay)
  const { current, previous }: AyOzetiCevabi = await oku(`daily/month?month=${ay}`)
  const kasaAyi: KasaAyi = await oku(`kasa/ay/${ay}`)
  const kar: KarRaporu = await oku(`insights/profit?from=${donem.from}&to=${donem.to}`)
  const { summary: hat }: HatAyi = await oku(`operator/ay/${ay}`)
  const { operators = [] }: Partial<HatMutabakati> = await oku(`operator/mutabakat/${ay}`)
  const fisler = duranlar(kayitlar.fisler).filter(({ at }) => at >= donem.from && at < donem.to)

  expect(current, ay).toMatchObject({
    ...belgeToplamlari(kayitlar, donem),
    accessory: { count: fisler.length, totalTry: tlTopla(fisler.map(({ totalTry }) => totalTry)) },
    line: { qty: hat.qty, shopTry: hat.netShopTry, staffTry: hat.netStaffTry },
    cash: { inTry: kasaAyi.totals.giris, outTry: kasaAyi.totals.cikis },
  })
  expect(tlTopla(operators.map(({ expected }) => expected)), ay).toBe(hat.netShopTry)
  const { kalemler, netKar } = aySonuOzeti(current, previous)
  expect(kalemler[0]?.tutar, ay).toBe(kar.summary.profitTry)
  expect(current.deviceProfit?.unknown, ay).toBe(kar.summary.unknown)
  return Number(netKar)
}
