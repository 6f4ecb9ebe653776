import { z } from 'zod'
import { PhoneField, type SendCustomSmsBody } from '@/contract'
import { type GidenMesaj, SMS_RED_METNI, servisSmsMetni, smsFiltre } from '@/domain'
import { gonder, gonderildi } from '../giden'
import { alanHatasi, cakisma } from '../hata'
import { isletmeOku } from '../isletme'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { siradakiAn } from '../zaman'
import { type KayitYeri, kayitBul } from './kayit'

/** Text messages that shops wrote themselves. Whom they went to and what they said is sealed. */
export const MESAJ_SEMASI = `
  CREATE TABLE shop_messages (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    ticketId TEXT REFERENCES service_tickets (id), createdAt TEXT NOT NULL,
    failed INTEGER NOT NULL DEFAULT 0, keyVersion INTEGER NOT NULL, enc TEXT NOT NULL);
  CREATE INDEX shop_messages_ticket ON shop_messages (ticketId);
`

export const TakipSmsGovdesi = z.object({ phone: PhoneField })

/** Tells the customer where the repair stands, and how to follow it. */
export function takipSmsGonder(
  db: Veritabani,
  yeri: KayitYeri,
  recipient: string,
  simdi: number,
): void {
  const { shopId, status, code } = kayitBul(db, yeri)
  const text = servisSmsMetni({ status, code, shopName: isletmeOku(db, shopId).name })
  gonder(db, { channel: 'sms', recipient, text }, simdi)
}

/** Sends what passes the filter, and the same message only once. */
export function mesajGonder(
  db: Veritabani,
  shopId: string,
  { id, phone, text, refId, keyVersion, enc }: SendCustomSmsBody,
  simdi: number,
): void {
  const alanlar = { shopId, ticketId: refId ? kayitBul(db, { shopId, id: refId }).id : null }
  const zatenGitti = zatenKayitli(db, 'shop_messages', id, alanlar, BASKA_MESAJ)
  const mesaj = smsFiltre({ metin: text, shopName: isletmeOku(db, shopId).name })
  if (!mesaj.ok) throw alanHatasi('text', SMS_RED_METNI[mesaj.neden])
  const sms = { channel: 'sms', recipient: phone, text: mesaj.metin } as const
  if (zatenGitti) {
    if (gonderildi(db, sms, 0)) return
    throw cakisma('baska_bilgiyle_kayitli', BASKA_MESAJ)
  }
  gonder(db, sms, simdi)
  const createdAt = siradakiAn(db, shopId, simdi)
  db.ekle('shop_messages', { id, ...alanlar, createdAt, keyVersion, enc })
}

const BASKA_MESAJ = 'Bu mesaj ilk yazdığınız haliyle gönderilmiş. Yenisi için bir daha gönderin.'

/** The newest first. */
export const kaydinMesajlari = (db: Veritabani, yeri: KayitYeri): GidenMesaj[] =>
  db
    .hepsi<Omit<GidenMesaj, 'failed'> & { failed: number }>(
      `SELECT id, enc, createdAt, failed FROM shop_messages WHERE ticketId = ?
       ORDER BY createdAt DESC`,
      kayitBul(db, yeri).id,
    )
    .map((mesaj) => ({ ...mesaj, failed: Boolean(mesaj.failed) }))
