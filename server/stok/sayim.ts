import { z } from 'zod'
import { MoneyField } from '@/contract'
import { EN_COK_STOK } from '@/domain'
import { alanHatasi, cakisma } from '../hata'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { stokHareketiYaz } from './hareket'
import { urunBul } from './urun'

/** Goods received, and counts: how the owner sets right what is on hand. */

/** Made on the phone, so that a move whose answer was lost isn't written twice. */
const id = z.guid().optional()

export const GirisGovdesi = z.object({
  id,
  qty: z.number().int().min(1).max(EN_COK_STOK),
  unitCost: MoneyField.nullable(),
})

export const SayimGovdesi = z.object({
  id,
  counted: z.number().int().min(0).max(EN_COK_STOK),
  reason: z.string().trim().max(200).nullable(),
})

interface Yer {
  shopId: string
  productId: string
  userId: string
}

interface YazilmisHareket {
  productId: string
  kind: string
  qty: number
  unitCost: number | null
  reason: string | null
  /** How many there were after it. */
  kalan: number
}

/** What an earlier attempt has written under this id. */
function yazilmisHareket(db: Veritabani, id: string | undefined, productId: string) {
  const hareket = db.tek<YazilmisHareket>(
    `SELECT productId, kind, qty, unitCost, reason,
       (SELECT sum(qty) FROM stock_moves WHERE productId = m.productId AND position <= m.position) AS kalan
     FROM stock_moves m WHERE id = ?`,
    id,
  )
  if (hareket && hareket.productId !== productId) throw baskaBilgiyle()
  return hareket
}

const baskaBilgiyle = () =>
  cakisma(
    'baska_bilgiyle_kayitli',
    'Bu işlem ilk yazdığınız bilgilerle kaydedilmiş. Ürünün hareketlerine bakın; yanlışsa sayımla düzeltin.',
  )

export function malGirisiYaz(
  db: Veritabani,
  { shopId, ...yer }: Yer,
  { id, qty, unitCost }: z.infer<typeof GirisGovdesi>,
  simdi: number,
): { qty: number } {
  const urun = urunBul(db, shopId, yer.productId)
  const maliyet = unitCost === null ? null : kurus(unitCost)
  const eski = yazilmisHareket(db, id, urun.id)
  if (eski) {
    const ayni = eski.kind === 'giris' && eski.qty === qty && eski.unitCost === maliyet
    if (!ayni) throw baskaBilgiyle()
    return { qty: urun.qty }
  }
  if (maliyet !== null) db.yaz('UPDATE stock_products SET buy = ? WHERE id = ?', maliyet, urun.id)
  return {
    qty: stokHareketiYaz(db, { ...yer, id, kind: 'giris', qty, unitCost: maliyet }, simdi),
  }
}

const EN_KISA_GEREKCE = 3

/** Sets what is on hand to what was counted. Without a difference there is nothing to write. */
export function sayimYaz(
  db: Veritabani,
  { shopId, ...yer }: Yer,
  { id, counted, reason }: z.infer<typeof SayimGovdesi>,
  simdi: number,
): { diff: number } {
  const urun = urunBul(db, shopId, yer.productId)
  const eski = yazilmisHareket(db, id, urun.id)
  if (eski) {
    const ayni = eski.kind === 'sayim' && eski.reason === reason && eski.kalan === counted
    if (!ayni) throw baskaBilgiyle()
    return { diff: eski.qty }
  }
  const diff = counted - urun.qty
  if (diff === 0) return { diff }
  if ((reason?.length ?? 0) < EN_KISA_GEREKCE) {
    // Another phone may have sold one since this one read the product.
    throw alanHatasi('reason', `Kayıtta şimdi ${urun.qty} adet var; fark için gerekçe yazın.`)
  }
  stokHareketiYaz(db, { ...yer, id, kind: 'sayim', qty: diff, reason }, simdi)
  return { diff }
}
