import { Decimal } from 'decimal.js'
import { fisKari, type TlTutar } from '@/domain'
import { kurus } from '../kasa'
import type { FisGovdesi, FisKalemi } from './govde'

export const kalemToplami = ({ unitTry, qty, discountTry }: FisKalemi): Decimal =>
  new Decimal(unitTry).times(qty).minus(discountTry)

export const araToplam = (kalemler: readonly FisKalemi[]): Decimal =>
  kalemler.reduce((toplam, kalem) => toplam.plus(kalemToplami(kalem)), new Decimal(0))

/**
 * What a receipt cost and earned, in kuruş, with the lines whose cost is known. They bear their share of a
 * discount on the whole receipt. `maliyetler` go with the lines.
 */
export function fisHesabi(
  { lines, discountTry }: Pick<FisGovdesi, 'lines' | 'discountTry'>,
  maliyetler: readonly (TlTutar | null)[],
) {
  const bilinenler = lines.flatMap((kalem, sira) => {
    const unitCostTry = maliyetler[sira]
    return unitCostTry ? [{ ...kalem, unitCostTry }] : []
  })
  const toplam = araToplam(bilinenler)
  const indirimPayi = toplam.times(discountTry).div(araToplam(lines))
  const { maliyet, kar } = fisKari(toplam.minus(indirimPayi).toFixed(2), bilinenler)
  return {
    cost: kurus(maliyet),
    profit: kurus(kar),
    costKnown: bilinenler.length === lines.length,
  }
}
