import { pdfYap } from '@/platform/yazdir'

const kenarlar = (sol: number, sag: number, ust: number, alt: number) => ({ sol, sag, ust, alt })
const HER_YANDA = (nokta: number) => kenarlar(nokta, nokta, nokta, nokta)

/** In points of 1/72 inch. */
const SAYFALAR = {
  A4: { genislik: 595, yukseklik: 842, kenar: kenarlar(36, 36, 36, 40) },
  A5: { genislik: 420, yukseklik: 595, kenar: HER_YANDA(28) },
  'A4-etiket': { genislik: 595, yukseklik: 842, kenar: HER_YANDA(23) },
  etiket: { genislik: 283, yukseklik: 198, kenar: HER_YANDA(0) },
  'servis-40x30': { genislik: 113, yukseklik: 85, kenar: HER_YANDA(0) },
  'servis-50x30': { genislik: 142, yukseklik: 85, kenar: HER_YANDA(0) },
  'servis-100x50': { genislik: 283, yukseklik: 142, kenar: HER_YANDA(0) },
} as const

export type PdfBoyu = keyof typeof SAYFALAR

/** Prints a page of HTML into the bytes of a PDF file. */
export function pdfUret(html: string, boy: PdfBoyu = 'A4'): Promise<Uint8Array> {
  const { kenar, ...sayfa } = SAYFALAR[boy]
  return pdfYap(html, sayfa, kenar)
}
