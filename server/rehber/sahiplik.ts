import type { ClaimBody } from '@/contract'
import type { PlaceStatus } from '@/domain'
import { bildir } from '../bildirim'
import type { BildirimTuru } from '../bildirimMetni'
import { cakisma, SunucuHatasi, yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { type YerSatiri, yerBul, yerDegistir } from './yer'

/** Which shop a place belongs to. Its owner speaks for it; the shop's staff don't. */
export const SAHIPLIK_SEMASI = `
  CREATE TABLE place_claims (
    placeId TEXT NOT NULL REFERENCES places (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    shopId TEXT NOT NULL REFERENCES shops (id), note TEXT, createdAt TEXT NOT NULL,
    waitsShop INTEGER NOT NULL, PRIMARY KEY (placeId, userId));
`

interface Kim {
  userId: string
}

type SahiplikRolu = 'owner' | 'staff' | 'technician'

/** What the user is in the shop that holds the place. */
export const yerdekiRol = (
  db: Veritabani,
  { shopId }: Pick<YerSatiri, 'shopId'>,
  userId: string,
): SahiplikRolu | undefined =>
  db.tek<{ role: SahiplikRolu }>(
    'SELECT role FROM members WHERE shopId = ? AND userId = ? AND active = 1',
    shopId,
    userId,
  )?.role

/** The place, for whoever may change it. */
export function kendiYeri(db: Veritabani, id: string | undefined, userId: string): YerSatiri {
  const yer = yerBul(db, id)
  if (yerdekiRol(db, yer, userId) !== 'owner') {
    throw new SunucuHatasi(403, 'sahibi_degil', 'Bu dükkân sizin değil.')
  }
  return yer
}

export function yerDurumu(db: Veritabani, id: string | undefined, userId: string): PlaceStatus {
  const yer = yerBul(db, id)
  const rol = yerdekiRol(db, yer, userId)
  const istek = db.tek<{ waitsShop: number }>(
    'SELECT waitsShop FROM place_claims WHERE placeId = ? AND userId = ?',
    yer.id,
    userId,
  )
  const favori = db.tek(
    'SELECT 1 FROM place_favorites WHERE placeId = ? AND userId = ?',
    yer.id,
    userId,
  )
  return {
    owner: rol === 'owner',
    favorite: Boolean(favori),
    // For the shop's staff the place counts as claimed as well.
    claimStatus: rol ? 'approved' : istek ? 'pending' : null,
    claimWaitsShop: Boolean(istek?.waitsShop),
  }
}

// --- Claims

/** Claimed for a shop that isn't verified yet, the place waits for that; else for a review. */
export function sahiplen(
  db: Veritabani,
  { userId, placeId }: Kim & { placeId: string | undefined },
  { shopId, note }: ClaimBody,
  simdi: number,
): void {
  const yer = yerBul(db, placeId)
  const isletme = sahiplenenIsletme(db, userId, shopId)
  if (yer.shopId === isletme.id) return
  if (yer.shopId) {
    throw cakisma(
      'sahibi_var',
      'Bu dükkân başka bir işletmeye bağlı. Sizinse destekle iletişime geçin.',
    )
  }
  db.yaz(
    `INSERT OR REPLACE INTO place_claims (placeId, userId, shopId, note, createdAt, waitsShop)
     VALUES (?, ?, ?, ?, ?, ?)`,
    yer.id,
    userId,
    isletme.id,
    note,
    iso(simdi),
    isletme.verification !== 'verified',
  )
}

function sahiplenenIsletme(db: Veritabani, userId: string, shopId: string | null) {
  const isletmeler = db.hepsi<{ id: string; role: SahiplikRolu; verification: string }>(
    `SELECT s.id, m.role, s.verification FROM members m JOIN shops s ON s.id = m.shopId
     WHERE m.userId = ? AND m.active = 1 ORDER BY m.createdAt`,
    userId,
  )
  // The app leads people without a shop on to register theirs. Nobody's staff is sent there.
  if (isletmeler.length === 0) {
    throw new SunucuHatasi(409, 'isletme_gerekli', 'Sahiplenmek için önce işletmenizi kaydedin.')
  }
  const secilen = isletmeler.find(
    ({ id, role }) => role === 'owner' && (shopId === null || id === shopId),
  )
  if (!secilen) throw yetkisiz('Dükkânı yalnız işletmenin sahibi sahiplenebilir.')
  return secilen
}

interface Istek {
  placeId: string
  shopId: string
}

/** The review's decision on a shop's claim. It happens outside the app. */
export function sahiplenmeyeKarar(
  db: Veritabani,
  { placeId, shopId }: Istek,
  onay: boolean,
  simdi: number,
): void {
  db.islem(() => {
    if (onay) yeriBagla(db, { placeId, shopId }, simdi)
    else db.yaz('DELETE FROM place_claims WHERE placeId = ? AND shopId = ?', placeId, shopId)
  })
}

/** What a shop has claimed before it was verified becomes its own. */
export function bekleyenleriBagla(db: Veritabani, shopId: string, simdi: number): void {
  const bekleyenler = db.hepsi<Istek>(
    'SELECT DISTINCT placeId, shopId FROM place_claims WHERE shopId = ? AND waitsShop = 1',
    shopId,
  )
  for (const istek of bekleyenler) yeriBagla(db, istek, simdi)
}

/** The first one gets it; other claims to it are void. */
function yeriBagla(db: Veritabani, { placeId, shopId }: Istek, simdi: number): void {
  const bagli = db.tek<{ name: string }>(
    'UPDATE places SET shopId = ? WHERE id = ? AND shopId IS NULL RETURNING name',
    shopId,
    placeId,
  )
  if (!bagli) return
  db.yaz('DELETE FROM place_claims WHERE placeId = ?', placeId)
  // Nobody reviews a shop that they work in, not even ahead of claiming it.
  db.yaz(
    `DELETE FROM place_reviews WHERE placeId = ?
     AND userId IN (SELECT userId FROM members WHERE shopId = ? AND active = 1)`,
    placeId,
    shopId,
  )
  sahibeBildir(db, 'directory.claim_approved', { placeId, shopId, name: bagli.name }, simdi)
}

/** The badge, the owner's photos and changes go; what the outside record says is back. */
export function yeriBirak(db: Veritabani, yer: YerSatiri, simdi: number): void {
  const { id: placeId, shopId, name, outside } = yer
  if (!shopId) return
  yerDegistir(db, placeId, {
    ...(outside && JSON.parse(outside)),
    outside: null,
    businessType: null,
    locationSetBy: null,
    shopId: null,
  })
  db.yaz('DELETE FROM place_photos WHERE placeId = ?', placeId)
  sahibeBildir(db, 'directory.claim_released', { placeId, shopId, name }, simdi)
}

function sahibeBildir(
  db: Veritabani,
  kind: BildirimTuru,
  { placeId: place_id, shopId: shop, name }: Istek & { name: string },
  simdi: number,
): void {
  const kime = ({ rol }: { rol: string }) => rol === 'owner'
  bildir(db, { shop, kind, veri: { place_id, name }, kime }, simdi)
}
