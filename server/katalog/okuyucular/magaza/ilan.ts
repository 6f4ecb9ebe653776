import { type TlTutar, tlYaz } from '@/domain'
import { KaynakBicimHatasi } from '../hata'

/** A phone as a store or one of its sellers offers it. */
export interface MagazaIlani {
  /** The seller's name for a listing inside a marketplace. */
  magaza: string
  baslik: string
  fiyatTry: TlTutar
  baglanti: string
  /** The marketplace of a seller's listing. */
  pazaryeri?: string
  /** The marketplace doesn't say who sells it. */
  saticiBilinmez?: boolean
}

/** "12999.9"; null for what is no price, and for zero. */
export function fiyatOku(yazilan: string): TlTutar | null {
  return /^\d+(?:\.\d+)?$/.test(yazilan) && Number(yazilan) > 0 ? tlYaz(yazilan) : null
}

/** "12.999,90" */
export function trFiyat(yazilan: string): TlTutar {
  const fiyat = fiyatOku(yazilan.replaceAll('.', '').replace(',', '.'))
  if (fiyat === null) throw new KaynakBicimHatasi('fiyat', `okunamadı: ${yazilan}`)
  return fiyat
}
