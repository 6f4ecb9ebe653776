import { randomUUID } from 'node:crypto'
import type { DeviceReport, KayipGovdesi } from '@/domain'
import { bildir } from '../bildirim'
import type { BildirimTuru } from '../bildirimMetni'
import { bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'

/** Reports of lost and stolen phones. Once one isn't open any more it has `closedAt`. */
export const KAYIP_SEMASI = `
  CREATE TABLE device_reports (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), imei1 TEXT NOT NULL, imei2 TEXT,
    brand TEXT, model TEXT, color TEXT, incidentType TEXT NOT NULL, incidentDate TEXT NOT NULL,
    city TEXT NOT NULL, district TEXT, evidenceKind TEXT NOT NULL, evidenceRef TEXT,
    evidenceFileId TEXT REFERENCES report_evidence (id) ON DELETE SET NULL,
    onBehalfOfVictim INTEGER NOT NULL, edevletReported INTEGER NOT NULL,
    victimContactEnc TEXT, victimKeyVersion INTEGER,
    status TEXT NOT NULL DEFAULT 'pending_review', createdAt TEXT NOT NULL,
    reviewDueAt TEXT NOT NULL, reviewNote TEXT, publishedAt TEXT, reconfirmAskedAt TEXT,
    reconfirmDueAt TEXT, closedAt TEXT);
  CREATE INDEX device_reports_shop ON device_reports (shopId);
  CREATE INDEX device_reports_imei1 ON device_reports (imei1);
  CREATE INDEX device_reports_imei2 ON device_reports (imei2);
  CREATE INDEX device_reports_evidence ON device_reports (evidenceFileId);
`

/** What a phone seals for others than the server. */
export interface KayipMuhurluleri {
  evidenceFileId?: string
  victimContactEnc?: string
  victimKeyVersion?: number
}

export function kayipYaz(
  db: Veritabani,
  kayip: KayipGovdesi & KayipMuhurluleri & { shopId: string },
  simdi: number,
): string {
  const id = randomUUID()
  const reviewDueAt = incelemeBitisi(kayip.evidenceKind, simdi)
  db.ekle('device_reports', { id, ...kayip, createdAt: iso(simdi), reviewDueAt })
  return id
}

/** By when a report is to be reviewed. One with a document comes first. */
export function incelemeBitisi(evidenceKind: string, simdi: number): string {
  return iso(simdi + (evidenceKind === 'none' ? 3 * GUN : GUN))
}

type Bayrak = 'hasEvidenceFile' | 'onBehalfOfVictim' | 'edevletReported'
type OkunanKayip = Omit<DeviceReport, Bayrak | 'reviewPriority'> & Record<Bayrak, number>

/** A shop's own reports, the newest first. */
export function kayiplar(db: Veritabani, shopId: string): DeviceReport[] {
  const satirlar = db.hepsi<OkunanKayip>(
    `SELECT id, imei1, imei2, brand, model, status, incidentType, incidentDate, city, district,
       evidenceKind, evidenceRef, evidenceFileId NOT NULL AS hasEvidenceFile, createdAt, publishedAt,
       reviewDueAt, reviewNote, reconfirmAskedAt, reconfirmDueAt, closedAt, onBehalfOfVictim,
       edevletReported, victimContactEnc
     FROM device_reports WHERE shopId = ? ORDER BY createdAt DESC, rowid DESC`,
    shopId,
  )
  return satirlar.map((satir) => ({
    ...satir,
    reviewPriority: satir.evidenceKind === 'none' ? 'normal' : 'fast',
    hasEvidenceFile: Boolean(satir.hasEvidenceFile),
    onBehalfOfVictim: Boolean(satir.onBehalfOfVictim),
    edevletReported: Boolean(satir.edevletReported),
  }))
}

/** The columns that decide what may become of a report. */
export interface KayipKaydi
  extends Pick<
    DeviceReport,
    | 'id'
    | 'imei1'
    | 'brand'
    | 'model'
    | 'status'
    | 'evidenceKind'
    | 'evidenceRef'
    | 'reviewDueAt'
    | 'reconfirmAskedAt'
  > {
  shopId: string
}

export function kayipOku(db: Veritabani, shopId: string, id = ''): KayipKaydi {
  const kayip = db.tek<KayipKaydi>(
    'SELECT * FROM device_reports WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!kayip) throw bulunamadi('Bu bildirim işletmenize ait değil.')
  return kayip
}

type Cihaz = Pick<KayipKaydi, 'brand' | 'model' | 'imei1'>

/** What notifications say of a reported phone. */
export const cihazVerisi = ({ brand, model, imei1 }: Cihaz) => ({
  brand,
  model,
  imei_last4: imei1.slice(-4),
})

/** Tells the reporting shop what happened to its report. */
export function bildireneHaberVer(
  db: Veritabani,
  { id, shopId, ...cihaz }: Cihaz & Pick<KayipKaydi, 'id' | 'shopId'>,
  kind: Extract<BildirimTuru, `report.${string}`>,
  simdi: number,
  ek: Record<string, string> = {},
): void {
  const veri = { report_id: id, ...cihazVerisi(cihaz), ...ek }
  bildir(db, { shop: shopId, kind, veri }, simdi)
}
