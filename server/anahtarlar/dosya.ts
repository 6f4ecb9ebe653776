import { randomUUID } from 'node:crypto'
import type { Kimlik } from '@/domain'
import { EN_BUYUK_DOSYA } from '../dosyaTuru'
import { bulunamadi, cakisma, SunucuHatasi } from '../hata'
import type { Veritabani } from '../veritabani'
import { Dosya, type Yollar } from '../yollar'
import { GUN, iso } from '../zaman'

/**
 * Files that phones sealed before sending; the server can't open them. Each belongs to the one record
 * that names it.
 */
export const DOSYA_SEMASI = `
  CREATE TABLE sealed_files (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), recordId TEXT,
    createdAt TEXT NOT NULL, bytes BLOB NOT NULL);
  CREATE INDEX sealed_files_record ON sealed_files (recordId);
  CREATE INDEX sealed_files_unnamed ON sealed_files (createdAt) WHERE recordId IS NULL;
`
/** A sealed key of 75 bytes, then the format byte, version, nonce and tag of an empty file. */
const EN_KISA = 75 + 43
const MUHUR_BICIMI = 1

export function dosyaYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/files',
    { enCokBayt: EN_BUYUK_DOSYA },
    ({ db, isletmeId, bayt, simdi }): Kimlik => ({
      id: muhurluDosyaYaz(db, isletmeId, bayt, simdi),
    }),
  )
}

export function muhurluDosyaYaz(
  db: Veritabani,
  shopId: string,
  bytes: Uint8Array,
  simdi: number,
): string {
  if (bytes.length < EN_KISA || bytes[0] !== MUHUR_BICIMI) {
    throw new SunucuHatasi(400, 'muhursuz', 'Bu dosya şifrelenmemiş, o yüzden saklanmadı.')
  }
  const id = randomUUID()
  db.ekle('sealed_files', { id, shopId, bytes, createdAt: iso(simdi) })
  return id
}

/** Gives uploaded files to the record that names them. A file of another record isn't there for it. */
export function dosyalariBagla(
  db: Veritabani,
  { shopId, recordId }: { shopId: string; recordId: string },
  dosyalar: readonly string[],
): void {
  for (const id of dosyalar) {
    const bagli = db.yaz(
      'UPDATE sealed_files SET recordId = ? WHERE id = ? AND shopId = ? AND recordId IS NULL',
      recordId,
      id,
      shopId,
    )
    if (!bagli) {
      throw cakisma('dosya_yok', 'Yüklenen dosyalardan biri sunucuda bulunamadı. Yeniden deneyin.')
    }
  }
}

/** The reply for whoever may read the record. */
export function muhurluDosya(
  db: Veritabani,
  { id, recordId }: { id: string; recordId: string },
): Dosya {
  const dosya = db.tek<{ bytes: Uint8Array }>(
    'SELECT bytes FROM sealed_files WHERE id = ? AND recordId = ?',
    id,
    recordId,
  )
  if (!dosya) throw bulunamadi('Bu dosya artık yok.')
  return new Dosya(dosya.bytes, 'application/octet-stream')
}

export function dosyaSil(db: Veritabani, id: string): void {
  db.yaz('DELETE FROM sealed_files WHERE id = ?', id)
}

export function kaydinDosyalariniSil(db: Veritabani, recordId: string): void {
  db.yaz('DELETE FROM sealed_files WHERE recordId = ?', recordId)
}

/** A phone uploads its files anew at each attempt to send a record. */
export function sahipsizDosyalariSil(db: Veritabani, simdi: number): void {
  db.yaz('DELETE FROM sealed_files WHERE recordId IS NULL AND createdAt < ?', iso(simdi - GUN))
}
