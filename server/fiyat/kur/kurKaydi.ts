import type { Kur } from '@/domain'
import type { Veritabani } from '../../veritabani'

/** The readings of the USD/TRY rate that were taken. */
export const KUR_SEMASI = `
  CREATE TABLE exchange_rates (
    id INTEGER PRIMARY KEY, at TEXT NOT NULL, usdTry TEXT NOT NULL, source TEXT NOT NULL,
    isFallback INTEGER NOT NULL DEFAULT 0);
  CREATE INDEX exchange_rates_at ON exchange_rates (at);
`

export function kurYaz(db: Veritabani, { receivedAt, ...kur }: Kur): void {
  db.ekle('exchange_rates', { at: receivedAt, ...kur })
}

/** The newest rate, however old it is. */
export function sonKur(db: Veritabani): Kur | null {
  const satir = db.tek<Omit<Kur, 'isFallback'> & { isFallback: number }>(
    `SELECT usdTry, source, isFallback, at AS receivedAt FROM exchange_rates
     ORDER BY at DESC, id DESC LIMIT 1`,
  )
  return satir ? { ...satir, isFallback: Boolean(satir.isFallback) } : null
}
