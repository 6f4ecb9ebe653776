import type { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import { tlYaz, yuvarla } from '../temel/para'

/** An amount rounded to whole steps of lira; a step of "0" only rounds to kuruş. */
export function roundToStep(tutar: Decimal, adim: string): TlTutar {
  if (Number(adim) === 0) return tlYaz(tutar)
  return tlYaz(yuvarla(tutar.div(adim)).times(adim))
}
