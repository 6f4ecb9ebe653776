import { fmtTry, type KasaHareketi, tablodan } from '@/domain'

/** "+1.250,00 ₺" for money in, "−75,50 ₺" for money out. */
export function isaretli({ dir, amountTry }: Pick<KasaHareketi, 'dir' | 'amountTry'>): string {
  return `${tablodan({ giris: '+', cikis: '−' }, dir, '')}${fmtTry(amountTry)}`
}
