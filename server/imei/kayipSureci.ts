import { z } from 'zod'
import { metin } from '@/contract'
import { BILDIRIM_BELGELERI, belgeEklenir, kayipAcik, yenidenOnayBekler } from '@/domain'
import { cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'
import { acikItirazlar, itirazaKararVer } from './itiraz'
import { kanitOlmali } from './kanit'
import { bildireneHaberVer, incelemeBitisi, type KayipKaydi, kayipOku } from './kayip'

/** What becomes of a report after it was opened, by its shop's doing or by the passing of time. */

const GECERLILIK_MS = 365 * GUN
const CEVAP_MS = 30 * GUN

interface Hangisi {
  shopId: string
  id: string | undefined
}

export const KapatmaGovdesi = z.object({ reason: z.enum(['found', 'withdrawn']) })

export function kayipKapat(
  db: Veritabani,
  { shopId, id }: Hangisi,
  { reason }: z.infer<typeof KapatmaGovdesi>,
  simdi: number,
): void {
  const kayip = kayipOku(db, shopId, id)
  if (!kayipAcik(kayip)) throw cakisma('kapanmis', 'Bu bildirim daha önce kapanmış.')
  // Before it was published nobody could have found the phone through it.
  const bulundu = reason === 'found' && kayip.status !== 'pending_review'
  kayipBitir(db, kayip, bulundu ? 'resolved' : 'withdrawn', simdi)
}

/** Ends a report for good. Whoever had disputed it has got what they asked for. */
export function kayipBitir(
  db: Veritabani,
  kayip: KayipKaydi,
  status: 'resolved' | 'withdrawn' | 'removed',
  simdi: number,
): void {
  db.yaz(
    'UPDATE device_reports SET status = ?, closedAt = ? WHERE id = ?',
    status,
    iso(simdi),
    kayip.id,
  )
  for (const itiraz of acikItirazlar(db, kayip.id)) {
    itirazaKararVer(db, itiraz, { decision: 'accepted', kayip }, simdi)
  }
}

export const BelgeGovdesi = z.object({
  kind: z.enum(BILDIRIM_BELGELERI).exclude(['none']),
  ref: metin(2, 60),
  fileId: z.guid(),
})

export function belgeEkle(
  db: Veritabani,
  { shopId, id }: Hangisi,
  { kind, ref, fileId }: z.infer<typeof BelgeGovdesi>,
  simdi: number,
): void {
  const kayip = kayipOku(db, shopId, id)
  if (!belgeEklenir(kayip)) {
    throw cakisma('belge_eklenemez', 'Bu bildirime artık belge eklenemez.')
  }
  kanitOlmali(db, shopId, fileId)
  db.yaz(
    `UPDATE device_reports SET evidenceKind = ?, evidenceRef = ?, evidenceFileId = ?,
       reviewDueAt = min(reviewDueAt, ?) WHERE id = ?`,
    kind,
    ref,
    fileId,
    incelemeBitisi(kind, simdi),
    kayip.id,
  )
}

/** From publishing on, and again from each answer, a report holds for a year. */
export const gecerlilikSonu = (simdi: number) => iso(simdi + GECERLILIK_MS)

export function yenidenOnayla(db: Veritabani, { shopId, id }: Hangisi, simdi: number): void {
  const kayip = kayipOku(db, shopId, id)
  if (kayip.status !== 'active') {
    throw cakisma('yayinda_degil', 'Bu bildirim artık yayında değil.')
  }
  if (!yenidenOnayBekler(kayip)) {
    throw cakisma('onay_beklenmiyor', 'Bu bildirim için onay beklenmiyor.')
  }
  db.yaz(
    'UPDATE device_reports SET reconfirmAskedAt = NULL, reconfirmDueAt = ? WHERE id = ?',
    gecerlilikSonu(simdi),
    kayip.id,
  )
}

/** Asks whether year-old reports still hold, and takes down those whose shop gave no answer. */
export function kayiplariYokla(db: Veritabani, simdi: number): void {
  const gunuGelenler = db.hepsi<KayipKaydi>(
    `SELECT * FROM device_reports WHERE status = 'active' AND reconfirmDueAt <= ?`,
    iso(simdi),
  )
  for (const kayip of gunuGelenler) {
    if (yenidenOnayBekler(kayip)) {
      kayipBitir(db, kayip, 'withdrawn', simdi)
      bildireneHaberVer(db, kayip, 'report.withdrawn', simdi)
      continue
    }
    db.yaz(
      'UPDATE device_reports SET reconfirmAskedAt = ?, reconfirmDueAt = ? WHERE id = ?',
      iso(simdi),
      iso(simdi + CEVAP_MS),
      kayip.id,
    )
    bildireneHaberVer(db, kayip, 'report.reconfirm_asked', simdi)
  }
}
