import type { BelgeDurumu, IslemYonu } from '@/domain'
import { cakisma } from '../hata'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'
import { type CihazAlani, CihazAlanlari } from './govde'
import { belgesizleriSil, eldekiTelefon, gelisYaz, stoguIzle, type Telefon } from './stok'

// What trade documents do to the phones on hand. A document stands in its table before it comes here.

/** One phone of a paper. */
export interface IslemGoren {
  kagit: { shopId: string; createdAt: string; usdTry: string; keyVersion: number }
  documentId: string
  /** The document's place in the order of trade. */
  tradedAt: string
  telefon: CihazAlani & {
    imeiBidx: string
    tac: string
    priceTry: string
    /** Chosen from stock, where the phone has its record already. */
    deviceId?: string
    deviceEnc?: string
  }
  /** The cancelled paper in whose place this one is written. */
  replaces?: string
}

/**
 * Takes a bought phone in and gives its entry. A purchase written anew keeps the entry of the one that it
 * replaces; one of a phone that was entered by hand takes that entry's place.
 */
export function stogaAl(db: Veritabani, islem: IslemGoren): string {
  const { documentId: purchaseId, tradedAt, telefon, replaces } = islem
  const { shopId, createdAt: acquiredAt, usdTry, keyVersion } = islem.kagit
  const hangisi = { shopId, imeiBidx: telefon.imeiBidx }
  const amount = kurus(telefon.priceTry)
  const eski = db.tek<{ id: string }>(
    `UPDATE stock_devices SET purchaseId = ?, amount = ?, usdTry = ?, fields = ?, keyVersion = ?,
       encPayload = ?
     WHERE shopId = ? AND imeiBidx = ?
       AND purchaseId IN (SELECT id FROM trade_documents WHERE paperId = ?) RETURNING id`,
    purchaseId,
    amount,
    usdTry,
    JSON.stringify(CihazAlanlari.parse(telefon)),
    keyVersion,
    telefon.deviceEnc,
    shopId,
    telefon.imeiBidx,
    replaces,
  )
  const alis = { purchaseId, amount, usdTry, tradedAt, acquiredAt }
  const id = eski?.id ?? gelisYaz(db, { ...kaydi(islem), ...alis })
  db.yaz('UPDATE trade_documents SET deviceId = ? WHERE id = ?', id, purchaseId)

  const { eldekiler } = stoguIzle(db, hangisi)
  if (eldekiler.some((gelis) => gelis.id === id)) belgesizleriSil(db, eldekiler)
  return id
}

/**
 * Takes a sold phone out of stock, whether or not the sale names its entry. Gives how many days the shop
 * had it, when that is known.
 */
export function stoktanCikar(db: Veritabani, islem: IslemGoren): number | undefined {
  const { kagit, documentId, tradedAt, telefon, replaces } = islem
  const { shopId, createdAt } = kagit
  const hangisi = { shopId, imeiBidx: telefon.imeiBidx }
  const eldeki = eldekiTelefon(db, shopId, hangisi)
  if (telefon.deviceId && !eldeki) {
    throw cakisma(
      'stokta_yok',
      'Bu cihaz artık stokta değil: satılmış ya da alım belgesi iptal edilmiş. Stoktan yeniden seçin.',
    )
  }
  const sat = () => stoguIzle(db, hangisi)
  let satilan = sat().satilanlar.get(documentId)?.gelis
  if (!satilan) {
    if (eldeki) {
      // The shop has it by a paper of later than the cancelled sale: it is sold now.
      db.yaz('UPDATE trade_documents SET tradedAt = ? WHERE id = ?', createdAt, documentId)
    } else {
      // Sold without a record of its coming in: it gets an entry, to which it returns if the sale is cancelled.
      const hemenOnce = iso(Date.parse(tradedAt) - 1)
      const gelis = { tradedAt: hemenOnce, acquiredAt: createdAt, saleId: documentId }
      gelisYaz(db, { ...kaydi(islem), ...gelis })
    }
    satilan = sat().satilanlar.get(documentId)?.gelis
  }
  db.yaz(
    `UPDATE stock_devices SET saleId = ? WHERE shopId = ? AND imeiBidx = ? AND ${KAGITTAN_BILINEN}`,
    documentId,
    shopId,
    telefon.imeiBidx,
    replaces,
  )
  if (!eldeki || !satilan) return undefined
  return Math.floor((Date.parse(createdAt) - Date.parse(satilan.acquiredAt)) / GUN)
}

/** Phones of which only a certain paper tells that the shop had them. */
const KAGITTAN_BILINEN = 'saleId IN (SELECT id FROM trade_documents WHERE paperId = ?)'

/**
 * Forgets numbers that were only mistyped, once their sale has been written anew. What differs in anything but
 * its number is another phone: the first one came back, as one did that is kept for somebody.
 */
export function yanlisNumaralariUnut(
  db: Veritabani,
  { eski, yeni }: { eski: string; yeni: string },
): void {
  const yanlislar = db.hepsi<Telefon & { id: string }>(
    `SELECT s.id, s.shopId, s.imeiBidx FROM stock_devices s
     WHERE onHand AND ${KAGITTAN_BILINEN}
       AND NOT EXISTS (SELECT 1 FROM reserve_reservations r
         WHERE r.shopId = s.shopId AND r.imeiBidx = s.imeiBidx AND r.status = 'active')
       AND EXISTS (SELECT 1 FROM trade_documents d WHERE d.paperId = ?
         AND d.imeiBidx NOT IN (SELECT imeiBidx FROM trade_documents WHERE paperId = ?)
         AND NOT EXISTS (SELECT 1 FROM json_each(s.fields) alan
           WHERE alan.key <> 'modelSource' AND alan.value IS NOT d.fields ->> alan.key))`,
    eski,
    yeni,
    eski,
  )
  for (const yanlis of yanlislar) {
    db.yaz('DELETE FROM stock_devices WHERE id = ?', yanlis.id)
    stoguIzle(db, yanlis)
  }
}

/**
 * What a paper leaves in stock when its time is over: a phone that is still on hand keeps its record, and one
 * that was sold what it had cost, for the profit of its month.
 */
export function stokIziniSil(
  db: Veritabani,
  { shopId, kind, status }: { shopId: string; kind: IslemYonu; status: BelgeDurumu },
  { id, imeiBidx, tradedAt }: { id: string; imeiBidx: string | null; tradedAt: string },
): void {
  if (kind === 'purchase' && status === 'cancelled') {
    db.yaz('DELETE FROM stock_devices WHERE purchaseId = ?', id)
  }
  if (kind === 'sale' && status === 'issued') {
    db.yaz(
      `UPDATE stock_devices SET imeiBidx = '', encPayload = '', fields = '{}'
       WHERE shopId = ? AND imeiBidx = ? AND tradedAt < ?`,
      shopId,
      imeiBidx,
      tradedAt,
    )
  }
}

const kaydi = ({ kagit: { shopId, keyVersion }, telefon }: IslemGoren) => ({
  shopId,
  imeiBidx: telefon.imeiBidx,
  tac: telefon.tac,
  fields: CihazAlanlari.parse(telefon),
  keyVersion,
  encPayload: telefon.deviceEnc,
})
