import { randomUUID } from 'node:crypto'
import type { PriceEstimate, PriceSuggestion, SuggestionBody } from '@/domain'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'

/** What shops were told, so that a document can name the suggestion behind its price. */
export const ONERI_SEMASI = `
  CREATE TABLE price_suggestions (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), createdAt TEXT NOT NULL,
    request TEXT NOT NULL, answer TEXT NOT NULL, named INTEGER NOT NULL DEFAULT 0);
`

export function oneriSakla(
  db: Veritabani,
  shopId: string,
  { istek, fiyat }: { istek: SuggestionBody; fiyat: PriceEstimate },
  simdi: number,
): PriceSuggestion {
  const id = randomUUID()
  db.ekle('price_suggestions', {
    id,
    shopId,
    createdAt: iso(simdi),
    request: JSON.stringify(istek),
    answer: JSON.stringify(fiyat),
  })
  return { ...fiyat, suggestionId: id }
}

/** A document names it, so it stays. */
export function oneriyiKoru(db: Veritabani, shopId: string, id: string): void {
  db.yaz('UPDATE price_suggestions SET named = 1 WHERE id = ? AND shopId = ?', id, shopId)
}

/** A document may wait on its phone for a week before it can be sent. */
const SAKLANAN_GUN = 8

/** Shops ask at every change of a phone's condition, and seldom write a document. */
export function eskiOnerileriSil(db: Veritabani, simdi: number): void {
  db.yaz(
    'DELETE FROM price_suggestions WHERE named = 0 AND createdAt < ?',
    iso(simdi - SAKLANAN_GUN * GUN),
  )
}
