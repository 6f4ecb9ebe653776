const BARKOD = /^[A-Za-z\d.-]{4,32}$/

export function barkodMu(kod: string): boolean {
  return BARKOD.test(kod)
}

/** A product's barcode as it is compared and stored; cameras and readers may deliver it in groups. */
export function barkodTemizle(okunan: string): string {
  return okunan.replace(/\s/g, '')
}

/** What a hand-held reader types from most products. Nobody types so much by hand. */
const UZUN_KOD = /^\d{8,14}$/

export function okuyucuKoduMu(metin: string): boolean {
  return UZUN_KOD.test(metin)
}

/**
 * Readers type into whatever field has the focus. This parts a product's code from what the field held
 * before; null where none was read. No amount ends in as many digits as most codes have.
 */
export function sondakiKod(
  metin: string,
  { urunVar, tutar }: { urunVar: (kod: string) => boolean; tutar: boolean },
): { once: string; kod: string } | null {
  for (let uzunluk = 14; uzunluk >= 8; uzunluk--) {
    const kod = metin.slice(-uzunluk)
    if (kod.length === uzunluk && okuyucuKoduMu(kod) && urunVar(kod)) {
      return { once: metin.slice(0, -uzunluk), kod }
    }
  }
  const [, once = '', kod] = (tutar && /^(.*?)(\d{13})$/.exec(metin)) || []
  return kod ? { once, kod } : null
}
