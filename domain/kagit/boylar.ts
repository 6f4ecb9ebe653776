/** A sheet, and how much of it stays white on each side. In points of 1/72 inch. */
export interface KagitOlcusu {
  genislik: number
  yukseklik: number
  kenar: { sol: number; sag: number; ust: number; alt: number }
}

const kenarlar = (sol: number, sag: number, ust: number, alt: number) => ({ sol, sag, ust, alt })
const HER_YANDA = (nokta: number) => kenarlar(nokta, nokta, nokta, nokta)

export const KAGIT_BOYLARI = {
  A4: { genislik: 595, yukseklik: 842, kenar: kenarlar(36, 36, 36, 40) },
  A5: { genislik: 420, yukseklik: 595, kenar: HER_YANDA(28) },
  'A4-etiket': { genislik: 595, yukseklik: 842, kenar: HER_YANDA(23) },
  etiket: { genislik: 283, yukseklik: 198, kenar: HER_YANDA(0) },
  'servis-40x30': { genislik: 113, yukseklik: 85, kenar: HER_YANDA(0) },
  'servis-50x30': { genislik: 142, yukseklik: 85, kenar: HER_YANDA(0) },
  'servis-100x50': { genislik: 283, yukseklik: 142, kenar: HER_YANDA(0) },
  anahtarKarti: { genislik: 595, yukseklik: 842, kenar: HER_YANDA(0) },
  afis: { genislik: 420, yukseklik: 595, kenar: HER_YANDA(34) },
  cikartma: { genislik: 283, yukseklik: 283, kenar: HER_YANDA(0) },
} satisfies Record<string, KagitOlcusu>

export type KagitBoyu = keyof typeof KAGIT_BOYLARI
