import { panoyaYaz } from './pano'
import type { DosyaBilgisi } from './paylasim'

export const KAPANINCA_OKUNMUS = true

/** The browser's way of handing over a file is to save it. */
export async function dosyaPaylas(adres: string, { baslik }: DosyaBilgisi): Promise<void> {
  const baglanti = document.createElement('a')
  baglanti.href = adres
  baglanti.download = baslik
  baglanti.click()
}

/** Few desktop browsers have a share sheet; the text then waits on the clipboard. */
export function metinPaylas(metin: string): Promise<void> {
  return navigator.share ? navigator.share({ text: metin }) : panoyaYaz(metin)
}
