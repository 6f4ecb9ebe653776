import { randomUUID } from 'node:crypto'
import { SEALED_FORMAT, SODIUM } from '@/crypto'
import { EN_BUYUK_DOSYA } from '../dosyaTuru'
import { alanHatasi, SunucuHatasi } from '../hata'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'

/**
 * Photos of the official papers behind reports. Phones seal them to the back office's public key, so
 * neither the server nor any shop can open them.
 */
export const KANIT_SEMASI = `
  CREATE TABLE report_evidence (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), bytes BLOB NOT NULL,
    createdAt TEXT NOT NULL);
`
/** The format byte and the seal around the photo. */
const MUHUR_BOYU = 1 + SODIUM.BOX_SEALBYTES
export const EN_BUYUK_KANIT = EN_BUYUK_DOSYA + MUHUR_BOYU
const SAKLAMA_MS = 30 * GUN

export function kanitYaz(db: Veritabani, shopId: string, bytes: Uint8Array, simdi: number): string {
  if (bytes.length <= MUHUR_BOYU || bytes[0] !== SEALED_FORMAT) {
    throw new SunucuHatasi(400, 'muhursuz', 'Bu fotoğraf şifrelenmemiş, o yüzden saklanmadı.')
  }
  const id = randomUUID()
  db.ekle('report_evidence', { id, shopId, bytes, createdAt: iso(simdi) })
  return id
}

export function kanitOlmali(db: Veritabani, shopId: string, id: string): void {
  if (!db.tek('SELECT 1 FROM report_evidence WHERE id = ? AND shopId = ?', id, shopId)) {
    throw alanHatasi('evidenceFileId', 'Tutanağın fotoğrafı bulunamadı. Yeniden ekleyin.')
  }
}

/** Deletes photos some time after their report was decided on, and those that no report names. */
export function eskiKanitlariSil(db: Veritabani, simdi: number): void {
  db.yaz(
    `DELETE FROM report_evidence AS e WHERE createdAt < ? AND NOT EXISTS (
       SELECT 1 FROM device_reports r WHERE evidenceFileId = e.id
       AND coalesce(max(e.createdAt, coalesce(publishedAt, closedAt)), 'undecided') > ?)`,
    iso(simdi - GUN),
    iso(simdi - SAKLAMA_MS),
  )
}
