import { Decimal } from 'decimal.js'
import { fmtAdet, fmtTryKisa } from '@/domain'

export interface YurtDisiFiyati {
  currency: string
  amount: string
}

const SIMGELER = new Map([
  ['USD', '$'],
  ['EUR', '€'],
  ['GBP', '£'],
  ['INR', '₹'],
  ['JPY', '¥'],
  ['CNY', '¥'],
])

const okunur = ({ currency, amount }: YurtDisiFiyati) =>
  /^[A-Z]{3}$/.test(currency) && /^\d{1,9}(?:\.\d{1,2})?$/.test(amount)

/** "€ 1.099,50": the symbol first, and amounts as in lira. */
function fiyatMetni({ currency, amount }: YurtDisiFiyati): string {
  return `${SIMGELER.get(currency) ?? currency} ${fmtTryKisa(amount).replace(/ ₺$/, '')}`
}

/** A phone's prices abroad, and the dollar price in lira, rounded to hundreds. */
export function yurtDisiFiyat(
  fiyatlar: readonly YurtDisiFiyati[],
  usdTry: string | null,
): { metin: string; yaklasikTry: string | null } | null {
  const okunanlar = fiyatlar.filter(okunur)
  if (okunanlar.length === 0) return null
  const dolar = okunanlar.find(({ currency }) => currency === 'USD')
  return {
    metin: okunanlar.map(fiyatMetni).join(' · '),
    yaklasikTry: dolar && usdTry ? yaklasik(dolar.amount, usdTry) : null,
  }
}

function yaklasik(dolar: string, usdTry: string): string | null {
  if (!/^\d+(?:\.\d+)?$/.test(usdTry) || Number(usdTry) === 0) return null
  return fmtAdet(new Decimal(dolar).times(usdTry).toNearest(100, Decimal.ROUND_HALF_UP).toNumber())
}
