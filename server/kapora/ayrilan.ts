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

type Yeri = Pick<KaporaKaydi, 'deviceId' | 'deviceStatus' | 'saleDocId' | 'saleDocNo'>

/** Under which entry a reserved phone stands now, or with which document it has gone. */
export function cihazinYeri(db: Veritabani, kapora: KaporaSatiri): Yeri {
  const { shopId, imeiBidx, deviceId } = kapora
  const satilmadi = { saleDocId: null, saleDocNo: null }
  if (!imeiBidx) return { ...satilmadi, deviceId: null, deviceStatus: null }
  const eldeki = eldekiTelefon(db, shopId, { imeiBidx })
  if (eldeki) return { ...satilmadi, deviceId: eldeki.id, deviceStatus: 'in_stock' }
  const [satis] = satislari(db, kapora)
  return {
    // The screen that has just sold the phone looks for its deposit by the entry that the sale names.
    deviceId: satis?.deviceId ?? deviceId,
    deviceStatus: 'gone',
    saleDocId: satis?.id ?? null,
    saleDocNo: satis?.docNo ?? null,
  }
}

/** The sales of a phone that stand and were issued since it was reserved, the latest first. */
const satislari = (db: Veritabani, { shopId, imeiBidx, createdAt }: KaporaSatiri) =>
  db.hepsi<{ id: string; docNo: string; deviceId: string | null }>(
    `SELECT d.id, d.docNo, d.deviceId FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
     WHERE d.imeiBidx = ? AND p.shopId = ? AND p.kind = 'sale' AND p.status = 'issued'
       AND p.createdAt > ? ORDER BY p.createdAt DESC`,
    imeiBidx,
    shopId,
    createdAt,
  )

/** A reserved phone is sold by a document of its own. */
export function satisiDogrula(db: Veritabani, kapora: KaporaSatiri, docId: string | null): void {
  if (!satislari(db, kapora).some(({ id }) => id === docId)) {
    throw cakisma(
      'satis_belgesi_gerekli',
      'Ayrılan cihaz yalnız kendi satış belgesiyle kapanır. Belge iptal edildiyse yenisini kesin.',
    )
  }
}
