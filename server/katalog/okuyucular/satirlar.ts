import { Decimal } from 'decimal.js'
import type { z } from 'zod'
import type { MarketListingRow, ModelColorsRow, ModelSpecsRow, NewPriceRow } from '@/contract'
import type { TlTutar } from '@/domain'

// What the readers deliver to the catalog.

export type YeniFiyat = z.infer<typeof NewPriceRow> & { priceTry: TlTutar; color: string | null }
export type PazaryeriIlani = z.infer<typeof MarketListingRow>
export type ModelOzellikleri = z.infer<typeof ModelSpecsRow>
export type ModelRenkleri = z.infer<typeof ModelColorsRow>

const EN_UZUN_BASLIK = 300

export const baslikKirp = (baslik: string) => baslik.slice(0, EN_UZUN_BASLIK)

/** The cheapest row of each key, at equal prices the first one, in the order of the keys. */
export function enUcuzlar<Satir extends Pick<YeniFiyat, 'priceTry'>>(
  satirlar: readonly Satir[],
  anahtari: (satir: Satir) => unknown[],
): Satir[] {
  const ucuzlar = new Map<string, Satir>()
  for (const satir of satirlar) {
    const anahtar = JSON.stringify(anahtari(satir))
    const ucuz = ucuzlar.get(anahtar)
    if (!ucuz || new Decimal(satir.priceTry).lt(ucuz.priceTry)) ucuzlar.set(anahtar, satir)
  }
  return [...ucuzlar.values()]
}
