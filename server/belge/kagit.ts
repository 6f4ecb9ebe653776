import type { BelgeDurumu, IslemYonu, KesilmisBelge } from '@/domain'
import { bugun, gunKaydir } from '@/domain'
import { bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'

/**
 * A paper is what one person signs: a document, or a batch for several phones. It has the number, and it
 * is cancelled, replaced and emptied as a whole. The phones on it stand in `belge.ts`.
 *
 * `customerTcBidx` is no key: everybody who keeps their identity number to themselves has the same one.
 */
export const KAGIT_SEMASI = `
  CREATE TABLE trade_papers (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), docNo TEXT NOT NULL,
    kind TEXT NOT NULL, status TEXT NOT NULL DEFAULT 'issued', createdAt TEXT NOT NULL,
    createdBy TEXT NOT NULL, retainUntil TEXT NOT NULL, amount INTEGER NOT NULL,
    deviceCount INTEGER, swapId TEXT, usdTry TEXT NOT NULL, replacedBy TEXT, cancelledAt TEXT,
    cancelReason TEXT, signature TEXT, idPhoto TEXT, pdf TEXT, idPhotoDeletedAt TEXT,
    idPhotoConsent INTEGER NOT NULL, minorWithGuardian INTEGER NOT NULL,
    legalVersions TEXT NOT NULL, keyVersion INTEGER NOT NULL, customerTcBidx TEXT,
    customerEnc TEXT, encPayload TEXT, UNIQUE (shopId, docNo), UNIQUE (shopId, createdAt));
  CREATE INDEX trade_papers_swap ON trade_papers (swapId) WHERE swapId IS NOT NULL;
  CREATE INDEX trade_papers_retain ON trade_papers (retainUntil) WHERE status <> 'purged';
  CREATE TABLE trade_numbers (
    shopId TEXT NOT NULL REFERENCES shops (id), year TEXT NOT NULL, last INTEGER NOT NULL,
    PRIMARY KEY (shopId, year));
`

export interface Kagit {
  id: string
  shopId: string
  docNo: string
  kind: IslemYonu
  status: BelgeDurumu
  createdAt: string
  createdBy: string
  retainUntil: string
  /** In kuruş, of all its phones. */
  amount: number
  /** Null for a single document. */
  deviceCount: number | null
  swapId: string | null
  usdTry: string
  replacedBy: string | null
  cancelledAt: string | null
  cancelReason: string | null
  /** These three are ids of sealed files. */
  signature: string | null
  idPhoto: string | null
  pdf: string | null
  idPhotoDeletedAt: string | null
  idPhotoConsent: number
  legalVersions: string
  /** A batch's own; a single document's content stands with its phone. */
  encPayload: string | null
}

const SAKLAMA_YILI = 10

/** The last day on which a paper of this moment is kept. */
export function saklamaSonu(createdAt: string): string {
  const gun = bugun(createdAt)
  // Ten years after a 29th of February there is none.
  return gunKaydir(`${Number(gun.slice(0, 4)) + SAKLAMA_YILI}${gun.slice(4)}`, 0)
}

/**
 * The next number of the shop's year, such as "2026-00042". It is taken in the transaction that writes
 * the paper, so one that fails leaves no gap. It also names files: letters, digits and dashes only.
 */
export function siradakiNo(db: Veritabani, shopId: string, createdAt: string): string {
  const yil = bugun(createdAt).slice(0, 4)
  const sira = db.tek<{ last: number }>(
    `INSERT INTO trade_numbers VALUES (?, ?, 1)
     ON CONFLICT DO UPDATE SET last = last + 1 RETURNING last`,
    shopId,
    yil,
  )
  return `${yil}-${String(sira?.last).padStart(5, '0')}`
}

export type KagitTuru = 'belge' | 'toplu'

/** A batch isn't found as a document, nor is one of its phones: what is done to it is done to all. */
export function kagitBul(
  db: Veritabani,
  { shopId, id, tur }: { shopId: string; id: string | undefined; tur: KagitTuru },
): Kagit {
  const kagit = db.tek<Kagit>('SELECT * FROM trade_papers WHERE id = ? AND shopId = ?', id, shopId)
  if (!kagit || (kagit.deviceCount === null) !== (tur === 'belge')) throw belgeYok()
  return kagit
}

export const belgeYok = () => bulunamadi('Bu belge işletmenizde yok.')

/** What documents and batches tell alike. */
export const kagitOzeti = (kagit: Kagit): KesilmisBelge => ({
  id: kagit.id,
  docNo: kagit.docNo,
  kind: kagit.kind,
  status: kagit.status,
  createdAt: kagit.createdAt,
  createdBy: kagit.createdBy,
  retainUntil: kagit.retainUntil,
  usdTry: kagit.usdTry,
  encPayload: kagit.encPayload,
  hasPdf: kagit.pdf !== null,
  legalVersions: JSON.parse(kagit.legalVersions),
  idPhotoConsent: Boolean(kagit.idPhotoConsent),
  idPhotoDeletedAt: kagit.idPhotoDeletedAt,
  cancelledAt: kagit.cancelledAt,
  cancelReason: kagit.cancelReason,
  replacedBy: kagit.replacedBy,
})
