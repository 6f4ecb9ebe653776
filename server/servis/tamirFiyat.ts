import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { metin, RateField } from '@/contract'
import { KALEM_TURLERI, type TamirFiyati, type Taninan } from '@/domain'
import { bulunamadi } from '../hata'
import { kurus, TutarField, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { BedelField, kalemEkle } from './kalem'
import type { KayitYeri } from './kayit'

/** What a shop asks for the repairs that it often makes. */
export const TAMIR_FIYAT_SEMASI = `
  CREATE TABLE repair_prices (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    shopId TEXT NOT NULL REFERENCES shops (id), model TEXT, work TEXT NOT NULL,
    kind TEXT NOT NULL, price INTEGER NOT NULL, cost INTEGER, usdTry TEXT NOT NULL);
  CREATE INDEX repair_prices_shop ON repair_prices (shopId);
`

/** With an id it changes an entry. */
export const TamirFiyatGovdesi = z.object({
  id: z.guid().optional(),
  model: metin(2, 80).nullable(),
  work: metin(2, 80),
  kind: z.enum(KALEM_TURLERI),
  priceTry: TutarField,
  costTry: BedelField.nullable(),
  usdTry: RateField,
})
export type TamirFiyatGovdesi = z.infer<typeof TamirFiyatGovdesi>

type FiyatSatiri = Omit<Taninan<TamirFiyati>, 'priceTry' | 'costTry'> & {
  price: number
  cost: number | null
}

/** In the order in which they were written. Their costs are for those who may change them. */
export const tamirFiyatlari = (
  db: Veritabani,
  shopId: string,
  maliyetli: boolean,
): Taninan<TamirFiyati>[] =>
  db
    .hepsi<FiyatSatiri>(
      `SELECT id, model, work, kind, price, cost FROM repair_prices WHERE shopId = ?
       ORDER BY position`,
      shopId,
    )
    .map(({ price, cost, ...fiyat }) => ({
      ...fiyat,
      priceTry: tl(price),
      costTry: maliyetli && cost !== null ? tl(cost) : null,
    }))

export function tamirFiyatYaz(db: Veritabani, shopId: string, govde: TamirFiyatGovdesi): void {
  const { id, model, work, kind, priceTry, usdTry } = govde
  const price = kurus(priceTry)
  const cost = kind === 'parca' && govde.costTry !== null ? kurus(govde.costTry) : null
  if (id) {
    const degisen = db.yaz(
      `UPDATE repair_prices SET model = ?, work = ?, kind = ?, price = ?, cost = ?, usdTry = ?
       WHERE id = ? AND shopId = ?`,
      model,
      work,
      kind,
      price,
      cost,
      usdTry,
      id,
      shopId,
    )
    if (!degisen) throw fiyatYok()
    return
  }
  db.ekle('repair_prices', { id: randomUUID(), shopId, model, work, kind, price, cost, usdTry })
}

export function tamirFiyatKaldir(db: Veritabani, { shopId, id }: KayitYeri): void {
  db.yaz('DELETE FROM repair_prices WHERE id = ? AND shopId = ?', id, shopId)
}

export const FiyattanKalem = z.object({ ticketId: z.guid(), usdTry: RateField })

/** From here on the item is the repair's own. */
export function fiyattanKalemEkle(
  db: Veritabani,
  { shopId, id: fiyatId }: KayitYeri,
  { ticketId, usdTry }: z.infer<typeof FiyattanKalem>,
): void {
  const fiyat = tamirFiyatlari(db, shopId, true).find((aday) => aday.id === fiyatId)
  if (!fiyat) throw fiyatYok()
  const { work: label, kind, priceTry: unitPriceTry, costTry: unitCostTry = null } = fiyat
  const kalem = { kind, label, qty: 1, unitPriceTry, unitCostTry, usdTry }
  kalemEkle(db, { shopId, id: ticketId }, kalem)
}

const fiyatYok = () => bulunamadi('Bu fiyat listenizde yok; kaldırılmış olabilir.')
