import { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import type { Zaman } from '@/domain'

export type Egri = PriceFactors['depreciation'][string]

/** The curve's factor after so many months, on a straight line between its points. */
export function interpolate(egri: Egri, ay: number): Decimal {
  const sonraki = egri.findIndex(({ months }) => months >= ay)
  const son = egri.at(sonraki)
  const onceki = egri[sonraki - 1]
  if (!son) throw new Error('A curve needs at least one point')
  if (!onceki) return new Decimal(son.factor)
  const egim = new Decimal(son.factor).minus(onceki.factor)
  return egim
    .times(ay - onceki.months)
    .div(son.months - onceki.months)
    .plus(onceki.factor)
}

/** Whole months since a month such as "2024-09", days not counted; null when it is none. */
export function monthsSince(ay: string | null | undefined, an: Zaman): number | null {
  const [, yil, ayi] = /^(\d{4})-(0[1-9]|1[0-2])$/.exec(ay ?? '') ?? []
  if (!yil || !ayi) return null
  const gun = new Date(an)
  const fark = (gun.getUTCFullYear() - Number(yil)) * 12 + gun.getUTCMonth() + 1 - Number(ayi)
  return Math.max(fark, 0)
}

/** How much more a phone is worth with another storage size, when each doubling adds `adim`. */
export function storageFactor(gb: number, hedefGb: number, adim: string): Decimal {
  if (gb <= 0 || hedefGb <= 0 || gb === hedefGb) return new Decimal(1)
  return new Decimal(adim).plus(1).pow(new Decimal(hedefGb).div(gb).log(2))
}
