import { Decimal } from 'decimal.js'
import { fmtTry, type TlTutar } from '../temel/bicim'
import { tlTopla, tlYaz } from '../temel/para'

// Prices on documents, and who pays the rest when two phones change hands.

const YAZILI_TUTAR = /^\d{1,10}(?:\.\d{1,2})?$/

/** Null while a price is missing. */
export function batchTotal(tutarlar: readonly (TlTutar | null)[]): TlTutar | null {
  const tamam = tutarlar.length > 0 && tutarlar.every((tutar) => tutar && YAZILI_TUTAR.test(tutar))
  return tamam ? tlTopla(tutarlar) : null
}

export interface TakasFarki {
  yon: 'esit' | 'musteri_oder' | 'dukkan_oder'
  /** What is to be paid. */
  tutarTry: TlTutar
  /** The sale's amount less the purchase's. */
  farkTry: TlTutar
}

export function takasFarki(alisTry: TlTutar, satisTry: TlTutar): TakasFarki {
  return takasFarkindan(new Decimal(satisTry).minus(alisTry))
}

export function takasFarkindan(fark: Decimal.Value): TakasFarki {
  const farkTry = tlYaz(fark)
  const yuvarlanan = new Decimal(farkTry)
  const yon = yuvarlanan.isZero() ? 'esit' : yuvarlanan.gt(0) ? 'musteri_oder' : 'dukkan_oder'
  return { yon, tutarTry: tlYaz(yuvarlanan.abs()), farkTry }
}

export function takasFarkMetni({ yon, tutarTry }: Pick<TakasFarki, 'yon' | 'tutarTry'>): string {
  if (yon === 'esit') return 'Fark yok'
  return `${yon === 'musteri_oder' ? 'Müşteri' : 'Dükkân'} öder ${fmtTry(tutarTry)}`
}
