import { type AyToplamlari, primAnahtari } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { kademeliToplam, type Prim, primler } from './tablo'

/**
 * What a month's lines bring, worked out in one place for its summary, the targets, the reconciliation and
 * the month's end. Amounts are in kuruş.
 */

interface SayilanSatis {
  userId: string
  operatorId: string
  kindId: string
  qty: number
  priced: boolean
  /** Of the whole quantity, as the sale carries it. */
  temel: Prim
  /** What the steps of the month's table add to it. */
  kademe: Prim
}

interface KesilenSatis {
  id: string
  userId: string
  operatorId: string
  kindId: string
  qty: number
  at: string
  month: string
  clawedAt: string
  clawReason: string
  tutar: Prim
}

export interface HatDefteri {
  satislar: readonly SayilanSatis[]
  /** Entered in this month, of whichever month the sales were. */
  kesintiler: readonly KesilenSatis[]
}

export const hatDefteri = (db: Veritabani, shopId: string, ay: string): HatDefteri => ({
  satislar: sayilanSatislar(db, shopId, ay),
  kesintiler: kesilenSatislar(db, shopId, ay),
})

type SatisSatiri = Omit<SayilanSatis, 'priced' | 'temel' | 'kademe'> &
  Record<'shop' | 'staff', number | null>

/**
 * Steps count the units of the whole shop in the order in which they were sold: whoever sells the first one
 * after a step earns its amounts.
 */
function sayilanSatislar(db: Veritabani, shopId: string, ay: string): SayilanSatis[] {
  const kademeler = new Map(
    primler(db, shopId, ay).map(
      (prim) => [primAnahtari(prim.operatorId, prim.kindId), prim.kademeler] as const,
    ),
  )
  const satilan = new Map<string, number>()
  const satirlar = db.hepsi<SatisSatiri>(
    `SELECT userId, operatorId, kindId, qty, shop, staff FROM line_sales
     WHERE shopId = ? AND month = ? AND canceledAt IS NULL ORDER BY at`,
    shopId,
    ay,
  )
  return satirlar.map(({ shop, staff, ...satis }) => {
    const anahtar = primAnahtari(satis.operatorId, satis.kindId)
    const once = satilan.get(anahtar) ?? 0
    const sonra = once + satis.qty
    satilan.set(anahtar, sonra)

    const birim = { shop: shop ?? 0, staff: staff ?? 0 }
    const temel = { shop: birim.shop * satis.qty, staff: birim.staff * satis.qty }
    const buraya = (adet: number) => kademeliToplam(birim, kademeler.get(anahtar) ?? [], adet)
    const kazanilan = cikar(buraya(sonra), buraya(once))
    return { ...satis, priced: shop !== null, temel, kademe: cikar(kazanilan, temel) }
  })
}

const kesilenSatislar = (db: Veritabani, shopId: string, ay: string): KesilenSatis[] =>
  db
    .hepsi<Omit<KesilenSatis, 'tutar'> & Prim>(
      `SELECT id, userId, operatorId, kindId, qty, at, month, clawedAt, clawReason,
         shop * qty AS shop, staff * qty AS staff
       FROM line_sales WHERE shopId = ? AND clawMonth = ? ORDER BY clawedAt DESC`,
      shopId,
      ay,
    )
    .map(({ shop, staff, ...kesinti }) => ({ ...kesinti, tutar: { shop, staff } }))

const cikar = (a: Prim, b: Prim): Prim => ({ shop: a.shop - b.shop, staff: a.staff - b.staff })

const topla = (primler: readonly Prim[]): Prim => {
  const toplam = { shop: 0, staff: 0 }
  for (const { shop, staff } of primler) {
    toplam.shop += shop
    toplam.staff += staff
  }
  return toplam
}

export interface HatHesabi {
  qty: number
  unpriced: number
  temel: Prim
  kademe: Prim
  kesinti: Prim
  net: Prim
}

export function hesapla({ satislar, kesintiler }: HatDefteri): HatHesabi {
  const temel = topla(satislar.map((satis) => satis.temel))
  const kademe = topla(satislar.map((satis) => satis.kademe))
  const kesinti = topla(kesintiler.map(({ tutar }) => tutar))
  return {
    qty: satislar.reduce((toplam, { qty }) => toplam + qty, 0),
    unpriced: satislar.filter(({ priced }) => !priced).length,
    temel,
    kademe,
    kesinti,
    net: cikar(topla([temel, kademe]), kesinti),
  }
}

type Grup = 'userId' | 'operatorId' | 'kindId'

/** The accounts of each member, operator or kind that the month has something of. */
export function ayriHesaplar(
  { satislar, kesintiler }: HatDefteri,
  grup: Grup,
): ReadonlyMap<string, HatHesabi> {
  const satisGruplari = Map.groupBy(satislar, (satis) => satis[grup])
  const kesintiGruplari = Map.groupBy(kesintiler, (kesinti) => kesinti[grup])
  const idler = new Set([...satisGruplari.keys(), ...kesintiGruplari.keys()])
  return new Map(
    [...idler].map((id) => [
      id,
      hesapla({
        satislar: satisGruplari.get(id) ?? [],
        kesintiler: kesintiGruplari.get(id) ?? [],
      }),
    ]),
  )
}

/** What one member has sold, and what was taken off them. */
export const uyeninDefteri = (defter: HatDefteri, userId: string): HatDefteri => ({
  satislar: defter.satislar.filter((satis) => satis.userId === userId),
  kesintiler: defter.kesintiler.filter((kesinti) => kesinti.userId === userId),
})

/** The lines of a month in its summary: what the shop and its staff get in the end. */
export function hatAyToplami(
  db: Veritabani,
  shopId: string,
  ay: string,
): NonNullable<AyToplamlari['line']> {
  const { qty, unpriced, net } = hesapla(hatDefteri(db, shopId, ay))
  return { qty, unpriced, shopTry: tl(net.shop), staffTry: tl(net.staff) }
}
