import type { BelgeKontrolleri, BelgeKosulu, TakasCifti, TradeBatch, TradeDoc } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { TelefonGovdesi } from './govde'
import { belgeYok, type Kagit, kagitBul, kagitOzeti } from './kagit'

/**
 * Each phone on a paper is a document of its own. A single one has its paper's id and number; those of a
 * batch have their own. `tradedAt` is its place in the order of trade, `deviceId` the stock entry that it
 * made or sold, and `returnedAt` when a sold phone came back. `fields` holds what the server only hands back.
 */
export const BELGE_SEMASI = `
  CREATE TABLE trade_documents (
    id TEXT PRIMARY KEY, paperId TEXT NOT NULL REFERENCES trade_papers (id), line INTEGER NOT NULL,
    docNo TEXT NOT NULL, amount INTEGER NOT NULL, lookupId TEXT REFERENCES imei_lookups (id),
    catalogId TEXT REFERENCES catalog (id), tradedAt TEXT NOT NULL, deviceId TEXT, returnedAt TEXT,
    imeiBidx TEXT, photos TEXT NOT NULL, fields TEXT NOT NULL, encPayload TEXT, UNIQUE (paperId, line));
  CREATE INDEX trade_documents_imei ON trade_documents (imeiBidx);
`

export interface BelgeSatiri {
  id: string
  paperId: string
  line: number
  docNo: string
  amount: number
  lookupId: string | null
  tradedAt: string
  deviceId: string | null
  imeiBidx: string | null
  photos: string
  fields: string
  encPayload: string | null
}

type BelgeAlanlari = BelgeKosulu &
  BelgeKontrolleri &
  Pick<TradeDoc, 'edevletCheckedAt' | 'invoiceCheck'> &
  Pick<
    TelefonGovdesi,
    'tac' | 'catalogId' | 'modelSource' | 'suggestedMinTry' | 'suggestedMaxTry' | 'suggestionId'
  >

/** One phone's document, which may be a line of a batch. */
export function belgeOku(db: Veritabani, shopId: string, id: string | undefined): TradeDoc {
  const belge = db.tek<BelgeSatiri>('SELECT * FROM trade_documents WHERE id = ?', id)
  const kagit = db.tek<Kagit>(
    'SELECT * FROM trade_papers WHERE id = ? AND shopId = ?',
    belge?.paperId,
    shopId,
  )
  if (!belge || !kagit) throw belgeYok()

  const toplu = kagit.deviceCount !== null
  const ozet = kagitOzeti(kagit)
  return {
    ...ozet,
    ...(JSON.parse(belge.fields) as BelgeAlanlari),
    id: belge.id,
    docNo: belge.docNo,
    priceTry: tl(belge.amount),
    lookupId: belge.lookupId,
    deviceId: belge.deviceId,
    encPayload: belge.encPayload,
    // The signature, the ID photo and the PDF are the batch's, sealed for it and read there.
    files: {
      signature: toplu ? null : kagit.signature,
      idPhoto: toplu ? null : kagit.idPhoto,
      photos: JSON.parse(belge.photos),
    },
    hasPdf: !toplu && ozet.hasPdf,
    replacedBy: toplu ? null : ozet.replacedBy,
    batchId: toplu ? kagit.id : null,
    swap: kagit.swapId ? takasCifti(db, kagit.swapId) : null,
  }
}

function takasCifti(db: Veritabani, swapId: string): TakasCifti {
  const { alis, satis } = takasBelgeleri(db, swapId)
  return {
    purchaseDocId: alis.id,
    purchaseDocNo: alis.docNo,
    saleDocId: satis.id,
    saleDocNo: satis.docNo,
    diffTry: tl(satis.amount - alis.amount),
    status: satis.status,
  }
}

export function takasBelgeleri(db: Veritabani, swapId: string): { alis: Kagit; satis: Kagit } {
  const kagitlar = db.hepsi<Kagit>('SELECT * FROM trade_papers WHERE swapId = ?', swapId)
  const alis = kagitlar.find(({ kind }) => kind === 'purchase')
  const satis = kagitlar.find(({ kind }) => kind === 'sale')
  if (!alis || !satis) throw new Error(`Half a trade-in: ${swapId}`)
  return { alis, satis }
}

export const kagidinBelgeleri = (db: Veritabani, paperId: string) =>
  db.hepsi<BelgeSatiri>('SELECT * FROM trade_documents WHERE paperId = ? ORDER BY line', paperId)

export function topluOku(db: Veritabani, shopId: string, id: string | undefined): TradeBatch {
  const kagit = kagitBul(db, { shopId, id, tur: 'toplu' })
  const belgeler = kagidinBelgeleri(db, kagit.id)
  return {
    ...kagitOzeti(kagit),
    totalTry: tl(kagit.amount),
    deviceCount: belgeler.length,
    files: { signature: kagit.signature, idPhoto: kagit.idPhoto },
    lines: belgeler.map(({ fields, amount, id, line, docNo, deviceId }) => ({
      ...satirAlanlari(JSON.parse(fields)),
      id,
      line,
      docNo,
      deviceId,
      status: kagit.status,
      priceTry: tl(amount),
    })),
  }
}

/** A batch tells less of each phone than the document does that its line is. */
function satirAlanlari({ edevletCheckedAt, invoiceCheck, ...alanlar }: BelgeAlanlari) {
  const { tac, catalogId, modelSource, ...kalan } = alanlar
  const { suggestedMinTry, suggestedMaxTry, suggestionId, ...satirinkiler } = kalan
  return satirinkiler
}
