import {
  aramaDizini,
  fmtTry,
  type KasaHareketi,
  type KasaKategorisi,
  ODEME_ADI,
} from '@/domain'
import type { AcilanHareket } from './sorgular'

/** The name of a category, or a dash for one that the catalog doesn't know. */
export function adBul(kategoriler: readonly KasaKategorisi[] | undefined, id: string): string {
  return kategoriler?.find((kategori) => kategori.id === id)?.name ?? '—'
}

/** "+1.250,00 ₺" for money in, "−75,50 ₺" for money out. */
export function isaretli({ dir, amountTry }: Pick<KasaHareketi, 'dir' | 'amountTry'>): string {
  return `${dir === 'giris' ? '+' : '−'}${fmtTry(amountTry)}`
}
