import {
  EmailCodeBody,
  EmailLoginBody,
  EmailRegisterBody,
  EmailResetBody,
  EmailResetConfirmBody,
  OtpRequestBody,
  OtpVerifyBody,
  RefreshBody,
} from '@/contract'
import type { GirisCevabi, JetonCevabi, KodCevabi, KullaniciCevabi } from '@/domain'
import { SunucuHatasi } from '../hata'
import { oturumKapat, oturumlariKapat, oturumYenile } from '../oturum'
import { hakkiVar, haklariYenile } from '../sinir'
import type { Veritabani } from '../veritabani'
import type { Yollar } from '../yollar'
import { DAKIKA } from '../zaman'
import { kodDogrula, kodGonder } from './kod'
import { girisCevabi, kullaniciBulVeyaAc, kullaniciOku } from './kullanici'
import { sifreDogru, sifreOzeti } from './sifre'

const SIFRE_SINIRI = { enCok: 10, sureMs: 15 * DAKIKA }

export function girisYollari(yol: Yollar): void {
  yol.acik(
    'POST',
    '/auth/otp',
    { govde: OtpRequestBody },
    ({ db, simdi, govde }): KodCevabi =>
      kodGonder(db, { amac: 'giris', alici: govde.phone }, simdi),
  )
  yol.acik('POST', '/auth/verify', { govde: OtpVerifyBody }, (istek): GirisCevabi => {
    const { db, simdi, govde } = istek
    kodDogrula(db, { amac: 'giris', alici: govde.phone, ...govde }, simdi)
    const id = kullaniciBulVeyaAc(db, 'phone', govde.phone, simdi)
    return girisCevabi(db, id, simdi, govde.deviceLabel)
  })

  // An address that has an account and one that hasn't are answered alike, so nobody learns which.
  yol.acik('POST', '/auth/email/register', { govde: EmailRegisterBody }, (istek): KodCevabi => {
    const { email, password } = istek.govde
    return kodGonder(
      istek.db,
      { amac: 'kayit', alici: email, sifreOzeti: sifreOzeti(password) },
      istek.simdi,
    )
  })
  yol.acik('POST', '/auth/email/verify', { govde: EmailCodeBody }, (istek): GirisCevabi => {
    const { db, simdi, govde } = istek
    const kod = kodDogrula(db, { amac: 'kayit', alici: govde.email, ...govde }, simdi)
    return yeniSifreyleGir(db, { ...govde, sifreOzeti: kod.passwordHash }, simdi)
  })
  yol.acik(
    'POST',
    '/auth/email/reset',
    { govde: EmailResetBody },
    ({ db, simdi, govde }): KodCevabi =>
      kodGonder(db, { amac: 'sifre', alici: govde.email }, simdi),
  )
  yol.acik(
    'POST',
    '/auth/email/reset/confirm',
    { govde: EmailResetConfirmBody },
    ({ db, simdi, govde }): GirisCevabi => {
      kodDogrula(db, { amac: 'sifre', alici: govde.email, ...govde }, simdi)
      return yeniSifreyleGir(db, { ...govde, sifreOzeti: sifreOzeti(govde.password) }, simdi)
    },
  )
  yol.acik('POST', '/auth/email/login', { govde: EmailLoginBody }, (istek): GirisCevabi => {
    const { db, simdi, govde } = istek
    const id = sifreyleBul(db, govde.email, govde.password, simdi)
    return girisCevabi(db, id, simdi, govde.deviceLabel)
  })

  yol.acik(
    'POST',
    '/auth/refresh',
    { govde: RefreshBody },
    ({ db, simdi, govde }): JetonCevabi => oturumYenile(db, govde.refreshToken, simdi),
  )
  yol.acik('POST', '/auth/logout', { govde: RefreshBody }, ({ db, govde }) =>
    oturumKapat(db, govde.refreshToken),
  )
  yol.hesap(
    'GET',
    '/auth/me',
    {},
    ({ db, kullaniciId }): KullaniciCevabi => ({ user: kullaniciOku(db, kullaniciId) }),
  )
}

/** Whoever changes a password may have lost a phone: every older session ends. */
function yeniSifreyleGir(
  db: Veritabani,
  giris: { email: string; sifreOzeti: string | null; deviceLabel?: string },
  simdi: number,
): GirisCevabi {
  const id = kullaniciBulVeyaAc(db, 'email', giris.email, simdi)
  db.yaz('UPDATE users SET passwordHash = ? WHERE id = ?', giris.sifreOzeti, id)
  oturumlariKapat(db, id)
  haklariYenile(db, `sifre:${giris.email}`)
  return girisCevabi(db, id, simdi, giris.deviceLabel)
}

function sifreyleBul(db: Veritabani, email: string, sifre: string, simdi: number): string {
  if (!hakkiVar(db, `sifre:${email}`, SIFRE_SINIRI, simdi)) {
    throw new SunucuHatasi(
      429,
      'cok_deneme',
      'Çok fazla deneme yapıldı. 15 dakika sonra deneyin ya da şifrenizi yenileyin.',
    )
  }
  const hesap = db.tek<{ id: string; passwordHash: string | null }>(
    'SELECT id, passwordHash FROM users WHERE email = ?',
    email,
  )
  if (!sifreDogru(sifre, hesap?.passwordHash) || !hesap) {
    throw new SunucuHatasi(400, 'giris_yanlis', 'E-posta adresi ya da şifre yanlış.').yazilanlarla()
  }
  haklariYenile(db, `sifre:${email}`)
  return hesap.id
}
