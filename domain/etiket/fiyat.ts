import { Decimal } from 'decimal.js'
import { fmtTryKisa, type TlTutar } from '../temel/bicim'
import { tlSayi, tlYaz } from '../temel/para'

// What a phone in the window costs, as customers read it.

/** "24.900 ₺", but "24.900,50 ₺". */
export const etiketFiyati = (tutar: TlTutar): string => fmtTryKisa(tlYaz(tutar))

/** The same as a price field shows it: "24.900". */
export const etiketFiyatGirdisi = (tutar: TlTutar): string => etiketFiyati(tutar).replace(' ₺', '')

/** A round price a little below the upper end of the suggestion. */
export function etiketVarsayilanFiyat(oneri: TlTutar | null | undefined): TlTutar | null {
  const enCok = new Decimal(oneri || 0)
  if (!enCok.isFinite() || enCok.lte(0)) return null
  const yuvarlak = enCok.div(100).floor().times(100)
  return tlYaz(yuvarlak.gt(0) ? yuvarlak : enCok.floor())
}

/** A typed price; null where there is none, and undefined when it can't be read. */
export function etiketFiyatOku(yazilan: string): TlTutar | null | undefined {
  const metin = yazilan.replace(/[\s₺]/g, '')
  if (!metin) return null
  const tutar = tlSayi(metin)
  return tutar?.gt(0) ? tlYaz(tutar) : undefined
}
