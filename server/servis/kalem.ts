import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { MoneyField, metin, RateField } from '@/contract'
import {
  type AlinanParca,
  KALEM_TURLERI,
  KUR_YOK_METNI,
  type ServisKalemi,
  TUTAR_HATASI,
  tutarOku,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, tl } from '../kasa'
import { stokHareketiYaz, urunBul } from '../stok'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { acikKayitBul, type KayitYeri } from './kayit'

/** The parts and the labour of a repair. */
export const KALEM_SEMASI = `
  CREATE TABLE service_items (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    ticketId TEXT NOT NULL REFERENCES service_tickets (id), kind TEXT NOT NULL,
    label TEXT NOT NULL, qty INTEGER NOT NULL, price INTEGER NOT NULL, cost INTEGER, usdTry TEXT,
    productId TEXT REFERENCES stock_products (id), voidedAt TEXT);
  CREATE INDEX service_items_ticket ON service_items (ticketId);
`

/** An amount that may be nothing. */
export const BedelField = MoneyField.refine(
  (yazilan) => Number(yazilan) === 0 || tutarOku(yazilan),
  TUTAR_HATASI,
)

export const KalemGovdesi = z.object({
  kind: z.enum(KALEM_TURLERI),
  label: metin(2, 80),
  qty: z.number().int().min(1).max(999),
  unitPriceTry: BedelField,
  unitCostTry: BedelField.nullable().default(null),
  usdTry: RateField.optional(),
})
export type KalemGovdesi = z.infer<typeof KalemGovdesi>

export function kalemEkle(db: Veritabani, yeri: KayitYeri, govde: KalemGovdesi): void {
  const { kind, label, qty, unitPriceTry, unitCostTry, usdTry } = govde
  const { id: ticketId } = acikKayitBul(db, yeri)
  const price = kurus(unitPriceTry)
  // Labour costs the shop nothing that it bought.
  const cost = kind === 'parca' && unitCostTry !== null ? kurus(unitCostTry) : null
  if ((price || cost) && !usdTry) throw alanHatasi('usdTry', KUR_YOK_METNI)
  db.ekle('service_items', { id: randomUUID(), ticketId, kind, label, qty, price, cost, usdTry })
}

export const StoktanKalem = z.object({
  ticketId: z.guid(),
  usdTry: RateField,
  qty: z.literal(1),
})

/** Takes a part from stock, at its price and cost of today. */
export function stoktanKalemEkle(
  db: Veritabani,
  { shopId, userId, productId }: { shopId: string; userId: string; productId: string | undefined },
  { ticketId, usdTry, qty }: z.infer<typeof StoktanKalem>,
  simdi: number,
): AlinanParca {
  acikKayitBul(db, { shopId, id: ticketId })
  const { id, name: label, minQty, active, sell: price, buy: cost } = urunBul(db, shopId, productId)
  if (!active) throw cakisma('satista_degil', `${label}: satıştan kaldırılmış.`)
  db.ekle('service_items', {
    id: randomUUID(),
    ticketId,
    kind: 'parca',
    label,
    qty,
    price,
    cost,
    usdTry,
    productId: id,
  })
  const hareket = { productId: id, userId, kind: 'servis', qty: -qty, ticketId } as const
  return { label, stockQty: stokHareketiYaz(db, hareket, simdi), minQty }
}

/** Voids an item. A part from stock goes back there, once. */
export function kalemIptalEt(
  db: Veritabani,
  { userId, ...yeri }: KayitYeri & { userId: string },
  kalemId: string | undefined,
  simdi: number,
): void {
  const { id: ticketId } = acikKayitBul(db, yeri)
  const kalem = db.tek<{
    id: string
    qty: number
    productId: string | null
    voidedAt: string | null
  }>(
    'SELECT id, qty, productId, voidedAt FROM service_items WHERE id = ? AND ticketId = ?',
    kalemId,
    ticketId,
  )
  if (!kalem) throw bulunamadi('Bu kalem kayıtta yok.')
  if (kalem.voidedAt) throw cakisma('iptal_edilmis', 'Bu kalem zaten iptal edilmiş.')
  db.yaz('UPDATE service_items SET voidedAt = ? WHERE id = ?', iso(simdi), kalem.id)
  const { productId, qty } = kalem
  if (productId) {
    stokHareketiYaz(db, { productId, userId, kind: 'servis_iade', qty, ticketId }, simdi)
  }
}

/** Voids what a repair has taken from stock, as long as it is open. */
export function parcalariGeriAl(
  db: Veritabani,
  yeri: Parameters<typeof kalemIptalEt>[1],
  simdi: number,
): void {
  const parcalar = db.hepsi<{ id: string }>(
    `SELECT id FROM service_items
     WHERE ticketId = ? AND productId IS NOT NULL AND voidedAt IS NULL`,
    yeri.id,
  )
  for (const { id } of parcalar) kalemIptalEt(db, yeri, id, simdi)
}

interface KalemSatiri
  extends Pick<ServisKalemi, 'id' | 'kind' | 'label' | 'qty' | 'productId' | 'voidedAt'> {
  ticketId: string
  price: number
  cost: number | null
}

/** The items of some repairs, in the order in which they were written. */
export const kalemler = (db: Veritabani, kayitlar: string, maliyetli: boolean) =>
  db
    .hepsi<KalemSatiri>(
      `SELECT * FROM service_items WHERE ticketId IN (SELECT value FROM json_each(?))
       ORDER BY position`,
      kayitlar,
    )
    .map(({ ticketId, id, kind, label, qty, price, cost, productId, voidedAt }) => ({
      ticketId,
      kalem: {
        id,
        kind,
        label,
        qty,
        unitPriceTry: tl(price),
        unitCostTry: maliyetli && cost !== null ? tl(cost) : null,
        productId,
        voidedAt,
      } satisfies ServisKalemi,
    }))
