import type { ImeiLookup, ImeiModeli } from '@/domain'
import type { Veritabani } from '../veritabani'

/**
 * An IMEI's first eight digits name its model. What the makers' table lacks is learned from documents,
 * where shops pick the phone from the catalog.
 */
export const TIP_KODU_SEMASI = `
  CREATE TABLE type_codes (tac TEXT PRIMARY KEY, brand TEXT NOT NULL, model TEXT NOT NULL);
  CREATE TABLE learned_type_codes (
    tac TEXT NOT NULL, shopId TEXT NOT NULL REFERENCES shops (id),
    catalogId TEXT NOT NULL REFERENCES catalog (id), PRIMARY KEY (tac, shopId));
`

export function imeiModeli(db: Veritabani, imei: string): ImeiLookup['tac'] {
  const tac = imei.slice(0, 8)
  const kayitli = db.tek<Pick<ImeiModeli, 'brand' | 'model'>>(
    'SELECT brand, model FROM type_codes WHERE tac = ?',
    tac,
  )
  if (kayitli) return { ...kayitli, source: 'tac', catalogId: null }
  // Each shop has one say: a wrong pick, however often repeated, doesn't outvote the others.
  const ogrenilen = db.tek<{ brand: string; model: string; catalogId: string }>(
    `SELECT brand, model, catalogId FROM learned_type_codes
     JOIN catalog c ON c.id = catalogId JOIN phone_models m ON m.id = modelId
     WHERE tac = ? GROUP BY modelId ORDER BY count(*) DESC, modelId LIMIT 1`,
    tac,
  )
  return ogrenilen ? { ...ogrenilen, source: 'learned' } : null
}

interface OgrenilenModel {
  shopId: string
  tac: string
  /** The phone that the shop picked for it. */
  catalogId: string
}

export function modelOgren(db: Veritabani, { tac, shopId, catalogId }: OgrenilenModel): void {
  db.yaz(
    'INSERT OR REPLACE INTO learned_type_codes (tac, shopId, catalogId) VALUES (?, ?, ?)',
    tac,
    shopId,
    catalogId,
  )
}
