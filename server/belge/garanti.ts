import { z } from 'zod'
import {
  bugun,
  type CatalogEntry,
  deviceLabel,
  type GarantiSatiri,
  gunKaydir,
  SATIS_GARANTI_GUNLERI,
  type SaleWarranty,
} from '@/domain'
import { cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import type { Kagit } from './kagit'

/** What a shop promises for a phone that it sold: once, for as long as the sale stands. */
export const GARANTI_SEMASI = `
  CREATE TABLE sale_warranties (
    docId TEXT PRIMARY KEY REFERENCES trade_papers (id),
    shopId TEXT NOT NULL REFERENCES shops (id), days INTEGER NOT NULL, startsOn TEXT NOT NULL,
    endsOn TEXT NOT NULL);
  CREATE INDEX sale_warranties_end ON sale_warranties (shopId, endsOn);
`

export const GarantiGovdesi = z.object({
  days: z.number().refine((gun) => SATIS_GARANTI_GUNLERI.some((sure) => sure === gun)),
})

interface GarantiliSatis extends Pick<Kagit, 'id' | 'docNo' | 'status'> {
  days: number
  startsOn: string
  endsOn: string
  /** When the phone came back to the shop. */
  returnedAt: string | null
}

const GARANTILI_SATIS = `
  p.id, p.docNo, p.status, w.days, w.startsOn, w.endsOn, d.returnedAt
  FROM sale_warranties w JOIN trade_papers p ON p.id = w.docId
  JOIN trade_documents d ON d.id = w.docId`

function garantiDurumu(satis: GarantiliSatis, gun: string): SaleWarranty {
  const { id: docId, docNo, status, days, startsOn, returnedAt } = satis
  const canceled = status === 'cancelled'
  const iade = returnedAt && !canceled ? bugun(returnedAt) : null
  const endsOn = iade && iade < satis.endsOn ? iade : satis.endsOn
  const active = !canceled && !iade && gun <= endsOn
  return { docId, docNo, days, startsOn, endsOn, active, canceled }
}

export function belgeninGarantisi(
  db: Veritabani,
  { id }: Pick<Kagit, 'id'>,
  simdi: number,
): SaleWarranty | null {
  const satis = db.tek<GarantiliSatis>(`SELECT ${GARANTILI_SATIS} WHERE w.docId = ?`, id)
  return satis ? garantiDurumu(satis, bugun(simdi)) : null
}

/** A paper written anew corrects a sale, which was made on the day of the first one. */
function satisGunu(db: Veritabani, { id, createdAt }: Pick<Kagit, 'id' | 'createdAt'>): string {
  const onceki = db.tek<Kagit>('SELECT * FROM trade_papers WHERE replacedBy = ?', id)
  return onceki ? satisGunu(db, onceki) : bugun(createdAt)
}

/** What was promised with a cancelled sale holds for the one in its place. */
export function garantiyiDevret(db: Veritabani, { eski, yeni }: { eski: string; yeni: string }) {
  db.yaz(
    `INSERT INTO sale_warranties (docId, shopId, days, startsOn, endsOn)
     SELECT ?, shopId, days, startsOn, endsOn FROM sale_warranties WHERE docId = ?`,
    yeni,
    eski,
  )
}

export function garantiVer(db: Veritabani, kagit: Kagit, days: number): void {
  if (db.tek('SELECT 1 FROM sale_warranties WHERE docId = ?', kagit.id)) {
    throw cakisma('garanti_verilmis', 'Bu satışa garanti verilmiş; süresi sonradan değişmez.')
  }
  if (kagit.kind !== 'sale' || kagit.status !== 'issued') {
    throw cakisma('garanti_verilemez', 'Garanti yalnız geçerli bir satış belgesine verilir.')
  }
  const startsOn = satisGunu(db, kagit)
  // Warranties on repairs end on the same day: so many days after the phone was handed over.
  const endsOn = gunKaydir(startsOn, days)
  db.ekle('sale_warranties', { docId: kagit.id, shopId: kagit.shopId, days, startsOn, endsOn })
}

/** The running ones, the nearest end first. */
export function surenGarantiler(db: Veritabani, shopId: string, simdi: number): GarantiSatiri[] {
  const gun = bugun(simdi)
  return db
    .hepsi<GarantiliSatis & Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'>>(
      `SELECT m.brand, m.model, c.storageGb, ${GARANTILI_SATIS}
       LEFT JOIN catalog c ON c.id = d.catalogId LEFT JOIN phone_models m ON m.id = c.modelId
       WHERE w.shopId = ? AND w.endsOn >= ? ORDER BY w.endsOn, p.createdAt`,
      shopId,
      gun,
    )
    .flatMap((satir) => {
      const { startsOn, ...garanti } = garantiDurumu(satir, gun)
      return garanti.active ? [{ ...garanti, model: satir.model ? deviceLabel(satir) : null }] : []
    })
}

/** What was promised with the last sale of a phone. */
export function cihazinGarantisi(
  db: Veritabani,
  { shopId, imeiBidx }: { shopId: string; imeiBidx: string | undefined },
  simdi: number,
): SaleWarranty | null {
  const satis = db.tek<Kagit>(
    `SELECT p.* FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.imeiBidx = ? AND p.shopId = ? AND p.kind = 'sale'
     ORDER BY p.status = 'issued' DESC, d.tradedAt DESC, p.createdAt DESC LIMIT 1`,
    imeiBidx,
    shopId,
  )
  return satis ? belgeninGarantisi(db, satis, simdi) : null
}
