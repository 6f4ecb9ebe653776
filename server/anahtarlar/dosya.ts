import { randomUUID } from 'node:crypto'
import type { Kimlik } from '@/domain'
import { EN_BUYUK_DOSYA } from '../dosyaTuru'
import { bulunamadi, SunucuHatasi } from '../hata'
import type { Veritabani } from '../veritabani'
import { Dosya, type Yollar } from '../yollar'
import { iso } from '../zaman'

/** Files that phones sealed before sending. Records name them by id; the server can't open them. */

export const DOSYA_SEMASI = `
  CREATE TABLE sealed_files (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), bytes BLOB NOT NULL,
    createdAt TEXT NOT NULL);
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

/** The reply for whoever may read the record that names the file. */
export function muhurluDosya(db: Veritabani, shopId: string, id: string): Dosya {
  const dosya = db.tek<{ bytes: Uint8Array }>(
    'SELECT bytes FROM sealed_files WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!dosya) throw bulunamadi('Bu dosya artık yok.')
  return new Dosya(dosya.bytes, 'application/octet-stream')
}
