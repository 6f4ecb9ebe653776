import { randomUUID } from 'node:crypto'
import { MarkReadBody, NotificationListQuery } from '@/contract'
import {
  type BildirimVerisi,
  bildirimVerisi,
  type GelenBildirim,
  type GelenSayfasi,
} from '@/domain'
import { type BildirimTuru, notificationText } from './bildirimMetni'
import { gonder } from './giden'
import type { Veritabani } from './veritabani'
import { type Uyelik, uyelikBul } from './yetki'
import type { Aile } from './yollar'
import { iso, siradakiAn } from './zaman'

/** News for people: the shop's inbox, and the pushes that announce them. */

const SEMA = `
  CREATE TABLE notifications (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), kind TEXT NOT NULL,
    title TEXT NOT NULL, body TEXT NOT NULL, payload TEXT NOT NULL, createdAt TEXT NOT NULL,
    UNIQUE (shopId, createdAt));
  CREATE TABLE notification_recipients (
    notificationId TEXT NOT NULL REFERENCES notifications (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, readAt TEXT,
    PRIMARY KEY (userId, notificationId));
  CREATE INDEX notifications_unread ON notification_recipients (userId, notificationId)
    WHERE readAt IS NULL;
`

interface Bildirim {
  kind: BildirimTuru
  /** What the text needs, and the ids of the record that the notification opens. */
  veri?: Record<string, unknown>
}

interface IsletmeBildirimi extends Bildirim {
  shop: string
  /** Which members it is for. Left out: all of them. */
  kime?: (uye: Uyelik & { userId: string }) => boolean
  /** The session whose phone has brought the news itself, and isn't told of it. */
  getiren?: string
}

/** Writes a notification into a shop's inbox and pushes it to the phones of those it is for. */
export function bildir(db: Veritabani, bildirim: IsletmeBildirimi, simdi: number): void {
  const { shop, kind, veri = {}, kime = () => true, getiren } = bildirim
  const alicilar = db
    .hepsi<{ userId: string }>('SELECT userId FROM members WHERE shopId = ? AND active = 1', shop)
    .filter(({ userId }) => {
      const uyelik = uyelikBul(db, shop, userId)
      return uyelik && kime({ ...uyelik, userId })
    })
  if (alicilar.length === 0) return

  const okunan = telefonunOkuyacagi({ ...veri, id: randomUUID(), kind, shop })
  const metin = notificationText(kind, veri)
  db.ekle('notifications', {
    id: okunan.id,
    shopId: shop,
    kind,
    ...metin,
    payload: JSON.stringify(okunan.payload),
    createdAt: siradakiAn(db, shop, simdi),
  })
  for (const { userId } of alicilar) {
    db.ekle('notification_recipients', { notificationId: okunan.id, userId })
    pushGonder(db, userId, okunan, metin, simdi, getiren)
  }
}

/** Tells a user something about their own account. It has no inbox, only the push. */
export function hesabaBildir(
  db: Veritabani,
  userId: string,
  { kind, veri = {} }: Bildirim,
  simdi: number,
): void {
  const okunan = telefonunOkuyacagi({ ...veri, id: randomUUID(), kind, shop: undefined })
  pushGonder(db, userId, okunan, notificationText(kind, veri), simdi)
}

/** Keeps what the app takes from a notification: its ids. The rest of the data is for the text. */
function telefonunOkuyacagi(veri: Record<string, unknown>): BildirimVerisi {
  // The app would take a text named "body" for the whole of the data.
  const okunan = bildirimVerisi({ ...veri, body: undefined })
  if (!okunan) throw new Error(`The app can't read this notification: ${veri.kind}`)
  return okunan
}

function pushGonder(
  db: Veritabani,
  userId: string,
  { payload, ...kimlik }: BildirimVerisi,
  { title, body }: { title: string; body: string },
  simdi: number,
  getiren = '',
): void {
  const data = JSON.stringify({ ...kimlik, ...payload })
  const jetonlar = db.hepsi<{ token: string }>(
    'SELECT token FROM push_tokens WHERE userId = ? AND sessionId <> ?',
    userId,
    getiren,
  )
  for (const { token } of jetonlar) {
    gonder(db, { channel: 'push', recipient: token, text: `${title}\n${body}`, data }, simdi)
  }
}

export const bildirimAilesi: Aile = {
  sema: SEMA,
  yollar(yol) {
    yol.isletme(
      'GET',
      '/notifications',
      { sorgu: NotificationListQuery },
      (istek): GelenSayfasi => {
        const { db, isletmeId, kullaniciId, sorgu } = istek
        const notifications = db.hepsi<Omit<GelenBildirim, 'payload'> & { payload: string }>(
          `SELECT id, kind, title, body, payload, createdAt, readAt
           FROM notifications JOIN notification_recipients ON notificationId = id
           WHERE shopId = ? AND userId = ? AND createdAt < ? AND (readAt IS NULL OR ?)
           ORDER BY createdAt DESC LIMIT ?`,
          isletmeId,
          kullaniciId,
          sorgu.before ? iso(Date.parse(sorgu.before)) : '9',
          !sorgu.unread,
          sorgu.limit,
        )
        const okunmamis = db.tek<{ adet: number }>(
          `SELECT count(*) AS adet FROM notifications JOIN notification_recipients
           ON notificationId = id WHERE shopId = ? AND userId = ? AND readAt IS NULL`,
          isletmeId,
          kullaniciId,
        )
        return {
          notifications: notifications.map((satir) => ({
            ...satir,
            payload: JSON.parse(satir.payload),
          })),
          unread: okunmamis?.adet ?? 0,
        }
      },
    )

    yol.isletme('POST', '/notifications/read', { govde: MarkReadBody }, (istek) => {
      const { db, simdi, isletmeId, kullaniciId, govde } = istek
      db.yaz(
        `UPDATE notification_recipients SET readAt = ?
         WHERE userId = ? AND readAt IS NULL AND notificationId IN (
           SELECT id FROM notifications WHERE shopId = ?
           AND (? OR id IN (SELECT value FROM json_each(?))))`,
        iso(simdi),
        kullaniciId,
        isletmeId,
        govde.all,
        JSON.stringify(govde.ids ?? []),
      )
    })
  },
}
