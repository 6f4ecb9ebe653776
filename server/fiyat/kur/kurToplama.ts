import { PIYASA_KURU } from '../../katalog/doldur/degerler'
import type { Veritabani } from '../../veritabani'
import { iso } from '../../zaman'
import { KUR_RET_METNI, type KurKaydi, kurInceltme, kurKarari } from './kur'
import { kurYaz, sonKur } from './kurKaydi'

/** Nothing is asked outside: this stands for what a source of exchange rates would answer. */
const KAYNAK = {
  ad: 'piyasa',
  yol: 'rates.code=USD.selling',
  yanit: { rates: [{ code: 'USD', selling: PIYASA_KURU }] },
}

/** Takes the rate of the moment, and lets the old ones thin out. */
export function kurTopla(db: Veritabani, simdi: number): void {
  const { ad: source, yol, yanit } = KAYNAK
  const karar = kurKarari(yanit, yol, sonKur(db)?.usdTry ?? null)
  if (!karar.ok) throw new Error(`${KUR_RET_METNI[karar.reason]}: ${karar.detail}`)
  kurYaz(db, { usdTry: karar.usdTry, source, isFallback: false, receivedAt: iso(simdi) })
  const kayitlar = db.hepsi<KurKaydi>('SELECT id, at FROM exchange_rates')
  for (const id of kurInceltme(kayitlar, simdi)) {
    db.yaz('DELETE FROM exchange_rates WHERE id = ?', id)
  }
}
