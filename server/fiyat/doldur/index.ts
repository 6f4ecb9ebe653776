import { readFileSync } from 'node:fs'
import { tlYaz } from '@/domain'
import type { Veritabani } from '../../veritabani'
import { iso, SAAT } from '../../zaman'
import { carpanlarYaz } from '../carpanKaydi'
import { sonKur } from '../kur/kurKaydi'
import { tavsiyeListesiAl } from '../tavsiye/tavsiyeKaydi'
import { CARPANLAR } from './carpanlar'

/** What stores ask for refurbished phones, in lira. */
const YENILENMISLER = [
  ['iPhone 12', 128, 23_999],
  ['iPhone 13', 128, 27_999],
  ['iPhone 14', 128, 35_999],
  ['Galaxy S22', 128, 15_499],
  ['Galaxy S23', 128, 19_999],
  ['P50 Pro', 256, 19_999],
] as const

/** Lets the phones of a filled market be priced. */
export function fiyatDoldur(db: Veritabani, simdi: number): void {
  carpanlarYaz(db, CARPANLAR)
  const liste = readFileSync(new URL('tavsiye.csv', import.meta.url), 'utf8')
  tavsiyeListesiAl(db, liste, simdi)
  for (const [model, storageGb, lira] of YENILENMISLER) {
    db.yaz(
      `INSERT INTO refurb_prices (catalogId, store, priceTry, usdTry, observedAt)
       SELECT c.id, 'Teknosa', ?, ?, ? FROM catalog c JOIN phone_models m ON m.id = modelId
       WHERE model = ? AND storageGb = ?`,
      tlYaz(lira),
      sonKur(db)?.usdTry,
      iso(simdi - SAAT),
      model,
      storageGb,
    )
  }
}
