import type { Veritabani } from './veritabani'
import { GUN } from './zaman'

/** Counts what someone could otherwise repeat without end: codes sent, passwords tried. */

export const SINIR_SEMASI = `
  CREATE TABLE attempts (key TEXT NOT NULL, at INTEGER NOT NULL);
  CREATE INDEX attempts_key ON attempts (key, at);
`

export interface Sinir {
  enCok: number
  /** At most a day. */
  sureMs: number
}

/** Counts one more attempt, unless the limit has been reached: then the answer is false. */
export function hakkiVar(
  db: Veritabani,
  anahtar: string,
  { enCok, sureMs }: Sinir,
  simdi: number,
): boolean {
  db.yaz('DELETE FROM attempts WHERE at < ?', simdi - GUN)
  const sayilan = db.tek<{ adet: number }>(
    'SELECT count(*) AS adet FROM attempts WHERE key = ? AND at > ?',
    anahtar,
    simdi - sureMs,
  )
  if (sayilan && sayilan.adet >= enCok) return false
  db.ekle('attempts', { key: anahtar, at: simdi })
  return true
}

export function haklariYenile(db: Veritabani, anahtar: string): void {
  db.yaz('DELETE FROM attempts WHERE key = ?', anahtar)
}
