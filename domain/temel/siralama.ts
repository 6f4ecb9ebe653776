/** The Turkish alphabet with the letters that only foreign names have. Those in one group count as one. */
const ALFABE = 'aâ b c ç d eé f g ğ h ı iî j k l m n o ö p q r s ş t uû ü v w x y z'.split(' ')
const HARF_YERLERI = new Map(
  ALFABE.flatMap((harfler, sira) => Array.from(harfler, (harf) => [harf, sira] as const)),
)

/** In a key blanks and signs come first, then numbers, shorter ones before longer ones, then letters. */
const SAYILAR = 0x100
const HARFLER = 0x200

function siraAnahtari(ad: string): string {
  return ad
    .replace(/I/g, 'ı')
    .replace(/İ/g, 'i')
    .toLowerCase()
    .replace(/0*(\d+)/g, (_, sayi: string) => String.fromCharCode(SAYILAR + sayi.length) + sayi)
    .replace(/[^\W\d_]|[âçéğıîöşûü]/g, (harf) =>
      String.fromCharCode(HARFLER + (HARF_YERLERI.get(harf) ?? 0)),
    )
}

const anahtarlar = new Map<string, string>()

/** A sort compares thousands of names, each of them many times. */
function anahtari(ad: string): string {
  const bilinen = anahtarlar.get(ad)
  if (bilinen !== undefined) return bilinen
  const yeni = siraAnahtari(ad)
  anahtarlar.set(ad, yeni)
  return yeni
}

/**
 * Orders names by the Turkish alphabet, "Note 9" before "Note 12", however they are written. iPhones' own comparison
 * takes "ş" for "s".
 */
export const adSirasi = (a: string, b: string) => yaziSirasi(anahtari(a), anahtari(b))

/** Orders ids, days and instants as they are written. */
export const yaziSirasi = (a: string, b: string) => (a < b ? -1 : Number(a > b))
