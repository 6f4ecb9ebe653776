import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { MoneyField, metin, RateField } from '@/contract'
import { KALEM_TURLERI, KUR_YOK_METNI, type ServisKalemi, TUTAR_HATASI, tutarOku } from '@/domain'
import { alanHatasi, bulunamadi } from '../hata'
import { kurus, tl } from '../kasa'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { acikKayitBul, type KayitYeri } from './kayit'

/** The parts and the labour of a repair. */
export const KALEM_SEMASI = `
  CREATE TABLE service_items (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    ticketId TEXT NOT NULL REFERENCES service_tickets (id), kind TEXT NOT NULL,
    label TEXT NOT NULL, qty INTEGER NOT NULL, price INTEGER NOT NULL, cost INTEGER, usdTry TEXT,
    voidedAt TEXT);
  CREATE INDEX service_items_ticket ON service_items (ticketId);
`

/** An amount that may be nothing. */
export const BedelField = MoneyField.refine(
  (yazilan) => Number(yazilan) === 0 || tutarOku(yazilan),
  TUTAR_HATASI,
)

export const KalemGovdesi = z.object({
  /** Made on the phone, so that an item whose answer was lost isn't written twice. */
  id: z.guid().optional(),
  kind: z.enum(KALEM_TURLERI),
  label: metin(2, 80),
  qty: z.number().int().min(1).max(999),
  unitPriceTry: BedelField,
  unitCostTry: BedelField.nullable().default(null),
  usdTry: RateField.optional(),
})
export type KalemGovdesi = z.infer<typeof KalemGovdesi>

export function kalemEkle(db: Veritabani, yeri: KayitYeri, govde: KalemGovdesi): void {
  const { id = randomUUID(), kind, label, qty, unitPriceTry, unitCostTry, usdTry } = govde
  const { id: ticketId } = acikKayitBul(db, yeri)
  const alanlar = {
    ticketId,
    kind,
    label,
    qty,
    price: kurus(unitPriceTry),
    // Labour costs the shop nothing that it bought.
    cost: kind === 'parca' && unitCostTry !== null ? kurus(unitCostTry) : null,
  }
  if ((alanlar.price || alanlar.cost) && !usdTry) {
    throw alanHatasi('usdTry', KUR_YOK_METNI)
  }
  const mesaj = 'Bu kalem ilk yazdığınız bilgilerle eklenmiş. Yanlışsa iptal edip yenisini ekleyin.'
  if (zatenKayitli(db, 'service_items', id, alanlar, mesaj)) return
  db.ekle('service_items', { id, ...alanlar, usdTry })
}

export function kalemIptalEt(
  db: Veritabani,
  yeri: KayitYeri,
  kalemId: string | undefined,
  simdi: number,
): void {
  const degisen = db.yaz(
    'UPDATE service_items SET voidedAt = coalesce(voidedAt, ?) WHERE id = ? AND ticketId = ?',
    iso(simdi),
    kalemId,
    acikKayitBul(db, yeri).id,
  )
  if (!degisen) throw bulunamadi('Bu kalem kayıtta yok.')
}

interface KalemSatiri extends Pick<ServisKalemi, 'id' | 'kind' | 'label' | 'qty' | 'voidedAt'> {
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
    .map(({ ticketId, id, kind, label, qty, price, cost, voidedAt }) => ({
      ticketId,
      kalem: {
        id,
        kind,
        label,
        qty,
        unitPriceTry: tl(price),
        ...(maliyetli && { unitCostTry: cost === null ? null : tl(cost) }),
        productId: null,
        voidedAt,
      } satisfies ServisKalemi,
    }))
