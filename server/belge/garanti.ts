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

type Garanti = Pick<SaleWarranty, 'days' | 'startsOn' | 'endsOn'>
type Belge = Pick<Kagit, 'id' | 'docNo' | 'status'>

function garantiDurumu({ id, docNo, status }: Belge, garanti: Garanti, gun: string): SaleWarranty {
  const { days, startsOn, endsOn } = garanti
  const canceled = status === 'cancelled'
  return {
    docId: id,
    docNo,
    days,
    startsOn,
    endsOn,
    active: !canceled && gun <= endsOn,
    canceled,
  }
}

export function belgeninGarantisi(
  db: Veritabani,
  kagit: Belge,
  simdi: number,
): SaleWarranty | null {
  const garanti = db.tek<Garanti>('SELECT * FROM sale_warranties WHERE docId = ?', kagit.id)
  return garanti ? garantiDurumu(kagit, garanti, bugun(simdi)) : null
}

export function garantiVer(db: Veritabani, kagit: Kagit, days: number): void {
  if (db.tek('SELECT 1 FROM sale_warranties WHERE docId = ?', kagit.id)) {
    throw cakisma('garanti_verilmis', 'Bu satışa garanti verilmiş; süresi sonradan değişmez.')
  }
  if (kagit.kind !== 'sale' || kagit.status !== 'issued') {
    throw cakisma('garanti_verilemez', 'Garanti yalnız geçerli bir satış belgesine verilir.')
  }
  const startsOn = bugun(kagit.createdAt)
  // Warranties on repairs end on the same day: so many days after the phone was handed over.
  const endsOn = gunKaydir(startsOn, days)
  db.ekle('sale_warranties', { docId: kagit.id, shopId: kagit.shopId, days, startsOn, endsOn })
}

/** The running ones, the nearest end first. */
export function surenGarantiler(db: Veritabani, shopId: string, simdi: number): GarantiSatiri[] {
  const gun = bugun(simdi)
  return db
    .hepsi<Belge & Garanti & Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'>>(
      `SELECT p.id, p.docNo, p.status, w.days, w.startsOn, w.endsOn, m.brand, m.model, c.storageGb
       FROM sale_warranties w JOIN trade_papers p ON p.id = w.docId
       JOIN trade_documents d ON d.id = w.docId
       LEFT JOIN catalog c ON c.id = d.catalogId LEFT JOIN phone_models m ON m.id = c.modelId
       WHERE w.shopId = ? AND w.endsOn >= ? AND p.status = 'issued' ORDER BY w.endsOn, p.createdAt`,
      shopId,
      gun,
    )
    .map((satir) => {
      const { startsOn, ...garanti } = garantiDurumu(satir, satir, gun)
      return { ...garanti, model: satir.model ? deviceLabel(satir) : null }
    })
}

/** What was promised with the last sale of a phone. It ended when the shop bought the phone back. */
export function cihazinGarantisi(
  db: Veritabani,
  { shopId, imeiBidx }: { shopId: string; imeiBidx: string | undefined },
  simdi: number,
): SaleWarranty | null {
  const islemler = db.hepsi<Kagit>(
    `SELECT p.* FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.imeiBidx = ? AND p.shopId = ? ORDER BY p.status = 'issued' DESC, d.tradedAt DESC`,
    imeiBidx,
    shopId,
  )
  const satisSirasi = islemler.findIndex(({ kind }) => kind === 'sale')
  const satis = islemler[satisSirasi]
  const garanti = satis ? belgeninGarantisi(db, satis, simdi) : null
  const geriAlis = islemler[satisSirasi - 1]
  if (!garanti?.active || !geriAlis) return garanti
  return { ...garanti, endsOn: bugun(geriAlis.createdAt), active: false }
}
