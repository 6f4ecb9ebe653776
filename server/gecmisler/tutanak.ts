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
  /** The net profit of all months, and the phones left out of it: nobody knows what they cost. */
  kâr: number
  alışsız: number
}

/** Fails where two screens disagree, and gives what they say together. */
export async function dukkaninHali(gunler: readonly string[]): Promise<DukkaninHali> {
  const kasaGunleri = await hepsi<KasaGunu>(gunler.map((gun) => `kasa/gun/${gun}`))
  const kasa = duranlar(kasaGunleri.flatMap(({ moves }) => moves))
  const kayitlar = await kayitlariOku(gunler)
  expect(topla(kasa.flatMap(kaynagi)), 'cash book').toEqual(topla(kayitlarinParasi(kayitlar, kasa)))

  const yollar = topla(kasa.map((hareket) => [String(hareket.method), isaretli(hareket)]))
  const { nakit = 0, kart = 0, havale = 0 } = yollar
  // Each count has found what was expected.
  const beklenen = Number(kasaGunleri.at(-1)?.expectedCash)
  expect(beklenen, 'drawer').toBe(nakit)

  for (const [sira, gun] of gunler.entries()) {
    await gunTutar(gun, duranlar(kasaGunleri[sira]?.moves ?? []), kayitlar)
  }
  const { debtTry, paidTry } = kayitlar.toptanci
  return {
    telefon: await eldekiTelefonlar(kayitlar),
    ...(await raflar(kayitlar)),
    ...{ nakit, kart, havale },
    borç: Number(debtTry) - Number(paidTry),
    ...(await aylar(gunler, kayitlar)),
  }
}

interface Kayitlar {
  belgeler: readonly TradeDocRow[]
  fisler: readonly SatisKaydi[]
  tamirler: readonly ServisKaydi[]
  kaporalar: readonly KaporaKaydi[]
  toptanci: VeresiyeHesabi
}

async function kayitlariOku(gunler: readonly string[]): Promise<Kayitlar> {
  const fisGunleri = await hepsi<SatisGunu>(gunler.map((gun) => `satis/gun/${gun}`))
  const fisler = fisGunleri.flatMap(({ sales }) => duranlar(sales))
  const kaporalar = await hepsi<KaporaKaydi[]>(['kapora?durum=active', 'kapora?durum=closed'])
  const [hesap]: VeresiyeKaydi[] = await oku('toptanci?durum=open')
  return {
    belgeler: (await oku('documents?limit=200&status=issued')).documents,
    fisler: await hepsi(fisler.map(({ id }) => `satis/${id}`)),
    tamirler: (await oku('servis?limit=100')).tickets,
    kaporalar: kaporalar.flat(),
    toptanci: await oku(`toptanci/${hesap?.id}`),
  }
}

const hepsi = <Cevap>(yollar: readonly string[]): Promise<Cevap[]> =>
  Promise.all(yollar.map((yol) => oku(yol)))

const duranlar = <Kayit extends { canceledAt?: string | null }>(kayitlar: readonly Kayit[]) =>
  kayitlar.filter(({ canceledAt }) => !canceledAt)

// --- Money

type Tutar = readonly [kime: string, tutar: number]

/** Amounts by what they belong to. What comes to nothing drops out. */
function topla(tutarlar: readonly Tutar[]): Record<string, number> {
  const toplamlar = new Map<string, number>()
  for (const [kime, tutar] of tutarlar) toplamlar.set(kime, (toplamlar.get(kime) ?? 0) + tutar)
  return Object.fromEntries([...toplamlar].filter(([, toplam]) => toplam !== 0))
}

const isaretli = ({ dir, amountTry }: Pick<KasaHareketi, 'dir' | 'amountTry'>) =>
  dir === 'giris' ? Number(amountTry) : -Number(amountTry)

/** The record that a move names. A refund belongs to what it gives back. */
function kaynagi(hareket: KasaHareketi): Tutar[] {
  const { source, refNo, method } = hareket
  if (!source) return []
  const turu = String(source).replace(/_iade$/, '')
  // The reply about a deposit doesn't say how it was paid.
  const kime = turu.startsWith('kapora') ? [turu] : [turu, refNo, method]
  return [[kime.join(' '), isaretli(hareket)]]
}

/** What the records say of the cash book: each has its money there once, and a cancelled one none. */
const kayitlarinParasi = (
  { belgeler, fisler, tamirler, kaporalar, toptanci }: Kayitlar,
  kasa: readonly KasaHareketi[],
): Tutar[] => [
  ...belgelerinParasi(belgeler, kasa),
  ...fisler.flatMap(({ no, payments }) =>
    payments.map(({ method, amountTry }): Tutar => [`fis ${no} ${method}`, Number(amountTry)]),
  ),
  ...tamirler.flatMap(({ no, cash }): Tutar[] =>
    cash ? [[`servis ${no} ${cash.method}`, Number(cash.amountTry)]] : [],
  ),
  ...kaporalar.flatMap(({ cash, depositTry }): Tutar[] => [
    ['kapora', cash?.deposit && !cash.refund ? Number(depositTry) : 0],
    ['kapora_mahsup', cash?.offset ? -Number(depositTry) : 0],
  ]),
  ...toptanci.moves.flatMap(({ cash, canceled, amountTry }): Tutar[] =>
    cash && !canceled ? [[`tedarikci  ${cash.method}`, -Number(amountTry)]] : [],
  ),
]

/** Documents don't tell whether somebody has posted them. Those that are, are so in full, and once. */
function belgelerinParasi(belgeler: readonly TradeDocRow[], kasa: readonly KasaHareketi[]) {
  const islenenler = new Map(
    kasa.flatMap(({ source, refNo, method }) =>
      source === 'belge' && refNo ? [[refNo, method]] : [],
    ),
  )
  return [...islenenler].flatMap(([refNo, method]) =>
    belgeler
      // A trade-in names both of its papers.
      .filter(({ docNo }) => refNo.split(' + ').includes(docNo))
      .map(({ kind, priceTry: amountTry }): Tutar => {
        const dir = kind === 'sale' ? 'giris' : 'cikis'
        return [`belge ${refNo} ${method}`, isaretli({ dir, amountTry })]
      }),
  )
}

// --- Goods

async function eldekiTelefonlar({ kaporalar }: Kayitlar): Promise<number> {
  const { devices }: { devices: StockDevice[] } = await oku('documents/stock')
  const { items, summary }: EldekilerYaniti = await oku('insights/stock')
  expect(items.map(({ deviceId }) => deviceId)).toEqual(devices.map(({ id }) => id))
  expect(summary.devices).toBe(new Set(devices.map(({ imeiBidx }) => imeiBidx)).size)
  for (const { deviceId, deviceStatus } of kaporalar) {
    const elde = devices.some(({ id }) => id === deviceId)
    expect(elde, 'reserved phone').toBe(deviceStatus === 'in_stock')
  }
  return devices.length
}

const adet = (satirlar: readonly { qty: number }[]) =>
  satirlar.reduce((toplam, { qty }) => toplam + qty, 0)

/** Every piece has come, been sold, fitted or counted. */
async function raflar({ fisler, tamirler }: Kayitlar) {
  const urunler: StokUrunu[] = await oku('stok/urunler')
  const ayrintilar = await hepsi<UrunAyrintisi>(urunler.map(({ id }) => `stok/urun/${id}`))
  const kalemler = tamirler.flatMap(({ items }) => items).filter(({ voidedAt }) => !voidedAt)
  const adetler = ayrintilar.map(({ product: { id, name, qty }, moves }) => {
    const turu = (...turler: string[]) => moves.filter(({ kind }) => turler.includes(String(kind)))
    const satilan = fisler.flatMap(({ lines }) => lines).filter((satir) => satir.name === name)
    const takilan = kalemler.filter(({ productId }) => productId === id)
    expect(adet([...turu('satis', 'iade'), ...satilan]), `${name}, sold`).toBe(0)
    expect(adet([...turu('servis', 'servis_iade'), ...takilan]), `${name}, fitted`).toBe(0)
    expect(adet(moves), `${name}, on hand`).toBe(qty)
    return [name, qty]
  })
  return Object.fromEntries(adetler)
}

// --- Days and months

/** The documents of a day or a month, as its summary counts them. */
function belgeToplamlari({ belgeler }: Kayitlar, { from, to }: Donem) {
  const toplam = (yon: IslemYonu) => {
    const bunlar = belgeler.filter(
      ({ kind, createdAt }) => kind === yon && createdAt >= from && createdAt < to,
    )
    return {
      count: bunlar.reduce((toplam, { deviceCount }) => toplam + (deviceCount ?? 1), 0),
      totalTry: tlTopla(bunlar.map(({ priceTry }) => priceTry)),
    }
  }
  return { purchases: toplam('purchase'), sales: toplam('sale') }
}

async function gunTutar(
  gun: string,
  hareketler: readonly KasaHareketi[],
  kayitlar: Kayitlar,
): Promise<void> {
  const ozet: GunSonuVerisi = await oku(`daily/summary?day=${gun}`)
  expect(ozet, gun).toMatchObject(belgeToplamlari(kayitlar, gunDonemi(gun)))
  const net = hareketler.reduce((toplam, hareket) => toplam + isaretli(hareket), 0)
  expect(Number(ozet.cashNetTry), gun).toBe(net)
}

async function aylar(gunler: readonly string[], kayitlar: Kayitlar) {
  const toplam = { kâr: 0, alışsız: 0 }
  for (const ay of new Set(gunler.map((gun) => gun.slice(0, 7)))) {
    const { current, previous } = await ayTutar(ay, kayitlar)
    toplam.kâr += Number(aySonuOzeti(current, previous).netKar)
    toplam.alışsız += current.deviceProfit?.unknown ?? 0
  }
  return toplam
}

async function ayTutar(ay: string, kayitlar: Kayitlar): Promise<AyOzetiCevabi> {
  const donem = ayDonemi(ay)
  const ozet: AyOzetiCevabi = await oku(`daily/month?month=${ay}`)
  const kasaAyi: KasaAyi = await oku(`kasa/ay/${ay}`)
  const kar: KarRaporu = await oku(`insights/profit?from=${donem.from}&to=${donem.to}`)
  const { summary: hat }: HatAyi = await oku(`operator/ay/${ay}`)
  const { operators = [] }: Partial<HatMutabakati> = await oku(`operator/mutabakat/${ay}`)
  const fisler = kayitlar.fisler.filter(({ at }) => at >= donem.from && at < donem.to)

  expect(ozet.current, ay).toMatchObject({
    ...belgeToplamlari(kayitlar, donem),
    accessory: { count: fisler.length, totalTry: tlTopla(fisler.map(({ totalTry }) => totalTry)) },
    line: { qty: hat.qty, shopTry: hat.netShopTry, staffTry: hat.netStaffTry },
    cash: { inTry: kasaAyi.totals.giris, outTry: kasaAyi.totals.cikis },
    deviceProfit: { unknown: kar.summary.unknown },
  })
  expect(tlTopla(operators.map(({ expected }) => expected)), ay).toBe(hat.netShopTry)
  const [cihaz] = aySonuOzeti(ozet.current, ozet.previous).kalemler
  expect(cihaz?.tutar, ay).toBe(kar.summary.profitTry)
  return ozet
}
