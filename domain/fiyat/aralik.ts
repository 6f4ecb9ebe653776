import type { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import { tlYaz, yuvarla } from '../temel/para'

/** An amount rounded to whole steps of lira; a step of "0" only rounds to kuruş. */
export function roundToStep(tutar: Decimal, adim: string): TlTutar {
  if (Number(adim) === 0) return tlYaz(tutar)
  return tlYaz(yuvarla(tutar.div(adim)).times(adim))
}

export type FiyatDilimi = 'low' | 'mid' | 'high'

/** The third of a price range that a price falls into. */
export function priceBand(fiyat: number, enAz: number, enCok: number): FiyatDilimi {
  const genislik = enCok - enAz
  if (genislik <= 0) return 'mid'
  // Times three rather than divided by it, which keeps whole amounts exact.
  const uzaklik = 3 * (fiyat - enAz)
  if (uzaklik < genislik) return 'low'
  return uzaklik < 2 * genislik ? 'mid' : 'high'
}
