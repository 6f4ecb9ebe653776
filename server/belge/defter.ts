import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

/** Who looked at or took out what names a customer. No call reads or changes it. */
export const DEFTER_SEMASI = `
  CREATE TABLE trade_access_log (
    id INTEGER PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), userId TEXT NOT NULL,
    at TEXT NOT NULL, event TEXT NOT NULL, recordId TEXT, detail TEXT);
`

interface Olay {
  shopId: string
  userId: string
  event: 'file_read' | 'id_photo_deleted' | 'audit_export'
  recordId?: string
  /** The file that was read, or what was taken out. */
  detail?: string
}

export function deftereYaz(db: Veritabani, olay: Olay, simdi: number): void {
  db.ekle('trade_access_log', { ...olay, at: iso(simdi) })
}
