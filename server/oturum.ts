import { createHash, randomBytes, randomUUID } from 'node:crypto'
import type { JetonCevabi } from '@/domain'
import { SunucuHatasi } from './hata'
import type { Veritabani } from './veritabani'

/**
 * Login sessions. Tokens are random and stored only hashed. Each refresh gives a new refresh token;
 * the one before it stays good until the new one is used, since the reply that carried the new one
 * may have been lost, and the phone may be back only hours later.
 */

const ERISIM_SANIYE = 15 * 60

export const OTURUM_SEMASI = `
  CREATE TABLE sessions (
    id TEXT PRIMARY KEY, userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    deviceLabel TEXT, createdAt INTEGER NOT NULL, refreshHash TEXT NOT NULL UNIQUE,
    previousHash TEXT);
  CREATE INDEX sessions_user ON sessions (userId);
  CREATE INDEX sessions_previous ON sessions (previousHash);
  CREATE TABLE access_tokens (
    hash TEXT PRIMARY KEY, sessionId TEXT NOT NULL REFERENCES sessions (id) ON DELETE CASCADE,
    until INTEGER NOT NULL);
  CREATE INDEX access_tokens_session ON access_tokens (sessionId);
`

export const gizliOzet = (gizli: string) => createHash('sha256').update(gizli).digest('hex')
export const yeniGizli = () => randomBytes(32).toString('base64url')

const gecersiz = () =>
  new SunucuHatasi(401, 'oturum_gecersiz', 'Oturumunuz kapandı. Yeniden giriş yapın.')

function erisimVer(db: Veritabani, sessionId: string, simdi: number): string {
  const jeton = yeniGizli()
  db.yaz('DELETE FROM access_tokens WHERE until < ?', simdi)
  db.ekle('access_tokens', {
    hash: gizliOzet(jeton),
    sessionId,
    until: simdi + ERISIM_SANIYE * 1000,
  })
  return jeton
}

export function oturumAc(
  db: Veritabani,
  userId: string,
  simdi: number,
  deviceLabel?: string,
): JetonCevabi {
  const id = randomUUID()
  const refreshToken = yeniGizli()
  const refreshHash = gizliOzet(refreshToken)
  db.ekle('sessions', { id, userId, deviceLabel, createdAt: simdi, refreshHash })
  return { accessToken: erisimVer(db, id, simdi), accessExpiresInSec: ERISIM_SANIYE, refreshToken }
}

const yenilemeninOturumu = (db: Veritabani, refreshHash: string) =>
  db.tek<{ id: string }>(
    'SELECT id FROM sessions WHERE refreshHash = ? OR previousHash = ?',
    refreshHash,
    refreshHash,
  )

export function oturumYenile(db: Veritabani, refreshToken: string, simdi: number): JetonCevabi {
  const kullanilan = gizliOzet(refreshToken)
  const oturum = yenilemeninOturumu(db, kullanilan)
  if (!oturum) throw gecersiz()
  const yeni = yeniGizli()
  db.yaz(
    'UPDATE sessions SET refreshHash = ?, previousHash = ? WHERE id = ?',
    gizliOzet(yeni),
    kullanilan,
    oturum.id,
  )
  return {
    accessToken: erisimVer(db, oturum.id, simdi),
    accessExpiresInSec: ERISIM_SANIYE,
    refreshToken: yeni,
  }
}

export function oturumBul(db: Veritabani, accessToken: string, simdi: number) {
  const oturum = db.tek<{ oturumId: string; kullaniciId: string }>(
    `SELECT s.id AS oturumId, s.userId AS kullaniciId FROM access_tokens a
     JOIN sessions s ON s.id = a.sessionId WHERE a.hash = ? AND a.until > ?`,
    gizliOzet(accessToken),
    simdi,
  )
  if (!oturum) throw gecersiz()
  return oturum
}

/** Ends the session that a refresh token belongs to, with everything that hangs on it. */
export function oturumKapat(db: Veritabani, refreshToken: string): void {
  const oturum = yenilemeninOturumu(db, gizliOzet(refreshToken))
  if (oturum) db.yaz('DELETE FROM sessions WHERE id = ?', oturum.id)
}

export function oturumlariKapat(db: Veritabani, userId: string): void {
  db.yaz('DELETE FROM sessions WHERE userId = ?', userId)
}
