import type { Veritabani } from '../veritabani'
import { DAKIKA } from '../zaman'

/** What the market is worked out from. Every change to one of these tables makes a new version of it. */
const TABLOLAR = [
  'phone_brands',
  'phone_models',
  'catalog',
  'new_prices',
  'phone_trades',
  'exchange_rates',
]

export const SURUM_SEMASI = [
  'CREATE TABLE market_version (version INTEGER NOT NULL); INSERT INTO market_version VALUES (0);',
  ...TABLOLAR.flatMap((tablo) =>
    ['INSERT', 'UPDATE', 'DELETE'].map(
      (is) => `CREATE TRIGGER ${tablo}_${is} AFTER ${is} ON ${tablo}
        BEGIN UPDATE market_version SET version = version + 1; END;`,
    ),
  ),
].join('\n')

/** Prices also grow old without anybody writing. */
const EN_UZUN = 5 * DAKIKA

/** Keeps what was worked out from the market until the market changes. */
export function saklanan<T>(
  hesapla: (db: Veritabani, simdi: number) => T,
): (db: Veritabani, simdi: number) => T {
  const sonuclar = new WeakMap<Veritabani, { surum: string; deger: T }>()
  return (db, simdi) => {
    const piyasa = db.tek<{ version: number }>('SELECT version FROM market_version')
    const surum = `${piyasa?.version}.${Math.floor(simdi / EN_UZUN)}`
    const eski = sonuclar.get(db)
    if (eski?.surum === surum) return eski.deger
    const deger = hesapla(db, simdi)
    sonuclar.set(db, { surum, deger })
    return deger
  }
}
