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

/** The shop at the top of its receipts. */
export function dukkanSatirlari({
  name,
  address,
  district,
  city,
  phone,
}: Pick<IsletmeGorunumu, 'name' | 'address' | 'district' | 'city' | 'phone'>): FisSatiri[] {
  const adres = [address, district, city].filter(Boolean).join(', ')
  return [
    { t: 'metin', metin: name, hiza: 'orta', kalin: true },
    ...(adres ? [{ t: 'metin', metin: adres, hiza: 'orta' } as const] : []),
    ...(phone ? [{ t: 'metin', metin: `Tel: ${fmtTrPhone(phone)}`, hiza: 'orta' } as const] : []),
    { t: 'cizgi' },
  ]
}
