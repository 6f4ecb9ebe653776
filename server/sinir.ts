import { SunucuHatasi } from './hata'
import type { Veritabani } from './veritabani'
import type { Istek } from './yollar'
import { GUN } from './zaman'

/** Counts what someone could otherwise repeat without end: codes sent, passwords tried. */

export const SINIR_SEMASI = `
  CREATE TABLE attempts (key TEXT NOT NULL, at INTEGER NOT NULL);
  CREATE INDEX attempts_key ON attempts (key, at);
`

interface Sinir {
  enCok: number
  /** At most a day. */
  sureMs: number
}

/** Counts one more attempt, unless the limit has been reached: then the answer is false. */
export function hakkiVar(db: Veritabani, anahtar: string, sinir: Sinir, simdi: number): boolean {
  if (!hakkiKaldi(db, anahtar, sinir, simdi)) return false
  denemeSay(db, anahtar, simdi)
  return true
}

function hakkiKaldi(
  db: Veritabani,
  anahtar: string,
  { enCok, sureMs }: Sinir,
  simdi: number,
): boolean {
  const sayilan = db.tek<{ adet: number }>(
    'SELECT count(*) AS adet FROM attempts WHERE key = ? AND at > ?',
    anahtar,
    simdi - sureMs,
  )
  return !sayilan || sayilan.adet < enCok
}

function denemeSay(db: Veritabani, anahtar: string, simdi: number): void {
  db.yaz('DELETE FROM attempts WHERE at < ?', simdi - GUN)
  db.ekle('attempts', { key: anahtar, at: simdi })
}

export function haklariYenile(db: Veritabani, anahtar: string): void {
  db.yaz('DELETE FROM attempts WHERE key = ?', anahtar)
}

type Arayan = Pick<Istek<unknown, unknown>, 'db' | 'simdi' | 'arayan'>

/**
 * Runs a look-up unless its caller has failed too often, and counts it when it finds nothing. Many phones
 * share one address, so what is found costs nobody anything. A call that then throws has to do so
 * `yazilanlarla`, or nothing was counted.
 */
export function arayanaBul<Bulunan>(
  { db, simdi, arayan }: Arayan,
  ne: string,
  sinir: Sinir,
  bul: () => Bulunan | undefined,
): Bulunan | undefined {
  const anahtar = `${ne}:${arayan}`
  if (!hakkiKaldi(db, anahtar, sinir, simdi)) throw cokDeneme()
  const bulunan = bul()
  if (bulunan === undefined) denemeSay(db, anahtar, simdi)
  return bulunan
}

/** Refuses a caller who asks too often, whatever the answers. */
export function arayaniSinirla({ db, simdi, arayan }: Arayan, ne: string, sinir: Sinir): void {
  if (!hakkiVar(db, `${ne}:${arayan}`, sinir, simdi)) throw cokDeneme()
}

const cokDeneme = () =>
  new SunucuHatasi(429, 'cok_deneme', 'Çok fazla deneme yapıldı. Biraz sonra yeniden deneyin.')
