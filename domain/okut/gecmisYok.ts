interface Bakilan {
  /** The phones on hand. */
  stok: boolean
  /** The sales under the shop's own warranty. */
  garantiler: boolean
  /** Both of the phone's numbers are known. */
  ikiImei: boolean
}

/** What a shop may be told that finds nothing of a phone: it may have bought and sold it all the same. */
export function gecmisYokMetni({ stok, garantiler, ikiImei }: Bakilan) {
  return {
    baslik: !garantiler
      ? 'Stokta değil'
      : stok
        ? 'Stokta değil, garantili satışı yok'
        : 'Garantili satışı yok',
    alt: ikiImei
      ? 'Alım satım belgelerine bakılmadı'
      : "Alım satım belgelerine bakılmadı · varsa cihazın öbür IMEI'sini de okutun",
  }
}
