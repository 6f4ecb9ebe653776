import { disarida } from './ortu'
import { panoyaYaz } from './pano'
import type { DosyaBilgisi } from './paylasim'

export const KAPANINCA_OKUNMUS = true

/** The browser's way of handing over a file is to save it. */
export function dosyaPaylas(adres: string, { baslik }: DosyaBilgisi): Promise<void> {
  return disarida(async () => {
    const baglanti = document.createElement('a')
    baglanti.href = adres
    baglanti.download = baslik
    baglanti.click()
  })
}

/** Few desktop browsers have a share sheet; the text then waits on the clipboard. */
export function metinPaylas(metin: string): Promise<void> {
  return disarida(() => (navigator.share ? navigator.share({ text: metin }) : panoyaYaz(metin)))
}
