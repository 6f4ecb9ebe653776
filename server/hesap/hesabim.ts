import {
  AddEmailBody,
  AddEmailConfirmBody,
  AddPhoneBody,
  AddPhoneConfirmBody,
  DeleteAccountBody,
  PushTokenBody,
  PushTokenRemoveBody,
  SetNameBody,
} from '@/contract'
import type { KodCevabi, KullaniciCevabi } from '@/domain'
import { cakisma } from '../hata'
import type { Yollar } from '../yollar'
import { kodDogrula, kodGonder } from './kod'
import { iletisimEkle, iletisimiBosOlmali, kullaniciOku } from './kullanici'
import { sifreOzeti } from './sifre'

/** A token belongs to the phone's last session and goes with it. */
export const PUSH_SEMASI = `
  CREATE TABLE push_tokens (
    token TEXT PRIMARY KEY, platform TEXT NOT NULL,
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    sessionId TEXT NOT NULL REFERENCES sessions (id) ON DELETE CASCADE);
  CREATE INDEX push_tokens_user ON push_tokens (userId);
  CREATE INDEX push_tokens_session ON push_tokens (sessionId);
`

/** The number or address may be a stranger's: many accounts may send no more there than one. */
const UYELER = 'uyeler'

export function hesabimYollari(yol: Yollar): void {
  yol.hesap('POST', '/me/name', { govde: SetNameBody }, (istek): KullaniciCevabi => {
    const { db, kullaniciId, govde } = istek
    db.yaz('UPDATE users SET name = ? WHERE id = ?', govde.name || null, kullaniciId)
    return { user: kullaniciOku(db, kullaniciId) }
  })

  yol.hesap('POST', '/me/phone', { govde: AddPhoneBody }, (istek): KodCevabi => {
    const { db, simdi, kullaniciId, govde } = istek
    iletisimiBosOlmali(db, kullaniciId, 'phone')
    const amac = `telefon:${kullaniciId}`
    return kodGonder(db, { amac, alici: govde.phone, isteyen: UYELER }, simdi)
  })
  yol.hesap(
    'POST',
    '/me/phone/verify',
    { govde: AddPhoneConfirmBody },
    (istek): KullaniciCevabi => {
      const { db, simdi, kullaniciId, govde } = istek
      kodDogrula(db, { amac: `telefon:${kullaniciId}`, alici: govde.phone, ...govde }, simdi)
      iletisimEkle(db, kullaniciId, 'phone', govde.phone)
      return { user: kullaniciOku(db, kullaniciId) }
    },
  )

  yol.hesap('POST', '/me/email', { govde: AddEmailBody }, (istek): KodCevabi => {
    const { db, simdi, kullaniciId, govde } = istek
    iletisimiBosOlmali(db, kullaniciId, 'email')
    const ozet = sifreOzeti(govde.password)
    const amac = `eposta:${kullaniciId}`
    const kime = { amac, alici: govde.email, isteyen: UYELER }
    return kodGonder(db, { ...kime, sifreOzeti: ozet }, simdi)
  })
  yol.hesap(
    'POST',
    '/me/email/verify',
    { govde: AddEmailConfirmBody },
    (istek): KullaniciCevabi => {
      const { db, simdi, kullaniciId, govde } = istek
      const amac = `eposta:${kullaniciId}`
      const kod = kodDogrula(db, { amac, alici: govde.email, ...govde }, simdi)
      iletisimEkle(db, kullaniciId, 'email', govde.email)
      db.yaz('UPDATE users SET passwordHash = ? WHERE id = ?', kod.passwordHash, kullaniciId)
      return { user: kullaniciOku(db, kullaniciId) }
    },
  )

  yol.hesap('POST', '/me/delete', { govde: DeleteAccountBody }, ({ db, kullaniciId }) => {
    if (db.tek('SELECT 1 FROM members WHERE userId = ? AND active = 1', kullaniciId)) {
      throw cakisma(
        'isletmeye_bagli',
        'Hesabınız bir işletmeye bağlı olduğu için buradan silinemez. Silme talebi gönderin.',
      )
    }
    // Sessions and everything else of this person's own follow by their foreign keys.
    db.yaz('DELETE FROM users WHERE id = ?', kullaniciId)
  })

  yol.hesap('PUT', '/me/push-token', { govde: PushTokenBody }, (istek) => {
    const { db, kullaniciId: userId, oturumId: sessionId, govde } = istek
    db.yaz('DELETE FROM push_tokens WHERE token = ?', govde.token)
    db.ekle('push_tokens', { token: govde.token, platform: govde.platform, userId, sessionId })
  })
  yol.hesap('POST', '/me/push-token/remove', { govde: PushTokenRemoveBody }, (istek) => {
    const { db, oturumId, govde } = istek
    // A sign-out may take its time to get here, when the phone already has a new session.
    db.yaz('DELETE FROM push_tokens WHERE token = ? AND sessionId = ?', govde.token, oturumId)
  })
}
