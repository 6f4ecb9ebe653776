import { readFileSync } from 'node:fs'
import { createAdminKeys, createCrypto, wipe } from '@/crypto'
import type { KayipDurumu } from '@/domain'
import { bildir } from '../bildirim'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { acikItirazlar, itirazaKararVer } from './itiraz'
import { bildireneHaberVer, type KayipKaydi } from './kayip'
import { gecerlilikSonu, kayipBitir } from './kayipSureci'
import { askiyaAl } from './yeniKayip'

/** The review of reports. It happens outside the app, so none of this can be called over REST. */

export function kayipYayinla(db: Veritabani, reportId: string, simdi: number): void {
  db.islem(() => {
    const kayip = incelenen(db, reportId)
    db.yaz(
      `UPDATE device_reports SET status = 'active', publishedAt = ?, reconfirmDueAt = ? WHERE id = ?`,
      iso(simdi),
      gecerlilikSonu(simdi),
      reportId,
    )
    bildireneHaberVer(db, kayip, 'report.published', simdi)
  })
}

/** The note tells the shop why. */
export function kayipReddet(db: Veritabani, reportId: string, not: string, simdi: number): void {
  db.islem(() => {
    const kayip = incelenen(db, reportId)
    db.yaz(
      `UPDATE device_reports SET status = 'rejected', reviewNote = ?, closedAt = ? WHERE id = ?`,
      not,
      iso(simdi),
      reportId,
    )
    bildireneHaberVer(db, kayip, 'report.rejected', simdi)
  })
}

/** Decides on everything that shops have brought forward against a report. */
export function itirazlariKabulEt(db: Veritabani, reportId: string, simdi: number): void {
  db.islem(() => {
    const kayip = itirazli(db, reportId)
    kayipBitir(db, kayip, 'removed', simdi)
    bildireneHaberVer(db, kayip, 'report.removed', simdi)
  })
}

export function itirazlariReddet(db: Veritabani, reportId: string, simdi: number): void {
  db.islem(() => {
    const kayip = itirazli(db, reportId)
    // The time to answer went by during the dispute, so an open question is asked anew.
    db.yaz(
      `UPDATE device_reports SET status = 'active', reconfirmAskedAt = NULL WHERE id = ?`,
      reportId,
    )
    for (const itiraz of acikItirazlar(db, reportId)) {
      itirazaKararVer(db, itiraz, { decision: 'rejected', kayip }, simdi)
    }
  })
}

/** For 90 days the shop opens no further reports; those that it has stay. */
export function bildireniAskiyaAl(db: Veritabani, shop: string, simdi: number): void {
  db.islem(() => {
    askiyaAl(db, shop, simdi)
    bildir(db, { shop, kind: 'report.suspended' }, simdi)
  })
}

/** Shows the photo behind a report to whoever knows the passphrase of the back office's key. */
export function kanitAc(db: Veritabani, reportId: string, parola: string): Uint8Array {
  const kanit = db.tek<{ bytes: Uint8Array }>(
    `SELECT bytes FROM report_evidence e JOIN device_reports r ON evidenceFileId = e.id
     WHERE r.id = ?`,
    reportId,
  )
  if (!kanit) throw new Error(`No photo is kept for report ${reportId}`)
  const dosya = readFileSync(new URL('kanitAnahtari.json', import.meta.url), 'utf8')
  const { publicKey, privateKey } = createAdminKeys().open(parola, JSON.parse(dosya))
  try {
    return createCrypto().openSealedFile(publicKey, privateKey, kanit.bytes)
  } finally {
    wipe(privateKey)
  }
}

const incelenen = (db: Veritabani, id: string) => durumdaki(db, id, 'pending_review')
const itirazli = (db: Veritabani, id: string) => durumdaki(db, id, 'under_review')

function durumdaki(db: Veritabani, id: string, durum: KayipDurumu): KayipKaydi {
  const kayip = db.tek<KayipKaydi>(
    'SELECT * FROM device_reports WHERE id = ? AND status = ?',
    id,
    durum,
  )
  if (!kayip) throw new Error(`Report ${id} isn't ${durum}`)
  return kayip
}
