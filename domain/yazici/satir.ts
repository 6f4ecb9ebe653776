import type { IsletmeGorunumu } from '../isletme/cevaplar'
import { fmtTrPhone } from '../temel/iletisim'

// What receipts and labels are made of, whatever the printer and the width of its paper.

export type FisSatiri =
  | {
      t: 'metin'
      metin: string
      hiza?: 'sol' | 'orta' | 'sag'
      kalin?: boolean
      /** Twice as wide and as high. */
      buyuk?: boolean
    }
  /** A name at the left edge, its value at the right one. */
  | { t: 'iki'; sol: string; sag: string; kalin?: boolean }
  | { t: 'cizgi' }
  /** A QR code with its text below. */
  | { t: 'qr'; veri: string }
  | { t: 'kes' }
  | { t: 'bos'; n?: number }

// --- How documents write them

type Bicim = Omit<Extract<FisSatiri, { t: 'metin' }>, 't' | 'metin'>

export const ORTA: Bicim = { hiza: 'orta' }
export const ORTA_KALIN: Bicim = { hiza: 'orta', kalin: true }
export const BASLIK: Bicim = { ...ORTA_KALIN, buyuk: true }

export const metin = (yazi: string, bicim?: Bicim): FisSatiri => ({
  t: 'metin',
  metin: yazi,
  ...bicim,
})

export const iki = (sol: string, sag: string, kalin?: boolean): FisSatiri => ({
  t: 'iki',
  sol,
  sag,
  ...(kalin && { kalin }),
})

export const CIZGI: FisSatiri = { t: 'cizgi' }

/** A line only for what is there. */
export const varsa = <T>(
  deger: T | null | undefined | '',
  satir: (deger: T) => FisSatiri,
): FisSatiri[] => (deger ? [satir(deger)] : [])

/** The shop at the top of its receipts. */
export function dukkanSatirlari({
  name,
  address,
  district,
  city,
  phone,
}: Pick<IsletmeGorunumu, 'name' | 'address' | 'district' | 'city' | 'phone'>): FisSatiri[] {
  return [
    metin(name, ORTA_KALIN),
    ...varsa([address, district, city].filter(Boolean).join(', '), (adres) => metin(adres, ORTA)),
    ...varsa(phone, (numara) => metin(`Tel: ${fmtTrPhone(numara)}`, ORTA)),
    CIZGI,
  ]
}
