import type { Veritabani } from './veritabani'
import { SAAT } from './zaman'

/**
 * What leaves the server: codes, text messages, e-mails and pushes. It stands in for the phone and
 * mail networks, so it holds codes in the clear, but only for a short while.
 */

export const GIDEN_SEMASI = `
  CREATE TABLE outbox (
    id INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT NOT NULL, recipient TEXT NOT NULL,
    text TEXT NOT NULL, data TEXT, sentAt INTEGER NOT NULL);
  CREATE INDEX outbox_recipient ON outbox (recipient);
`
const SAKLANAN_MS = SAAT

interface Gonderi {
  channel: 'sms' | 'eposta' | 'push'
  /** Phone number, e-mail address or push token. */
  recipient: string
  text: string
  /** What a push carries for the app, as JSON. */
  data?: string
}

interface Giden extends Gonderi {
  id: number
  sentAt: number
}

export function gonder(db: Veritabani, gonderi: Gonderi, simdi: number): void {
  db.yaz('DELETE FROM outbox WHERE sentAt < ?', simdi - SAKLANAN_MS)
  db.ekle('outbox', { ...gonderi, sentAt: simdi })
}

/** The same words have gone to the same person since then. */
export const gonderildi = (
  db: Veritabani,
  { channel, recipient, text }: Gonderi,
  ilkAn: number,
): boolean =>
  db.tek(
    'SELECT 1 FROM outbox WHERE channel = ? AND recipient = ? AND text = ? AND sentAt >= ?',
    channel,
    recipient,
    text,
    ilkAn,
  ) !== undefined

/** Everything sent after the entry with this id, oldest first. */
export const gidenler = (db: Veritabani, sonId = 0) =>
  db.hepsi<Giden>('SELECT * FROM outbox WHERE id > ? ORDER BY id', sonId)

/** For the terminal. Anybody may have written some of it, so it says nothing to the terminal itself. */
export const gidenSatiri = ({ channel, recipient, text }: Gonderi) =>
  `${channel} → ${recipient}: ${text}`.replace(/\p{Cc}+/gu, ' ')

/** The newest code that went to a phone number or an e-mail address. */
export function sonKod(db: Veritabani, alici: string): string | undefined {
  const mesajlar = db.hepsi<Giden>(
    'SELECT * FROM outbox WHERE recipient = ? ORDER BY id DESC',
    alici,
  )
  return mesajlar.map(({ text }) => /\b\d{6}\b/.exec(text)?.[0]).find(Boolean)
}
