const BARKOD = /^[A-Za-z\d.-]{4,32}$/

export function barkodMu(kod: string): boolean {
  return BARKOD.test(kod)
}

/** A product's barcode as it is compared and stored; cameras and readers may deliver it in groups. */
export function barkodTemizle(okunan: string): string {
  return okunan.replace(/\s/g, '')
}
