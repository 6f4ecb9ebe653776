import {
  type AramaDizini,
  aramaDizini,
  fmtTry,
  type KasaHareketi,
  type KasaKategorisi,
  ODEME_ADI,
} from '@/domain'
import type { AcilanHareket } from './sorgular'

/** The name of a category, or a dash for one that the catalog doesn't know. */
export function adBul(kategoriler: readonly KasaKategorisi[], id: string): string {
  return kategoriler.find((kategori) => kategori.id === id)?.name ?? '—'
}

/** "+1.250,00 ₺" for money in, "−75,50 ₺" for money out. */
export function isaretli({ dir, amountTry }: Pick<KasaHareketi, 'dir' | 'amountTry'>): string {
  return `${dir === 'giris' ? '+' : '−'}${fmtTry(amountTry)}`
}

/** A day's moves, folded once: found by category, method, member, note and amount. */
export function hareketDizini(
  hareketler: readonly AcilanHareket[],
  kategoriler: readonly KasaKategorisi[],
): AramaDizini<AcilanHareket> {
  return aramaDizini(hareketler, ({ categoryId, method, byPhone, ic, amountTry }) => [
    adBul(kategoriler, categoryId),
    [
      ODEME_ADI[method],
      byPhone,
      ic?.not,
      // As the server sends it, as it is typed, and as it stands on the screen.
      amountTry,
      amountTry.replace('.', ','),
      fmtTry(amountTry),
    ].join(' '),
  ])
}
