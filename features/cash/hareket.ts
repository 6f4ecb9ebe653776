import { adBul, type KasaKategorisi, kasaEslesir } from '@/domain'
import type { AcilanHareket } from './sorgular'

/** The moves of a day that a search finds, in their own order. */
export function hareketleriSuz(
  hareketler: readonly AcilanHareket[],
  kategoriler: readonly KasaKategorisi[],
  sorgu: string,
): AcilanHareket[] {
  return hareketler.filter(({ categoryId, method, amountTry, byPhone, ic }) => {
    const kategori = adBul(kategoriler, categoryId)
    return kasaEslesir({ kategori, yol: method, tutar: amountTry, satan: byPhone }, ic, sorgu)
  })
}
