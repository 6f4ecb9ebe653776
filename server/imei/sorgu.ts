import { randomUUID } from 'node:crypto'
import type { AgEslesmesi, AgSonucu, ImeiLookup, SorguBaglami } from '@/domain'
import { bulunamadi, cakisma } from '../hata'
import { isletmeOku } from '../isletme'
import { hakkiVar } from '../sinir'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'
import { bildireneHaberVer, type KayipKaydi } from './kayip'
import { imeiModeli } from './tipKodu'

/**
 * Every lookup is kept. A trade document rests on one, and so does a dispute against the report that it
 * found.
 */
export const SORGU_SEMASI = `
  CREATE TABLE imei_lookups (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    userId TEXT REFERENCES users (id) ON DELETE SET NULL, imei TEXT NOT NULL, context TEXT NOT NULL,
    at TEXT NOT NULL, result TEXT NOT NULL, reportId TEXT REFERENCES device_reports (id),
    documentId TEXT);
  CREATE INDEX imei_lookups_at ON imei_lookups (at);
  CREATE INDEX imei_lookups_document ON imei_lookups (documentId) WHERE documentId IS NOT NULL;
`

export const SORGU_BAGLAMLARI = [
  'purchase',
  'sale',
  'manual',
] as const satisfies readonly SorguBaglami[]

interface YeniSorgu {
  shopId: string
  userId: string
  imei: string
  context: SorguBaglami
}

/** Looks an IMEI up in the network. Only verified shops learn what stands there. */
export function imeiSorgula(db: Veritabani, yeni: YeniSorgu, simdi: number): ImeiLookup {
  const { shopId, imei } = yeni
  const { verification, city } = isletmeOku(db, shopId)
  const bulunanlar = yayindakiler(db, imei)
  const resultHidden = verification !== 'verified'
  const eslesen = resultHidden ? undefined : bulunanlar[0]

  const lookupId = randomUUID()
  const result: AgSonucu = resultHidden ? 'hidden' : eslesen ? 'match' : 'clear'
  db.ekle('imei_lookups', {
    id: lookupId,
    ...yeni,
    at: iso(simdi),
    result,
    reportId: eslesen?.id,
  })
  for (const kayip of bulunanlar) goruldugunuBildir(db, kayip, { shopId, city }, simdi)

  const sorgu = { lookupId, tac: imeiModeli(db, imei), resultHidden }
  if (!eslesen) return { ...sorgu, matched: false }
  return {
    ...sorgu,
    matched: true,
    status: eslesen.status,
    evidenceBacked: eslesen.evidenceKind !== 'none',
    reporterCity: eslesen.reporterCity,
    reporterShopName: eslesen.reporterShopName,
    incidentDate: eslesen.incidentDate,
    incidentType: eslesen.incidentType,
  }
}

type EslesenKayip = KayipKaydi & Omit<AgEslesmesi, 'evidenceBacked'>

/** The published reports of a phone. The weightiest comes first: undisputed, and with a document. */
const yayindakiler = (db: Veritabani, imei: string) =>
  db.hepsi<EslesenKayip>(
    `SELECT r.*, s.city AS reporterCity, s.name AS reporterShopName
     FROM device_reports r JOIN shops s ON s.id = shopId
     WHERE (imei1 = ? OR imei2 = ?) AND status IN ('active', 'under_review')
     ORDER BY status, evidenceKind = 'none', publishedAt DESC`,
    imei,
    imei,
  )

/** Shops look a phone up several times while they trade it: the reporter hears of it once a day. */
function goruldugunuBildir(
  db: Veritabani,
  kayip: KayipKaydi,
  { shopId, city }: { shopId: string; city: string },
  simdi: number,
): void {
  const gunluk = { enCok: 1, sureMs: GUN }
  if (kayip.shopId === shopId) return
  if (!hakkiVar(db, `goruldu:${kayip.id}:${shopId}`, gunluk, simdi)) return
  bildireneHaberVer(db, kayip, 'report.seen', simdi, { seen_at: iso(simdi), seen_city: city })
}

interface Sorgu extends YeniSorgu {
  id: string
  at: string
  result: AgSonucu
  /** The trade document that rests on it. */
  documentId: string | null
}

function sorguBul(db: Veritabani, shopId: string, id: string): Sorgu {
  const sorgu = db.tek<Sorgu>('SELECT * FROM imei_lookups WHERE id = ? AND shopId = ?', id, shopId)
  if (!sorgu) throw bulunamadi('Bu IMEI sorgusu işletmenize ait değil.')
  return sorgu
}

/** A phone that was looked up just so is now being bought or sold. */
export function baglamDegistir(
  db: Veritabani,
  { shopId, id, context }: { shopId: string; id: string; context: SorguBaglami },
): void {
  if (sorguBul(db, shopId, id).documentId) throw kullanilmis()
  db.yaz('UPDATE imei_lookups SET context = ? WHERE id = ?', context, id)
}

/** Takes a lookup for a trade document. It serves one only, which may ask for it again. */
export function sorguyuKullan(
  db: Veritabani,
  { shopId, id, documentId }: { shopId: string; id: string; documentId: string },
): Sorgu {
  const sorgu = sorguBul(db, shopId, id)
  if (sorgu.documentId && sorgu.documentId !== documentId) throw kullanilmis()
  db.yaz('UPDATE imei_lookups SET documentId = ? WHERE id = ?', documentId, id)
  return { ...sorgu, documentId }
}

/** Nothing leads from a document to its phone once the document's time is over. */
export function sorguyuUnut(db: Veritabani, documentId: string): void {
  db.yaz(`UPDATE imei_lookups SET imei = '', documentId = NULL WHERE documentId = ?`, documentId)
}

const kullanilmis = () =>
  cakisma(
    'imei_sorgusu_kullanildi',
    'Bu IMEI sorgusuyla belge düzenlenmiş. Cihazı yeniden sorgulayın.',
  )
