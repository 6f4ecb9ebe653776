import { z } from 'zod'
import type { SaleWarranty } from '@/domain'
import { belgeninGarantisi } from '../belge/garanti'
import { kagitBul } from '../belge/kagit'
import { cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { type KayitYeri, kayitBul } from './kayit'

// A phone that the shop itself had sold comes back under the warranty of that sale.

export const GarantiGovdesi = z.object({ docId: z.guid() })

export function satisGarantisi(
  db: Veritabani,
  yeri: KayitYeri,
  simdi: number,
): SaleWarranty | null {
  const { shopId, saleId } = kayitBul(db, yeri)
  if (!saleId) return null
  let satis = kagitBul(db, { shopId, id: saleId, tur: 'belge' })
  // The paper may have been written anew since.
  while (satis.replacedBy) satis = kagitBul(db, { shopId, id: satis.replacedBy, tur: 'belge' })
  return belgeninGarantisi(db, satis, simdi)
}

export function satisaBagla(db: Veritabani, yeri: KayitYeri, docId: string, simdi: number): void {
  const { id, shopId } = kayitBul(db, yeri)
  const belge = kagitBul(db, { shopId, id: docId, tur: 'belge' })
  if (!belgeninGarantisi(db, belge, simdi)) {
    throw cakisma('garanti_yok', 'Bu satışa garanti verilmemiş.')
  }
  db.yaz('UPDATE service_tickets SET saleId = ? WHERE id = ?', docId, id)
}
