import { z } from 'zod'
import { MoneyField } from '@/contract'
import {
  type HatPrimSatiri,
  type HatPrimTablosu,
  kademeHatasi,
  primAnahtari,
  primSatiriHatasi,
} from '@/domain'
import { alanHatasi, cakisma } from '../hata'
import { kurus, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { hatKatalogu } from './katalog'

/** What the operators pay for each unit of a month, and what of it is for the one who sold it. */

export const PRIM_SEMASI = `
  CREATE TABLE line_rates (
    shopId TEXT NOT NULL REFERENCES shops (id), month TEXT NOT NULL,
    operatorId TEXT NOT NULL REFERENCES line_catalog (id),
    kindId TEXT NOT NULL REFERENCES line_catalog (id), shop INTEGER NOT NULL,
    staff INTEGER NOT NULL, tiers TEXT NOT NULL,
    PRIMARY KEY (shopId, month, operatorId, kindId)) WITHOUT ROWID;
`

const tutarlar = { shopTry: MoneyField, staffTry: MoneyField }
export const PrimTablosuGovdesi = z.object({
  rows: z
    .array(
      z.object({
        operatorId: z.guid(),
        kindId: z.guid(),
        ...tutarlar,
        tiers: z.array(z.object({ afterQty: z.number().int(), ...tutarlar })),
      }),
    )
    .max(2000),
})
type Satirlar = z.infer<typeof PrimTablosuGovdesi>['rows']

/** Of one unit, in kuruş: for the shop, and the seller's share of it. */
export interface Prim {
  shop: number
  staff: number
}

interface PrimKademesi extends Prim {
  /** Every unit after so many earns these amounts. */
  afterQty: number
}

/** What so many units of a month earn, the first of them at the basic amounts. */
export function kademeliToplam(
  temel: Prim,
  kademeler: readonly PrimKademesi[],
  adet: number,
): Prim {
  const sirali = kademeler.toSorted((a, b) => a.afterQty - b.afterQty)
  const toplam = { shop: temel.shop * adet, staff: temel.staff * adet }
  for (const [sira, { afterQty, shop, staff }] of sirali.entries()) {
    const son = Math.min(adet, sirali[sira + 1]?.afterQty ?? adet)
    const birim = Math.max(0, son - afterQty)
    toplam.shop += (shop - temel.shop) * birim
    toplam.staff += (staff - temel.staff) * birim
  }
  return toplam
}

interface PrimKaydi extends Prim {
  operatorId: string
  kindId: string
  kademeler: PrimKademesi[]
}

/** In the order of the shop's lists. */
export const primler = (db: Veritabani, shopId: string, ay: string): PrimKaydi[] =>
  db
    .hepsi<Omit<PrimKaydi, 'kademeler'> & { tiers: string }>(
      `SELECT operatorId, kindId, shop, staff, tiers FROM line_rates r
       JOIN line_catalog o ON o.id = operatorId JOIN line_catalog k ON k.id = kindId
       WHERE r.shopId = ? AND month = ? ORDER BY o.position, k.position`,
      shopId,
      ay,
    )
    .map(({ tiers, ...prim }) => ({ ...prim, kademeler: JSON.parse(tiers) }))

const tutarYaz = ({ shop, staff }: Prim) => ({ shopTry: tl(shop), staffTry: tl(staff) })
const tutarOku = ({ shopTry, staffTry }: Pick<Satirlar[number], 'shopTry' | 'staffTry'>) => ({
  shop: kurus(shopTry),
  staff: kurus(staffTry),
})

export const primTablosuOku = (db: Veritabani, shopId: string, ay: string): HatPrimTablosu => ({
  rows: primler(db, shopId, ay).map(
    ({ operatorId, kindId, kademeler, ...prim }): HatPrimSatiri => ({
      operatorId,
      kindId,
      ...tutarYaz(prim),
      tiers: kademeler.map(({ afterQty, ...kademe }) => ({ afterQty, ...tutarYaz(kademe) })),
    }),
  ),
})

/** The whole table of a month. Sales that had no amounts get theirs now; those that have keep them. */
export function primTablosuYaz(
  db: Veritabani,
  shopId: string,
  ay: string,
  rows: Satirlar,
): { rows: number; filled: number } {
  satirlariDenetle(db, shopId, rows)
  db.yaz('DELETE FROM line_rates WHERE shopId = ? AND month = ?', shopId, ay)
  for (const { operatorId, kindId, tiers, ...tutarlar } of rows) {
    const kademeler = tiers.map(({ afterQty, ...kademe }) => ({ afterQty, ...tutarOku(kademe) }))
    db.ekle('line_rates', {
      shopId,
      month: ay,
      operatorId,
      kindId,
      ...tutarOku(tutarlar),
      tiers: JSON.stringify(kademeler),
    })
  }
  return { rows: rows.length, filled: bosTutarlariDoldur(db, shopId, ay) }
}

function satirlariDenetle(db: Veritabani, shopId: string, rows: Satirlar): void {
  const { operators, kinds } = hatKatalogu(db, shopId)
  const yazilanlar = new Set<string>()
  for (const { operatorId, kindId, shopTry, staffTry, tiers } of rows) {
    const operator = operators.find(({ id }) => id === operatorId)
    const tur = kinds.find(({ id }) => id === kindId)
    if (!operator || !tur) throw alanHatasi('rows', 'Operatör ya da işlem işletmenizde yok.')
    const kademeler = tiers.map((kademe) => ({
      sonra: String(kademe.afterQty),
      dukkan: kademe.shopTry,
      personel: kademe.staffTry,
    }))
    const anahtar = primAnahtari(operatorId, kindId)
    const hata = yazilanlar.has(anahtar)
      ? 'İki kez yazılmış.'
      : (primSatiriHatasi(shopTry, staffTry) ?? kademeHatasi(kademeler))
    if (hata) throw alanHatasi('rows', `${operator.name} · ${tur.name}: ${hata}`)
    yazilanlar.add(anahtar)
  }
}

const bosTutarlariDoldur = (db: Veritabani, shopId: string, ay: string): number =>
  db.yaz(
    `UPDATE line_sales AS s SET shop = r.shop, staff = r.staff FROM line_rates r
     WHERE s.shopId = ? AND s.month = ? AND s.shop IS NULL AND s.canceledAt IS NULL
       AND r.shopId = s.shopId AND r.month = s.month AND r.operatorId = s.operatorId
       AND r.kindId = s.kindId`,
    shopId,
    ay,
  )

/** The table of another month, for one that has none. Asked for again, it is the same copy. */
export function primTablosuKopyala(
  db: Veritabani,
  shopId: string,
  ay: string,
  from: string,
): { rows: number } {
  const kaynak = primTablosuOku(db, shopId, from).rows as Satirlar
  const mevcut = primTablosuOku(db, shopId, ay).rows
  if (mevcut.length === 0) primTablosuYaz(db, shopId, ay, kaynak)
  else if (JSON.stringify(mevcut) !== JSON.stringify(kaynak)) {
    throw cakisma('tablo_dolu', 'Bu ayın tablosu doldurulmuş; kopyalanmadı.')
  }
  return { rows: kaynak.length }
}
