import { Decimal } from 'decimal.js'
import type { TlTutar } from './bicim'
import { type Gelen, tablodan } from './gelen'

// Amounts in lira: read from what people type, added up, and written for the server.

export const ODEME_YOLLARI = ['nakit', 'kart', 'havale'] as const
export type OdemeYolu = (typeof ODEME_YOLLARI)[number]

export const ODEME_ADI: Readonly<Record<OdemeYolu, string>> = {
  nakit: 'Nakit',
  kart: 'Kart',
  havale: 'Havale / EFT',
}

/** How somebody paid, whatever a newer server calls it. */
export const odemeAdi = (yol: Gelen<OdemeYolu>) => tablodan(ODEME_ADI, yol, 'Diğer')

const BINLIK_NOKTALI = /^\d{1,3}(?:\.\d{3})+$/
/** No book takes a longer number. */
const SAYI = /^\d{1,10}(?:\.\d{1,2})?$/

/** As the app writes it itself, and people copy it: "1.250,00 ₺". */
const PARA_ISARETI = /^(?:₺|TL)+|(?:₺|TL)+$/gi

/** A typed amount, zero included; null when it isn't one. A lone dot before one or two digits is a comma. */
export function tlSayi(yazilan: string): Decimal | null {
  const metin = yazilan.replace(/\s/g, '').replace(PARA_ISARETI, '')
  const noktaBinlik = metin.includes(',') || BINLIK_NOKTALI.test(metin)
  const sayi = noktaBinlik ? metin.replaceAll('.', '').replace(',', '.') : metin
  return SAYI.test(sayi) ? new Decimal(sayi) : null
}

/** Rounds halves up, also those that a division has left a hair below. */
export function yuvarla(sayi: Decimal.Value, basamak = 0): Decimal {
  const temiz = new Decimal(sayi).toDecimalPlaces(basamak + 8, Decimal.ROUND_HALF_UP)
  return temiz.toDecimalPlaces(basamak, Decimal.ROUND_HALF_UP)
}

export function tlYaz(tutar: Decimal.Value): TlTutar {
  // Rounding first keeps a tiny negative rest from being written as "-0.00".
  return yuvarla(tutar, 2).toFixed(2)
}

export function tlTopla(tutarlar: readonly (TlTutar | null | undefined)[]): TlTutar {
  return tlYaz(
    tutarlar.reduce((toplam, tutar) => (tutar ? toplam.plus(tutar) : toplam), new Decimal(0)),
  )
}

export const EN_COK_TUTAR = 10_000_000

export const TUTAR_HATASI = 'Tutarı yazın (0,01 – 10.000.000 ₺).'

/** A typed amount of money that changes hands; null asks for `TUTAR_HATASI`. */
export function tutarOku(yazilan: string): TlTutar | null {
  const tutar = tlSayi(yazilan)
  return tutar?.gt(0) && tutar.lte(EN_COK_TUTAR) ? tlYaz(tutar) : null
}

const VIRGULLU = /^(?:\d+|\d{1,3}(?:\.\d{3})+),\d{1,2}$/

/** A price as people type it: "₺ 15.000,50". Null when it can't be read with certainty. */
export function parsePriceTry(yazilan: string): TlTutar | null {
  const tutar = yazilan.replace(/\s/g, '').replace(PARA_ISARETI, '')
  return tutar.includes(',') && !VIRGULLU.test(tutar) ? null : tutarOku(tutar)
}
