import type { TakipKartlari } from '@/domain'
import { hesabaBildir } from '../bildirim'
import type { Veritabani } from '../veritabani'
import { favoriYap } from './favori'

/**
 * What customers are asked about the shop that has their phone: whether it may stay a favourite, once, and
 * for a review after each repair until they have written one.
 */
export const KART_SEMASI = `
  CREATE TABLE place_prompts (
    placeId TEXT NOT NULL REFERENCES places (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    kind TEXT NOT NULL, ticketId TEXT NOT NULL, open INTEGER NOT NULL DEFAULT 1,
    PRIMARY KEY (userId, kind, placeId));
`

interface Tamir {
  ticketId: string
  shopId: string
}

interface Kart {
  placeId: string
  userId: string
}

/** The shop's place, for a customer who doesn't work there. */
const tamircininYeri = (db: Veritabani, shopId: string, userId: string) =>
  db.tek<{ id: string; name: string }>(
    `SELECT id, name FROM listed_places WHERE shopId = ?1 AND NOT EXISTS (
       SELECT 1 FROM members WHERE shopId = ?1 AND userId = ?2 AND active = 1)
     ORDER BY name, id LIMIT 1`,
    shopId,
    userId,
  )

/** A customer follows a repair: its shop becomes a favourite, once. */
export function tamirBaglandi(
  db: Veritabani,
  { ticketId, shopId, userId }: Tamir & { userId: string },
  simdi: number,
): void {
  const yer = tamircininYeri(db, shopId, userId)
  if (!yer) return
  const favori = { placeId: yer.id, userId }
  const zatenFavori = db.tek(
    'SELECT 1 FROM place_favorites WHERE placeId = ? AND userId = ?',
    yer.id,
    userId,
  )
  if (zatenFavori) return
  const ilk = db.yaz(
    `INSERT OR IGNORE INTO place_prompts (placeId, userId, kind, ticketId)
     VALUES (?, ?, 'favorite', ?)`,
    yer.id,
    userId,
    ticketId,
  )
  if (ilk) favoriYap(db, favori, simdi)
}

/** The phone is back: whoever followed it is asked for a review, unless they have written one. */
export function tamirTeslimEdildi(
  db: Veritabani,
  { ticketId, shopId, takipciler }: Tamir & { takipciler: readonly string[] },
  simdi: number,
): void {
  for (const userId of takipciler) {
    const yer = tamircininYeri(db, shopId, userId)
    if (!yer || yorumuVar(db, { placeId: yer.id, userId })) continue
    const yeni = db.yaz(
      `INSERT INTO place_prompts (placeId, userId, kind, ticketId) VALUES (?, ?, 'review', ?)
       ON CONFLICT DO UPDATE SET ticketId = excluded.ticketId, open = 1
         WHERE ticketId <> excluded.ticketId`,
      yer.id,
      userId,
      ticketId,
    )
    if (!yeni) continue
    const veri = { place_id: yer.id, name: yer.name }
    hesabaBildir(db, userId, { kind: 'directory.review_invite', veri }, simdi)
  }
}

const yorumuVar = (db: Veritabani, { placeId, userId }: Kart) =>
  db.tek('SELECT 1 FROM place_reviews WHERE placeId = ? AND userId = ?', placeId, userId)

export function takipKartlari(db: Veritabani, userId: string): TakipKartlari {
  const kartlar = (kind: 'favorite' | 'review') =>
    db.hepsi<TakipKartlari['reviews'][number]>(
      `SELECT p.id AS placeId, p.name FROM place_prompts k JOIN listed_places p ON p.id = k.placeId
       WHERE k.userId = ? AND k.kind = ? AND k.open = 1 ORDER BY p.name`,
      userId,
      kind,
    )
  return { favorites: kartlar('favorite'), reviews: kartlar('review') }
}

export function kartiKapat(
  db: Veritabani,
  { placeId, userId }: Kart,
  kind: 'favorite' | 'review',
): void {
  db.yaz(
    'UPDATE place_prompts SET open = 0 WHERE placeId = ? AND userId = ? AND kind = ?',
    placeId,
    userId,
    kind,
  )
}
