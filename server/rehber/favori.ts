import type { YerlerYaniti } from '@/domain'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { yerleriOku } from './yer'

export const FAVORI_SEMASI = `
  CREATE TABLE place_favorites (
    placeId TEXT NOT NULL REFERENCES places (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, createdAt TEXT NOT NULL,
    PRIMARY KEY (placeId, userId)) WITHOUT ROWID;
  CREATE INDEX place_favorites_user ON place_favorites (userId, createdAt);
`

interface Favori {
  placeId: string
  userId: string
}

export function favoriYap(db: Veritabani, { placeId, userId }: Favori, simdi: number): void {
  db.yaz(
    'INSERT OR IGNORE INTO place_favorites (placeId, userId, createdAt) VALUES (?, ?, ?)',
    placeId,
    userId,
    iso(simdi),
  )
}

export function favoriBirak(db: Veritabani, { placeId, userId }: Favori): void {
  db.yaz('DELETE FROM place_favorites WHERE placeId = ? AND userId = ?', placeId, userId)
}

export const favoriSayisi = (db: Veritabani, placeId: string): number =>
  db.tek<{ sayi: number }>(
    'SELECT count(*) AS sayi FROM place_favorites WHERE placeId = ?',
    placeId,
  )?.sayi ?? 0

/** The newest first. */
export function favoriler(db: Veritabani, userId: string): YerlerYaniti {
  const idler = db.hepsi<{ placeId: string }>(
    'SELECT placeId FROM place_favorites WHERE userId = ? ORDER BY createdAt DESC, placeId',
    userId,
  )
  return {
    places: yerleriOku(
      db,
      idler.map(({ placeId }) => placeId),
    ),
  }
}
