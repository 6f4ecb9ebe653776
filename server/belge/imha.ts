import { bugun } from '@/domain'
import { kaydinDosyalariniSil } from '../anahtarlar'
import type { Veritabani } from '../veritabani'
import { kagidinBelgeleri } from './belge'

/**
 * Empties the papers whose time is over. Of each there remain its number, date and amount, and what was
 * ticked about the phone; whatever names a person, and whatever somebody typed, is gone.
 */
export function suresiDolanlariImhaEt(db: Veritabani, simdi: number): void {
  const dolanlar = db.hepsi<{ id: string }>(
    `SELECT id FROM trade_papers WHERE retainUntil < ? AND status <> 'purged'`,
    bugun(simdi),
  )
  for (const { id: paperId } of dolanlar) {
    for (const { id } of kagidinBelgeleri(db, paperId)) {
      db.yaz(
        `UPDATE trade_documents SET lookupId = NULL, imeiBidx = NULL, photos = '[]',
           encPayload = NULL, fields = json_set(fields, '$.edevletNote', NULL) WHERE id = ?`,
        id,
      )
      // A phone that is still on hand keeps its record.
      db.yaz(
        `DELETE FROM stock_devices
         WHERE saleId = ? OR (purchaseId = ? AND saleId IS NULL AND removedAt IS NOT NULL)`,
        id,
        id,
      )
      kaydinDosyalariniSil(db, id)
    }
    db.yaz(
      `UPDATE trade_papers SET status = 'purged', cancelReason = NULL, signature = NULL,
         idPhoto = NULL, pdf = NULL, customerTcBidx = NULL, customerEnc = NULL, encPayload = NULL
       WHERE id = ?`,
      paperId,
    )
    kaydinDosyalariniSil(db, paperId)
  }
}
