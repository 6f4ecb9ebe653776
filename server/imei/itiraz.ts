import { z } from 'zod'
import { metin } from '@/contract'
import { bildir } from '../bildirim'
import { bulunamadi, cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { cihazVerisi, type KayipKaydi } from './kayip'

/** A shop objects to the report that its lookup found; the dispute bears that lookup's id. */
export const ITIRAZ_SEMASI = `
  CREATE TABLE report_disputes (
    id TEXT PRIMARY KEY REFERENCES imei_lookups (id),
    reportId TEXT NOT NULL REFERENCES device_reports (id),
    shopId TEXT NOT NULL REFERENCES shops (id), reason TEXT NOT NULL, createdAt TEXT NOT NULL,
    decision TEXT);
  CREATE UNIQUE INDEX report_disputes_open ON report_disputes (reportId, shopId)
    WHERE decision IS NULL;
`

export const ItirazGovdesi = z.object({ lookupId: z.guid(), reason: metin(10, 2000) })

export function itirazEt(
  db: Veritabani,
  { lookupId: id, ...itiraz }: z.infer<typeof ItirazGovdesi> & { shopId: string },
  simdi: number,
): void {
  const { shopId } = itiraz
  const kayip = db.tek<KayipKaydi & { closedAt: string | null }>(
    `SELECT r.* FROM device_reports r JOIN imei_lookups s ON s.reportId = r.id
     WHERE s.id = ? AND s.shopId = ?`,
    id,
    shopId,
  )
  if (!kayip) throw bulunamadi('Bu sorguda itiraz edilecek bir bildirim yok.')
  if (kayip.shopId === shopId) {
    throw cakisma('kendi_bildirimi', 'Bu bildirim sizin. İtiraz etmek yerine kapatabilirsiniz.')
  }
  if (kayip.closedAt) throw cakisma('yayinda_degil', 'Bu bildirim artık yayında değil.')
  const itirazli = db.tek('SELECT 1 FROM report_disputes WHERE id = ?', id)
  if (itirazli || acikItirazlar(db, kayip.id).some((digeri) => digeri.shopId === shopId)) {
    throw cakisma(
      'itiraz_inceleniyor',
      'Bu bildirime itirazınız alındı. Sonucu bildirim olarak gelecek.',
    )
  }
  db.ekle('report_disputes', { id, reportId: kayip.id, ...itiraz, createdAt: iso(simdi) })
  db.yaz(`UPDATE device_reports SET status = 'under_review' WHERE id = ?`, kayip.id)
}

export const acikItirazlar = (db: Veritabani, reportId: string) =>
  db.hepsi<{ id: string; shopId: string }>(
    'SELECT id, shopId FROM report_disputes WHERE reportId = ? AND decision IS NULL',
    reportId,
  )

export function itirazaKararVer(
  db: Veritabani,
  { id, shopId }: { id: string; shopId: string },
  { decision, kayip }: { decision: 'accepted' | 'rejected'; kayip: KayipKaydi },
  simdi: number,
): void {
  db.yaz('UPDATE report_disputes SET decision = ? WHERE id = ?', decision, id)
  bildir(db, { shop: shopId, kind: `dispute.${decision}`, veri: cihazVerisi(kayip) }, simdi)
}
