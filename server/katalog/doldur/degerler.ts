import { monthsSince } from '../../fiyat/model/egri'
import type { PazarModeli } from './model'

// What phones are worth on this market. It stands still at one month, whatever the clock says: a
// phone's prices are the same today and in a year.

const PIYASA_ANI = Date.parse('2026-06-15')

/** Liras for a dollar. */
export const PIYASA_KURU = 45.1285

/** What taxes and trade add to a launch price. */
const UST_FIYAT = { apple: 2.15, amiral: 1.45, orta: 1.2, giris: 1.1 }
const HAFIZA_ADIMI = 0.12

/** In months; null before a phone's release. */
export const yasi = ({ cikis }: PazarModeli): number | null =>
  monthsSince(cikis?.slice(0, 7), PIYASA_ANI)

export function cikisDegeri({ brand, sinif, usd, hafizalar }: PazarModeli, gb: number): number {
  const katlar = Math.log2(gb / (hafizalar[0] ?? gb))
  const ust = UST_FIYAT[brand === 'Apple' ? 'apple' : sinif]
  return usd * PIYASA_KURU * ust * (1 + HAFIZA_ADIMI) ** katlar
}

const SINIFLAR = { amiral: 'flagship', orta: 'mid', giris: 'entry' } as const

/** The curve by which its value falls. */
export function ailesi({ brand, model, sinif }: PazarModeli): string {
  if (brand === 'Apple') {
    if (/ Pro/.test(model)) return 'iphone_pro'
    return / SE|\de$/.test(model) ? 'iphone_se' : 'iphone'
  }
  const marka = ['Samsung', 'Xiaomi'].includes(brand) ? brand.toLowerCase() : 'android'
  return `${marka}_${SINIFLAR[sinif]}`
}
