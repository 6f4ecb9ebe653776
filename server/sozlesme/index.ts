import { createHash } from 'node:crypto'
import { AcceptLegalBody, type LegalAcceptItem } from '@/contract'
import type { LegalDocument, SozlesmeIcerigi, SozlesmelerCevabi } from '@/domain'
import { bulunamadi, SunucuHatasi, yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import { uyelikBul } from '../yetki'
import type { Aile, Rol } from '../yollar'
import { iso } from '../zaman'

/** Published legal texts, version by version, and who has accepted which. */

const SEMA = `
  CREATE TABLE legal_documents (
    docKey TEXT NOT NULL, version INTEGER NOT NULL, sha256 TEXT NOT NULL, title TEXT NOT NULL,
    changeNote TEXT, bodyMd TEXT NOT NULL, publishedAt TEXT NOT NULL,
    PRIMARY KEY (docKey, version));
  CREATE TABLE legal_acceptances (
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, docKey TEXT NOT NULL,
    version INTEGER NOT NULL, shopId TEXT NOT NULL DEFAULT '', acceptedAt TEXT NOT NULL,
    PRIMARY KEY (userId, docKey, version, shopId));
`

interface YeniMetin {
  docKey: string
  title: string
  bodyMd: string
  /** What changed, for those who accepted the version before. */
  changeNote?: string
}

/** What a shop's people must have accepted. The contract about its data is for the owner to sign. */
const GEREKENLER: Record<Rol, readonly string[]> = {
  owner: ['terms', 'dpa', 'platform_notice'],
  staff: ['terms', 'platform_notice'],
  technician: ['terms', 'platform_notice'],
}

/** Publishes a text as its key's next version. The text that is already current stays as it is. */
export function metinYayinla(db: Veritabani, metin: YeniMetin, simdi: number): void {
  const sha256 = createHash('sha256').update(metin.bodyMd).digest('hex')
  const onceki = guncelMetinler(db).find(({ docKey }) => docKey === metin.docKey)
  if (onceki?.sha256 === sha256) return
  const version = (onceki?.version ?? 0) + 1
  db.ekle('legal_documents', { ...metin, version, sha256, publishedAt: iso(simdi) })
}

/** The newest version of every text. */
export const guncelMetinler = (db: Veritabani) =>
  db
    .hepsi<Omit<LegalDocument, 'changeNote'> & { changeNote: string | null }>(
      `SELECT docKey, version, sha256, title, changeNote, publishedAt FROM legal_documents m
       WHERE version = (SELECT max(version) FROM legal_documents WHERE docKey = m.docKey)
       ORDER BY (SELECT rowid FROM legal_documents WHERE docKey = m.docKey AND version = 1)`,
    )
    .map(
      ({ changeNote, ...metin }): LegalDocument => ({
        ...metin,
        ...(changeNote && { changeNote }),
      }),
    )

function bekleyenler(db: Veritabani, userId: string, roller: readonly Rol[]): LegalDocument[] {
  const gereken = new Set(roller.flatMap((rol) => GEREKENLER[rol]))
  return guncelMetinler(db).filter(
    ({ docKey, version }) =>
      gereken.has(docKey) &&
      !db.tek(
        'SELECT 1 FROM legal_acceptances WHERE userId = ? AND docKey = ? AND version = ?',
        userId,
        docKey,
        version,
      ),
  )
}

/** The hash ties what somebody was shown to the very text, in whichever version. */
export function yayinlanmisOlmali(
  db: Veritabani,
  { docKey, version, sha256 }: LegalAcceptItem,
): void {
  const metin = db.tek(
    'SELECT 1 FROM legal_documents WHERE docKey = ? AND version = ? AND sha256 = ?',
    docKey,
    version,
    sha256,
  )
  if (!metin) {
    throw new SunucuHatasi(
      400,
      'metin_degisti',
      'Metinlerden biri bu sırada güncellendi. Sayfayı yenileyip yeniden okuyun.',
    )
  }
}

/** Accepting again is no error. */
export function onaylariYaz(
  db: Veritabani,
  onay: { userId: string; items: readonly LegalAcceptItem[]; shopId?: string },
  simdi: number,
): void {
  for (const metin of onay.items) {
    yayinlanmisOlmali(db, metin)
    db.yaz(
      'INSERT OR IGNORE INTO legal_acceptances VALUES (?, ?, ?, ?, ?)',
      onay.userId,
      metin.docKey,
      metin.version,
      onay.shopId ?? '',
      iso(simdi),
    )
  }
}

/** A shop can't be registered around the texts that its owner must accept. */
export function sahipOnaylariTamOlmali(db: Veritabani, userId: string): void {
  if (bekleyenler(db, userId, ['owner']).length > 0) {
    throw new SunucuHatasi(
      400,
      'onay_eksik',
      'Devam etmek için güncel sözleşmeleri okuyup onaylayın.',
    )
  }
}

export const sozlesmeAilesi: Aile = {
  sema: SEMA,
  yollar(yol) {
    yol.acik(
      'GET',
      '/legal/current',
      {},
      ({ db }): SozlesmelerCevabi => ({ documents: guncelMetinler(db) }),
    )

    yol.acik('GET', '/legal/:docKey/:version', {}, ({ db, yol }): SozlesmeIcerigi => {
      const metin = db.tek<SozlesmeIcerigi>(
        `SELECT version, publishedAt, bodyMd, sha256 FROM legal_documents
         WHERE docKey = ? AND version = ?`,
        yol.docKey,
        Number(yol.version),
      )
      if (!metin) throw bulunamadi('Bu metin bulunamadı.')
      return metin
    })

    yol.hesap('GET', '/legal/pending', {}, ({ db, kullaniciId }): SozlesmelerCevabi => {
      const uyelikler = db.hepsi<{ role: Rol }>(
        'SELECT role FROM members WHERE userId = ? AND active = 1',
        kullaniciId,
      )
      const roller = uyelikler.map(({ role }) => role)
      return { documents: bekleyenler(db, kullaniciId, roller) }
    })

    yol.hesap('POST', '/legal/accept', { govde: AcceptLegalBody }, (istek) => {
      const { db, simdi, kullaniciId: userId, govde } = istek
      if (govde.shopId && !uyelikBul(db, govde.shopId, userId)) {
        throw yetkisiz('Bu işletmenin üyesi değilsiniz.')
      }
      onaylariYaz(db, { userId, ...govde }, simdi)
    })
  },
}
