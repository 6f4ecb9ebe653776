const FORMUL_BASI = /^[=+\-@\t\r]/

/** One cell of a table whose cells are parted by ";". No text in it runs as a formula. */
export function csvCell(deger: unknown): string {
  const metin = String(deger ?? '')
  const duz = FORMUL_BASI.test(metin) ? `'${metin}` : metin
  return /[";\r\n]/.test(duz) ? `"${duz.replaceAll('"', '""')}"` : duz
}
