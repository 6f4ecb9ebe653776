import type { AdViewBody } from '@/contract'
import { bugun, gunKaydir, type ReklamKaydi } from '@/domain'
import { ayarOku } from '../genel'
import type { Veritabani } from '../veritabani'
import type { Istek } from '../yollar'
import { GUN, iso } from '../zaman'

/** Credits that keep a shop's places in front. They are loaded by hand and spent by being seen. */
export const REKLAM_SEMASI = `
  CREATE TABLE shop_ads (
    shopId TEXT PRIMARY KEY REFERENCES shops (id), credits INTEGER NOT NULL DEFAULT 0,
    paused INTEGER NOT NULL DEFAULT 0, unpaidViews INTEGER NOT NULL DEFAULT 0);
  CREATE TABLE shop_ad_days (
    shopId TEXT NOT NULL REFERENCES shops (id), day TEXT NOT NULL, views INTEGER NOT NULL,
    PRIMARY KEY (shopId, day));
  CREATE TABLE shop_ad_moves (
    shopId TEXT NOT NULL REFERENCES shops (id), at TEXT NOT NULL, delta INTEGER NOT NULL,
    note TEXT, balance INTEGER NOT NULL, spentOn TEXT, PRIMARY KEY (shopId, at));
  CREATE TABLE shop_ad_viewers (
    caller TEXT NOT NULL, placeId TEXT NOT NULL, at INTEGER NOT NULL,
    PRIMARY KEY (caller, placeId)) WITHOUT ROWID;
  CREATE INDEX shop_ad_viewers_at ON shop_ad_viewers (at);
`

const GUN_SAYISI = 30

export function reklamKaydi(db: Veritabani, shopId: string, simdi: number): ReklamKaydi {
  const reklam = db.tek<{ credits: number; paused: number }>(
    'SELECT credits, paused FROM shop_ads WHERE shopId = ?',
    shopId,
  )
  const gorulmeler = new Map(
    db
      .hepsi<{ day: string; views: number }>(
        'SELECT day, views FROM shop_ad_days WHERE shopId = ?',
        shopId,
      )
      .map(({ day, views }) => [day, views]),
  )
  const bugunku = bugun(simdi)
  return {
    credits: reklam?.credits ?? 0,
    paused: Boolean(reklam?.paused),
    viewsPerCredit: ayarOku(db, 'reklam').viewsPerCredit,
    days: Array.from({ length: GUN_SAYISI }, (_, i) => ({
      views: gorulmeler.get(gunKaydir(bugunku, i + 1 - GUN_SAYISI)) ?? 0,
    })),
    places: db.hepsi(
      'SELECT id, name, il, ilce FROM listed_places WHERE shopId = ? ORDER BY name',
      shopId,
    ),
    ledger: db.hepsi(
      'SELECT at, delta, note, balance FROM shop_ad_moves WHERE shopId = ? ORDER BY at DESC',
      shopId,
    ),
  }
}

export function reklamiDurdur(db: Veritabani, shopId: string, paused: boolean): void {
  db.yaz(
    `INSERT INTO shop_ads (shopId, paused) VALUES (?, ?)
     ON CONFLICT DO UPDATE SET paused = excluded.paused`,
    shopId,
    paused,
  )
}

interface Kredi {
  delta: number
  note: string | null
}

/** The operator loads credits, or takes back what is left of them. */
export function krediYaz(
  db: Veritabani,
  shopId: string,
  { delta, note }: Kredi,
  simdi: number,
): void {
  db.islem(() => {
    db.yaz('INSERT OR IGNORE INTO shop_ads (shopId) VALUES (?)', shopId)
    const eski = kalanKredi(db, shopId)
    const balance = Math.max(eski + delta, 0)
    if (balance === eski) return
    db.yaz('UPDATE shop_ads SET credits = ? WHERE shopId = ?', balance, shopId)
    const at = hareketAni(db, shopId, simdi)
    db.ekle('shop_ad_moves', { shopId, at, delta: balance - eski, note, balance })
  })
}

const kalanKredi = (db: Veritabani, shopId: string) =>
  db.tek<{ credits: number }>('SELECT credits FROM shop_ads WHERE shopId = ?', shopId)?.credits ?? 0

/** Moves are told apart by their moment. */
function hareketAni(db: Veritabani, shopId: string, simdi: number): string {
  const son = db.tek<{ at: string | null }>(
    'SELECT max(at) AS at FROM shop_ad_moves WHERE shopId = ?',
    shopId,
  )
  return iso(Math.max(simdi, son?.at ? Date.parse(son.at) + 1 : 0))
}

// --- Being seen

/** Anybody may report views, so one caller counts once for a place in so long a time. */
const GORULME_ARASI = GUN

type Gorulme = Pick<Istek<AdViewBody>, 'db' | 'simdi' | 'arayan' | 'govde'>

export function gorulmeleriSay({ db, simdi, arayan, govde }: Gorulme): void {
  db.yaz('DELETE FROM shop_ad_viewers WHERE at <= ?', simdi - GORULME_ARASI)
  const sponsorlular = db.hepsi<{ id: string; shopId: string }>(
    `SELECT id, shopId FROM listed_places
     WHERE sponsored AND id IN (SELECT value FROM json_each(?))`,
    JSON.stringify(govde.placeIds),
  )
  for (const { id, shopId } of sponsorlular) {
    const yeni = db.yaz('INSERT OR IGNORE INTO shop_ad_viewers VALUES (?, ?, ?)', arayan, id, simdi)
    if (yeni) gorulmeYaz(db, shopId, simdi)
  }
}

function gorulmeYaz(db: Veritabani, shopId: string, simdi: number): void {
  const gun = bugun(simdi)
  const reklam = db.tek<{ unpaidViews: number }>(
    `UPDATE shop_ads SET unpaidViews = unpaidViews + 1 WHERE shopId = ? AND credits > 0
     RETURNING unpaidViews`,
    shopId,
  )
  if (!reklam) return
  db.yaz(
    `INSERT INTO shop_ad_days (shopId, day, views) VALUES (?, ?, 1)
     ON CONFLICT DO UPDATE SET views = views + 1`,
    shopId,
    gun,
  )
  if (reklam.unpaidViews >= ayarOku(db, 'reklam').viewsPerCredit) krediHarca(db, shopId, gun, simdi)
}

/** What a day's views cost is one move, unless credits were loaded in between. */
function krediHarca(db: Veritabani, shopId: string, spentOn: string, simdi: number): void {
  db.yaz('UPDATE shop_ads SET credits = credits - 1, unpaidViews = 0 WHERE shopId = ?', shopId)
  const eklendi = db.yaz(
    `UPDATE shop_ad_moves SET delta = delta - 1, balance = balance - 1 WHERE spentOn = ?2
     AND shopId = ?1 AND at = (SELECT max(at) FROM shop_ad_moves WHERE shopId = ?1)`,
    shopId,
    spentOn,
  )
  if (eklendi) return
  db.ekle('shop_ad_moves', {
    shopId,
    at: hareketAni(db, shopId, simdi),
    delta: -1,
    note: 'Görüntülenmeler',
    balance: kalanKredi(db, shopId),
    spentOn,
  })
}
