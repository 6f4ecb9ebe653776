import { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import { tlYaz } from '../temel/para'

// What the shop earns on the phones it buys and sells.

/** A sold phone beside what the shop had paid for it. */
export interface ProfitSale {
  saleDocId: string
  salePriceTry: TlTutar
  /** Null when nothing says what the phone cost. */
  purchasePriceTry: TlTutar | null
  /** The USD/TRY rates that both prices were written with. */
  saleUsdTry: string | null
  purchaseUsdTry: string | null
  acquiredAt: string | null
  soldAt: string
}

export type ProfitLine =
  | { saleDocId: string; known: false; reason: 'no_purchase_document' }
  | {
      saleDocId: string
      known: true
      profitTry: TlTutar
      profitUsd: string | null
      marginPct: string | null
      daysHeld: number | null
    }

export interface ProfitSummary {
  sales: number
  revenueTry: TlTutar
  /** Of the phones whose cost is known, like the revenue and the margin after it. */
  profitTry: TlTutar
  knownRevenueTry: TlTutar
  marginPct: string | null
  unknown: number
  avgDaysHeld: number | null
  lines: ProfitLine[]
}

const GUN_MS = 86_400_000

/** Whole days from one moment to a later one. */
export function daysBetween(from: string, to: string): number {
  return Math.max(0, Math.floor((Date.parse(to) - Date.parse(from)) / GUN_MS))
}

export function profitLine(sale: ProfitSale): ProfitLine {
  const { saleDocId, salePriceTry, purchasePriceTry, acquiredAt, soldAt } = sale
  if (purchasePriceTry === null) {
    return { saleDocId, known: false, reason: 'no_purchase_document' }
  }
  const profitTry = tlYaz(new Decimal(salePriceTry).minus(purchasePriceTry))
  const satisUsd = dolar(salePriceTry, sale.saleUsdTry)
  const alisUsd = dolar(purchasePriceTry, sale.purchaseUsdTry)
  return {
    saleDocId,
    known: true,
    profitTry,
    profitUsd: satisUsd && alisUsd && tlYaz(satisUsd.minus(alisUsd)),
    marginPct: yuzde(profitTry, salePriceTry),
    daysHeld: acquiredAt === null ? null : daysBetween(acquiredAt, soldAt),
  }
}

function dolar(tutar: TlTutar, kur: string | null): Decimal | null {
  return kur && Number(kur) > 0 ? new Decimal(tutar).div(kur) : null
}

/** "13.5"; null of nothing. */
export function yuzde(pay: TlTutar, butun: TlTutar): string | null {
  const bolen = new Decimal(butun)
  if (bolen.isZero()) return null
  return new Decimal(pay).div(bolen).times(100).toDecimalPlaces(1, Decimal.ROUND_HALF_UP).toFixed(1)
}

export function summarizeProfit(sales: readonly ProfitSale[]): ProfitSummary {
  const lines = sales.map(profitLine)
  let [ciro, kar, bilinenCiro] = [new Decimal(0), new Decimal(0), new Decimal(0)]
  const gunler: number[] = []
  sales.forEach(({ salePriceTry }, sira) => {
    ciro = ciro.plus(salePriceTry)
    const line = lines[sira]
    if (!line?.known) return
    bilinenCiro = bilinenCiro.plus(salePriceTry)
    kar = kar.plus(line.profitTry)
    if (line.daysHeld !== null) gunler.push(line.daysHeld)
  })
  return {
    sales: sales.length,
    revenueTry: tlYaz(ciro),
    profitTry: tlYaz(kar),
    knownRevenueTry: tlYaz(bilinenCiro),
    marginPct: yuzde(tlYaz(kar), tlYaz(bilinenCiro)),
    unknown: lines.filter(({ known }) => !known).length,
    avgDaysHeld: ortalama(gunler),
    lines,
  }
}

function ortalama(gunler: readonly number[]): number | null {
  if (gunler.length === 0) return null
  return Math.round(gunler.reduce((toplam, gun) => toplam + gun, 0) / gunler.length)
}

// --- Phones on hand

/** A phone that has been on hand for longer grows old on the shelf. */
export const AGING_DAYS = 60

export interface StockSummary {
  devices: number
  /** What the phones on hand have cost, as far as it is known. */
  capitalTry: TlTutar
  unknownPrice: number
  avgDaysInStock: number | null
  aging: number
}

export function summarizeStock(
  devices: readonly { purchasePriceTry: TlTutar | null; acquiredAt: string }[],
  now: string,
): StockSummary {
  const gunler = devices.map(({ acquiredAt }) => daysBetween(acquiredAt, now))
  const bilinenler = devices.flatMap(({ purchasePriceTry }) => purchasePriceTry ?? [])
  return {
    devices: devices.length,
    capitalTry: tlYaz(bilinenler.reduce((toplam, tutar) => toplam.plus(tutar), new Decimal(0))),
    unknownPrice: devices.length - bilinenler.length,
    avgDaysInStock: ortalama(gunler),
    aging: gunler.filter((gun) => gun > AGING_DAYS).length,
  }
}

/** What selling at the suggested prices would bring. */
export function expectedProfit(
  purchaseTry: TlTutar | null,
  suggestedMinTry: TlTutar | null,
  suggestedMaxTry: TlTutar | null,
): { minTry: TlTutar; maxTry: TlTutar } | null {
  if (purchaseTry === null || suggestedMinTry === null || suggestedMaxTry === null) return null
  const kar = (satis: TlTutar) => tlYaz(new Decimal(satis).minus(purchaseTry))
  return { minTry: kar(suggestedMinTry), maxTry: kar(suggestedMaxTry) }
}
