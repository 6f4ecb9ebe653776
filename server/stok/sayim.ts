import { z } from 'zod'
import { MoneyField } from '@/contract'
import { EN_COK_STOK } from '@/domain'
import { alanHatasi } from '../hata'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { stokHareketiYaz } from './hareket'
import { urunBul } from './urun'

/** Goods received, and counts: how the owner sets right what is on hand. */

export const GirisGovdesi = z.object({
  qty: z.number().int().min(1).max(EN_COK_STOK),
  unitCost: MoneyField.nullable(),
})

export const SayimGovdesi = z.object({
  counted: z.number().int().min(0).max(EN_COK_STOK),
  reason: z.string().trim().max(200).nullable(),
})

interface Yer {
  shopId: string
  productId: string
  userId: string
}

export function malGirisiYaz(
  db: Veritabani,
  { shopId, ...yer }: Yer,
  { qty, unitCost }: z.infer<typeof GirisGovdesi>,
  simdi: number,
): { qty: number } {
  const urun = urunBul(db, shopId, yer.productId)
  const maliyet = unitCost === null ? null : kurus(unitCost)
  if (maliyet !== null) db.yaz('UPDATE stock_products SET buy = ? WHERE id = ?', maliyet, urun.id)
  return {
    qty: stokHareketiYaz(db, { ...yer, kind: 'giris', qty, unitCost: maliyet }, simdi),
  }
}

const EN_KISA_GEREKCE = 3

/** Sets what is on hand to what was counted. Without a difference there is nothing to write. */
export function sayimYaz(
  db: Veritabani,
  { shopId, ...yer }: Yer,
  { counted, reason }: z.infer<typeof SayimGovdesi>,
  simdi: number,
): { diff: number } {
  const urun = urunBul(db, shopId, yer.productId)
  const diff = counted - urun.qty
  if (diff === 0) return { diff }
  if ((reason?.length ?? 0) < EN_KISA_GEREKCE) {
    // Another phone may have sold one since this one read the product.
    throw alanHatasi('reason', `Kayıtta şimdi ${urun.qty} adet var; fark için gerekçe yazın.`)
  }
  stokHareketiYaz(db, { ...yer, kind: 'sayim', qty: diff, reason }, simdi)
  return { diff }
}
