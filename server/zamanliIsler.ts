import { AILELER } from './aileler'
import type { Veritabani } from './veritabani'
import type { Is } from './yollar'
import { SAAT } from './zaman'

/** The work that the server does by itself: `npm start` by the clock, a test by hand. */

export const IS_SEMASI = `
  CREATE TABLE job_runs (name TEXT PRIMARY KEY, at INTEGER NOT NULL);
`

const ISLER = AILELER.flatMap(({ isler = [] }) => isler)

const ISTANBUL_FARKI = 3 * SAAT

const sonVakti = ({ her, sonra }: Is, simdi: number) =>
  simdi - ((simdi + ISTANBUL_FARKI - sonra) % her)

/** Runs a job now, whatever its time. */
export function isiYap(db: Veritabani, ad: string, simdi: number): void {
  const is = ISLER.find((aday) => aday.ad === ad)
  if (!is) throw new Error(`No such job: ${ad}`)
  // Noted first, and for good: a job that fails waits for its next time.
  db.yaz('INSERT OR REPLACE INTO job_runs (name, at) VALUES (?, ?)', ad, simdi)
  db.islem(() => is.yap(db, simdi))
}

/** Runs every job whose time has come since it last ran. */
export function vaktiGeleniYap(
  db: Veritabani,
  simdi: number,
  arizaOldu: (hata: unknown) => void,
): void {
  for (const is of ISLER) {
    const son = db.tek<{ at: number }>('SELECT at FROM job_runs WHERE name = ?', is.ad)
    if (son && son.at >= sonVakti(is, simdi)) continue
    try {
      isiYap(db, is.ad, simdi)
    } catch (hata) {
      arizaOldu(hata)
    }
  }
}
