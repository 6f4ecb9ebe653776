import { Decimal } from 'decimal.js'
import type { TlTutar } from '@/domain'

export interface Teklif {
  /** Shared by all storages of a model. */
  modelAnahtari: string
  fiyatTry: TlTutar
  cikis: string | null
}

/** The cheapest offer of each model that the budget allows; of equal ones the first. */
export function butcedekiler<T extends Teklif>(teklifler: readonly T[], butceTry: TlTutar): T[] {
  const modeller = new Map<string, T>()
  for (const teklif of teklifler) {
    const fiyat = new Decimal(teklif.fiyatTry)
    const onceki = modeller.get(teklif.modelAnahtari)
    if (fiyat.lte(0) || fiyat.gt(butceTry) || (onceki && fiyat.gte(onceki.fiyatTry))) continue
    modeller.set(teklif.modelAnahtari, teklif)
  }
  return [...modeller.values()]
}

export function ucuzOnce(a: Teklif, b: Teklif): number {
  return new Decimal(a.fiyatTry).cmp(b.fiyatTry)
}

/** Models without a release date come last. */
export function yeniOnce(a: Teklif, b: Teklif): number {
  return (b.cikis ?? '').localeCompare(a.cikis ?? '')
}
