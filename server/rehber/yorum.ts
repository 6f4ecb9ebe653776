import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { LimitQuery, type ReviewBody, type ReviewReportBody, sorguSayisi } from '@/contract'
import type { YorumKaydi, YorumSayfasi, YorumumYaniti } from '@/domain'
import { bulunamadi, SunucuHatasi, yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { kartiKapat } from './kart'
import { kendiYeri, yerdekiRol } from './sahiplik'
import { yerBul } from './yer'

/**
 * What people say of a place, one review each. A place's own rating follows by itself, also when a writer's
 * account is deleted. Hidden reviews are seen by their writers alone; `checkAt` asks for another look. Who has
 * taken a hidden one back stands in `place_review_bans`, and the next one begins hidden.
 */
export const YORUM_SEMASI = `
  CREATE TABLE place_reviews (
    id TEXT PRIMARY KEY, placeId TEXT NOT NULL REFERENCES places (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, rating INTEGER NOT NULL,
    body TEXT, reply TEXT, createdAt TEXT NOT NULL, hidden INTEGER NOT NULL DEFAULT 0, checkAt TEXT,
    UNIQUE (placeId, userId));
  CREATE INDEX place_reviews_user ON place_reviews (userId);
  CREATE TABLE place_review_reports (
    reviewId TEXT NOT NULL REFERENCES place_reviews (id) ON DELETE CASCADE,
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, reason TEXT NOT NULL,
    createdAt TEXT NOT NULL, PRIMARY KEY (reviewId, userId));
  CREATE TABLE place_review_bans (
    placeId TEXT NOT NULL REFERENCES places (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    PRIMARY KEY (placeId, userId)) WITHOUT ROWID;
  ${[
    ['INSERT', 'new'],
    ['UPDATE', 'new'],
    ['DELETE', 'old'],
  ]
    .map(
      ([is, satir]) => `CREATE TRIGGER place_reviews_${is} AFTER ${is} ON place_reviews BEGIN
        UPDATE places SET (vrRating, vrCount) = (
          SELECT round(avg(rating), 1), count(*) FROM place_reviews
          WHERE placeId = ${satir}.placeId AND hidden = 0)
        WHERE id = ${satir}.placeId; END;`,
    )
    .join('\n  ')}
`

interface YorumSatiri extends Omit<YorumKaydi, 'hidden'> {
  placeId: string
  hidden: number
}

const yorumYaniti = ({ id, rating, body, reply, createdAt }: YorumSatiri): YorumKaydi => ({
  id,
  rating,
  body,
  reply,
  createdAt,
})

export const YorumSorgusu = z.object({
  limit: LimitQuery(50, 10),
  offset: sorguSayisi(z.number().int().min(0)).default(0),
})

export function yorumlar(
  db: Veritabani,
  placeId: string | undefined,
  { limit, offset }: z.infer<typeof YorumSorgusu>,
): YorumSayfasi {
  const yer = yerBul(db, placeId)
  const satirlar = db.hepsi<YorumSatiri>(
    `SELECT * FROM place_reviews WHERE placeId = ? AND hidden = 0
     ORDER BY createdAt DESC, id LIMIT ? OFFSET ?`,
    yer.id,
    limit,
    offset,
  )
  return {
    summary: { count: yer.vrCount, avg: yer.vrRating },
    google: {
      count: yer.reviewCount ?? 0,
      rating: yer.rating,
      ...(yer.mapsUrl && { url: yer.mapsUrl }),
    },
    reviews: satirlar.map(yorumYaniti),
  }
}

interface Yazan {
  placeId: string | undefined
  userId: string
}

export function yorumum(db: Veritabani, { placeId, userId }: Yazan): YorumumYaniti {
  const satir = db.tek<YorumSatiri>(
    'SELECT * FROM place_reviews WHERE placeId = ? AND userId = ?',
    yerBul(db, placeId).id,
    userId,
  )
  return { review: satir ? { ...yorumYaniti(satir), hidden: Boolean(satir.hidden) } : null }
}

/** A hidden review stays hidden until somebody has looked at the new one. */
export function yorumYaz(
  db: Veritabani,
  { placeId, userId }: Yazan,
  { rating, body }: ReviewBody,
  simdi: number,
): void {
  const yer = yerBul(db, placeId)
  const rol = yerdekiRol(db, yer, userId)
  if (rol === 'owner') {
    throw new SunucuHatasi(403, 'kendi_dukkanin', 'Kendi dükkânınıza yorum yazamazsınız.')
  }
  if (rol) throw yetkisiz('Çalıştığınız dükkâna yorum yazamazsınız.')
  const createdAt = iso(simdi)
  const hidden = db.yaz(
    'DELETE FROM place_review_bans WHERE placeId = ? AND userId = ?',
    yer.id,
    userId,
  )
  db.yaz(
    `INSERT INTO place_reviews (id, placeId, userId, rating, body, createdAt, hidden, checkAt)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?)
     ON CONFLICT (placeId, userId) DO UPDATE SET rating = excluded.rating, body = excluded.body,
       checkAt = iif(hidden, excluded.createdAt, checkAt)`,
    randomUUID(),
    yer.id,
    userId,
    rating,
    body || null,
    createdAt,
    hidden,
    hidden ? createdAt : null,
  )
  kartiKapat(db, { placeId: yer.id, userId }, 'review')
}

export function yorumSil(db: Veritabani, { placeId, userId }: Yazan): YorumumYaniti {
  const silinen = db.tek<{ hidden: number }>(
    'DELETE FROM place_reviews WHERE placeId = ? AND userId = ? RETURNING hidden',
    placeId,
    userId,
  )
  if (silinen?.hidden) db.ekle('place_review_bans', { placeId, userId })
  // Without a body the phone would go on showing what is gone.
  return { review: null }
}

function gorunenYorum(db: Veritabani, id: string | undefined): YorumSatiri {
  const yorum = db.tek<YorumSatiri>('SELECT * FROM place_reviews WHERE id = ? AND hidden = 0', id)
  if (!yorum) throw bulunamadi('Bu yorum artık yok.')
  return yorum
}

interface Okuyan {
  reviewId: string | undefined
  userId: string
}

export function yanitla(db: Veritabani, { reviewId, userId }: Okuyan, reply: string | null): void {
  const yorum = gorunenYorum(db, reviewId)
  kendiYeri(db, yorum.placeId, userId)
  db.yaz('UPDATE place_reviews SET reply = ? WHERE id = ?', reply || null, yorum.id)
}

/** Complaints alone hide nothing. */
export function sikayetEt(
  db: Veritabani,
  { reviewId, userId }: Okuyan,
  { reason }: ReviewReportBody,
  simdi: number,
): void {
  db.yaz(
    `INSERT OR REPLACE INTO place_review_reports (reviewId, userId, reason, createdAt)
     VALUES (?, ?, ?, ?)`,
    gorunenYorum(db, reviewId).id,
    userId,
    reason,
    iso(simdi),
  )
}

/** The review's decision, which happens outside the app. It settles what was reported. */
export function yorumGizle(db: Veritabani, id: string, hidden: boolean): void {
  db.islem(() => {
    db.yaz('UPDATE place_reviews SET hidden = ?, checkAt = NULL WHERE id = ?', hidden, id)
    db.yaz('DELETE FROM place_review_reports WHERE reviewId = ?', id)
  })
}
