import { deviceLabel, type KaporaKaydi } from '@/domain'
import { eldekiTelefon } from '../eldeki'
import { alanHatasi, cakisma } from '../hata'
import { urunBul } from '../stok'
import type { Veritabani } from '../veritabani'
import type { KaporaSatiri } from './tablo'

// What deposits hold: a phone, which may leave the shop while it is reserved, or some of a product.

interface Ayrilan {
  label: string
  imeiBidx?: string
}

/** What a phone is stands sealed; here only its model in the catalog is known. */
export function ayrilanCihaz(db: Veritabani, shopId: string, id: string): Ayrilan {
  const cihaz = eldekiTelefon(db, shopId, { id })
  if (!cihaz) {
    throw cakisma('stokta_yok', 'Bu cihaz artık stokta değil. Başka bir cihaz seçin.')
  }
  const model = db.tek<Parameters<typeof deviceLabel>[0]>(
    `SELECT brand, model, storageGb FROM catalog c JOIN phone_models m ON m.id = modelId
     WHERE c.id = ?`,
    cihaz.catalogId,
  )
  return { label: model ? deviceLabel(model) : 'Cihaz', imeiBidx: cihaz.imeiBidx }
}

export function ayrilanUrun(db: Veritabani, shopId: string, id: string): Ayrilan {
  const { name: label, active } = urunBul(db, shopId, id)
  if (!active) throw alanHatasi('productId', 'Bu ürün satıştan kaldırılmış. Başka ürün seçin.')
  return { label }
}

/** Under which entry a reserved phone stands now, and whether the shop still has it. */
export function cihazinYeri(
  db: Veritabani,
  { shopId, imeiBidx, deviceId }: KaporaSatiri,
): Pick<KaporaKaydi, 'deviceId' | 'deviceStatus'> {
  if (!imeiBidx) return { deviceId: null, deviceStatus: null }
  const eldeki = eldekiTelefon(db, shopId, { imeiBidx })
  if (eldeki) return { deviceId: eldeki.id, deviceStatus: 'in_stock' }
  const satis = db.tek<{ deviceId: string | null }>(
    `SELECT d.deviceId FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.imeiBidx = ? AND p.shopId = ? AND p.kind = 'sale' AND p.status = 'issued'
     ORDER BY p.createdAt DESC LIMIT 1`,
    imeiBidx,
    shopId,
  )
  // Who has just sold the phone knows it by the entry that the sale names.
  return { deviceId: satis?.deviceId ?? deviceId, deviceStatus: 'gone' }
}

/** A reserved phone is sold by a document of its own that stands, and was issued since. */
export function satisiDogrula(
  db: Veritabani,
  { shopId, imeiBidx, createdAt }: KaporaSatiri,
  docId: string | null,
): void {
  const satis = db.tek(
    `SELECT 1 FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.id = ? AND d.imeiBidx = ? AND p.shopId = ? AND p.kind = 'sale'
       AND p.status = 'issued' AND p.createdAt > ?`,
    docId,
    imeiBidx,
    shopId,
    createdAt,
  )
  if (!satis) {
    throw cakisma(
      'satis_belgesi_gerekli',
      'Ayrılan cihaz yalnız kendi satış belgesiyle kapanır. Belge iptal edildiyse yenisini kesin.',
    )
  }
}
