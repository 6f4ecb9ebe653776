import { Decimal } from 'decimal.js'
import type { TlTutar } from './bicim'

// Amounts in lira: read from what people type, added up, and written for the server.

export const ODEME_YOLLARI = ['nakit', 'kart', 'havale'] as const
export type OdemeYolu = (typeof ODEME_YOLLARI)[number]

export const ODEME_ADI: Readonly<Record<OdemeYolu, string>> = {
  nakit: 'Nakit',
  kart: 'Kart',
  havale: 'Havale / EFT',
}

// Thousands are grouped by dots or by blanks, and then every group is complete: "1.2,50" could be
// a slip for 1,25 as well as for 12,50. No group begins with zero, so "0.500" isn't five hundred.
const VIRGULLU = /^(?:\d+|[1-9]\d{0,2}(?:\.\d{3})+|[1-9]\d{0,2}(?:\s+\d{3})+)(?:,\d{1,2})?$/
const NOKTALI = /^(?:\d+|[1-9]\d{0,2}(?:\s+\d{3})+)\.\d{1,2}$/

/** A typed amount, zero included; null for anything that could also mean another amount. */
export function tlSayi(yazilan: string): Decimal | null {
  const metin = yazilan.trim()
  if (VIRGULLU.test(metin)) return new Decimal(metin.replace(/[\s.]/g, '').replace(',', '.'))
  return NOKTALI.test(metin) ? new Decimal(metin.replace(/\s/g, '')) : null
}

export function tlYaz(tutar: Decimal.Value): TlTutar {
  // Rounding first keeps a tiny negative rest from being written as "-0.00".
  return new Decimal(tutar).toDecimalPlaces(2, Decimal.ROUND_HALF_UP).toFixed(2)
}

export function tlTopla(tutarlar: readonly (TlTutar | null | undefined)[]): TlTutar {
  return tlYaz(
    tutarlar.reduce((toplam, tutar) => (tutar ? toplam.plus(tutar) : toplam), new Decimal(0)),
  )
}

const EN_COK_TUTAR = 10_000_000

export const TUTAR_HATASI = 'Tutarı yazın (0,01 – 10.000.000 ₺).'

/** A typed amount of money that changes hands; null asks for `TUTAR_HATASI`. */
export function tutarOku(yazilan: string): TlTutar | null {
  const tutar = tlSayi(yazilan)
  return tutar?.gt(0) && tutar.lte(EN_COK_TUTAR) ? tlYaz(tutar) : null
}
