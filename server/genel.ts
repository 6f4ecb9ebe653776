import { LinkBody, OpenBody, SourceBody } from '@/contract'
import { type DestekBilgisi, SITE_ADRESI, type SurumPolitikasi } from '@/domain'
import type { Veritabani } from './veritabani'
import type { Aile } from './yollar'
import { iso } from './zaman'

/** What every phone asks, whoever holds it: support, supported versions, where it came from. */

const SEMA = `
  CREATE TABLE settings (key TEXT PRIMARY KEY, value TEXT NOT NULL);
  CREATE TABLE installs (
    id TEXT PRIMARY KEY, platform TEXT, appVersion TEXT, lastOpenedAt TEXT, source TEXT,
    inviteCode TEXT, via TEXT, userId TEXT REFERENCES users (id) ON DELETE SET NULL);
`

interface Ayarlar {
  destek: DestekBilgisi
  surum: SurumPolitikasi
  reklam: { viewsPerCredit: number }
}

const VARSAYILAN: Ayarlar = {
  destek: { whatsapp: '+905000000000', hours: 'Hafta içi 09.00–18.00' },
  surum: {
    minBuild: 0,
    latestBuild: 0,
    latestVersion: null,
    message: null,
    updateUrl: `${SITE_ADRESI}/indir/varnocu.apk`,
  },
  reklam: { viewsPerCredit: 10 },
}

export function ayarOku<K extends keyof Ayarlar>(db: Veritabani, ad: K): Ayarlar[K] {
  const kayit = db.tek<{ value: string }>('SELECT value FROM settings WHERE key = ?', ad)
  return kayit ? JSON.parse(kayit.value) : VARSAYILAN[ad]
}

/** Sets what the people behind the service decide: the support contact, what an ad costs. */
export function ayarYaz<K extends keyof Ayarlar>(
  db: Veritabani,
  ad: K,
  deger: Partial<Ayarlar[K]>,
): void {
  const value = JSON.stringify({ ...ayarOku(db, ad), ...deger })
  db.yaz('INSERT OR REPLACE INTO settings VALUES (?, ?)', ad, value)
}

export const genelAilesi: Aile = {
  sema: SEMA,
  yollar(yol) {
    yol.hesap('GET', '/destek', {}, ({ db }): DestekBilgisi => ayarOku(db, 'destek'))
    yol.acik('GET', '/surum/android', {}, ({ db }): SurumPolitikasi => ayarOku(db, 'surum'))

    yol.acik('POST', '/kaynak/acilis', { govde: OpenBody }, ({ db, simdi, govde }) => {
      db.yaz(
        `INSERT INTO installs (id, platform, appVersion, lastOpenedAt) VALUES (?, ?, ?, ?)
         ON CONFLICT DO UPDATE SET platform = excluded.platform,
           appVersion = excluded.appVersion, lastOpenedAt = excluded.lastOpenedAt`,
        govde.installId,
        govde.platform,
        govde.appVersion,
        iso(simdi),
      )
    })
    // The first source that an installation names is the one that counts.
    yol.acik('POST', '/kaynak/secim', { govde: SourceBody }, ({ db, govde }) => {
      db.yaz(
        `INSERT INTO installs (id, source, inviteCode, via) VALUES (?, ?, ?, ?)
         ON CONFLICT DO UPDATE SET source = excluded.source, inviteCode = excluded.inviteCode,
           via = excluded.via WHERE source IS NULL`,
        govde.installId,
        govde.source,
        govde.inviteCode,
        govde.via,
      )
    })
    yol.hesap('POST', '/me/kaynak/bagla', { govde: LinkBody }, ({ db, kullaniciId, govde }) => {
      db.yaz(
        `INSERT INTO installs (id, userId) VALUES (?, ?)
         ON CONFLICT DO UPDATE SET userId = excluded.userId`,
        govde.installId,
        kullaniciId,
      )
    })
  },
}
