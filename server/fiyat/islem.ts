import type { ConditionBody, IslemYonu } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'
import { NETWORK_WINDOW_DAYS } from './model/agModeli'
import type { NetworkInput } from './model/girdi'
import { saklananKosul } from './model/gozlem'

/**
 * What the shops of the network bought and sold phones for. Amounts are in kuruş; the rate is the one
 * of the moment, so that a price can be told in dollars. `days` is how long a sold phone had been in
 * the shop, and `condition` what `conditionFromObservation` reads. `documentId` names the document of
 * one of this server's own shops.
 */
export const ISLEM_SEMASI = `
  CREATE TABLE phone_trades (
    id INTEGER PRIMARY KEY, catalogId TEXT NOT NULL REFERENCES catalog (id), kind TEXT NOT NULL,
    at TEXT NOT NULL, shopId TEXT NOT NULL, city TEXT NOT NULL, amount INTEGER NOT NULL,
    usdTry TEXT NOT NULL, days INTEGER, condition TEXT NOT NULL, documentId TEXT);
  CREATE INDEX phone_trades_catalog ON phone_trades (catalogId, at);
  CREATE INDEX phone_trades_kind ON phone_trades (kind, at);
  CREATE INDEX phone_trades_document ON phone_trades (documentId) WHERE documentId IS NOT NULL;
`

export interface TelefonIslemi {
  catalogId: string
  kind: IslemYonu
  at: string
  shopId: string
  /** The shop's province. */
  city: string
  amount: number
  usdTry: string
  /** Between a shop's purchase and its sale of the same phone. */
  days?: number
  condition: BilinenKosul
  documentId?: string
}

/** A document may not say everything; with a gap that matters the trade counts for no price. */
type BilinenKosul = {
  [K in keyof Omit<ConditionBody, 'registration'>]?: ConditionBody[K] | null
} & { registration?: string }

export function islemYaz(db: Veritabani, { condition, ...islem }: TelefonIslemi): void {
  const { faceIdOk, ...kosul } = condition
  db.ekle('phone_trades', {
    ...islem,
    condition: JSON.stringify(saklananKosul({ ...kosul, faceidOk: faceIdOk })),
  })
}

/** What was agreed on in a cancelled document tells no price. */
export function islemiGeriAl(db: Veritabani, documentId: string): void {
  db.yaz('DELETE FROM phone_trades WHERE documentId = ?', documentId)
}

/** What the network lately traded a phone for, as a shop of this province sees it. */
export function sonIslemler(
  db: Veritabani,
  catalogId: string,
  city: string | null,
  simdi: number,
): NetworkInput {
  const islemler = db
    .hepsi<Omit<TelefonIslemi, 'condition'> & { condition: string }>(
      `SELECT kind, shopId, city, amount, usdTry, at, days, condition FROM phone_trades
       WHERE catalogId = ? AND at > ?`,
      catalogId,
      iso(simdi - NETWORK_WINDOW_DAYS * GUN),
    )
    .map((islem) => ({
      kind: islem.kind,
      shop: islem.shopId,
      priceTry: tl(islem.amount),
      usdTry: islem.usdTry,
      observedAt: islem.at,
      days: islem.days,
      condition: JSON.parse(islem.condition),
      local: islem.city === city,
    }))
  const { sale = [], purchase = [] } = Object.groupBy(islemler, ({ kind }) => kind)
  return { sale, purchase, city }
}
