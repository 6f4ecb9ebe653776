import { bugun } from '@/domain'
import { kaydinDosyalariniSil } from '../anahtarlar'
import { stokIziniSil } from '../eldeki'
import { sorguyuUnut } from '../imei'
import type { Veritabani } from '../veritabani'
import { kagidinBelgeleri } from './belge'
import type { Kagit } from './kagit'

/**
 * Empties the papers whose time is over. Of each there remain its number, date and amount, and what was
 * ticked about the phone; whatever names a person, and whatever somebody typed, is gone.
 */
export function suresiDolanlariImhaEt(db: Veritabani, simdi: number): void {
  const dolanlar = db.hepsi<Kagit>(
    `SELECT * FROM trade_papers WHERE retainUntil < ? AND status <> 'purged'`,
    bugun(simdi),
  )
  for (const kagit of dolanlar) {
    const { id: paperId } = kagit
    for (const belge of kagidinBelgeleri(db, paperId)) {
      const { id } = belge
      stokIziniSil(db, kagit, belge)
      sorguyuUnut(db, id)
      db.yaz(
        `UPDATE trade_documents SET lookupId = NULL, imeiBidx = NULL, photos = '[]',
           encPayload = NULL, fields = json_set(fields, '$.edevletNote', NULL) WHERE id = ?`,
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
