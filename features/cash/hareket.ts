import { type KasaKategorisi, kasaEslesir } from '@/domain'
import type { AcilanHareket } from './sorgular'

/** The name of an entry, or a dash for one that the catalog doesn't know. */
export function adBul(kayitlar: readonly { id: string; name: string }[], id: string): string {
  return kayitlar.find((kayit) => kayit.id === id)?.name ?? '—'
}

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
