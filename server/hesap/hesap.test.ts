import { beforeEach, expect, it } from 'vitest'
import { sonKod } from '../giden'
import { type Cevap, sunucuDene } from '../sinama'
import { DAKIKA, SAAT } from '../zaman'

const TELEFON = '+905321112233'
const EPOSTA = 'ayse@ornek.com'
const SIFRE = 'uzun bir şifre'

let sunucu: ReturnType<typeof sunucuDene>
beforeEach(() => {
  sunucu = sunucuDene()
})

async function kodIste(yol: string, govde: { phone?: string; email?: string; password?: string }) {
  const { govde: cevap } = await sunucu.misafir('POST', yol, govde)
  const alici = (govde.phone ?? govde.email) as string
  return { challengeId: cevap.challengeId, code: sonKod(sunucu.db, alici) as string }
}

const ben = async ({ govde }: Cevap) =>
  (await sunucu.jetonla(govde.accessToken)('GET', '/auth/me')).govde.user

async function telefonlaGir() {
  const kod = await kodIste('/auth/otp', { phone: TELEFON })
  return sunucu.misafir('POST', '/auth/verify', { ...kod, phone: TELEFON })
}

async function epostaylaKaydol() {
  const kod = await kodIste('/auth/email/register', { email: EPOSTA, password: SIFRE })
  return sunucu.misafir('POST', '/auth/email/verify', { ...kod, email: EPOSTA })
}

async function saglayiciylaGir(email: string) {
  const { misafir } = sunucu
  const baslat = { provider: 'google', target: 'mobil' }
  const { url, binder } = (await misafir('POST', '/auth/oauth/baslat', baslat)).govde
  const secim = new URL(url.replace('/sayfa?', '/secim?'))
  secim.searchParams.set('eposta', email)
  // The window that the app opened hands the return address over in a script.
  secim.searchParams.set('pencere', '1')
  const donus = (await misafir('GET', secim.href)).govde
  const code = /varnocu:\/\/oauth\?kod=([\w-]{43})/.exec(donus)?.[1]
  return { code, binder }
}

it('opens one account per phone number and per address', async () => {
  const telefon = await ben(await telefonlaGir())
  expect(telefon).toMatchObject({ phone: TELEFON, email: null, name: null })
  expect(await ben(await telefonlaGir())).toEqual(telefon)

  const eposta = await ben(await epostaylaKaydol())
  expect(eposta.email).toBe(EPOSTA)
  const giris = await sunucu.misafir('POST', '/auth/email/login', {
    email: ' Ayse@Ornek.com ',
    password: SIFRE,
  })
  expect(await ben(giris)).toEqual(eposta)
})

it('signs in through a provider, once and only on the phone that started', async () => {
  const { code, binder } = await saglayiciylaGir(EPOSTA)
  const baskaBinder = (await saglayiciylaGir(EPOSTA)).binder
  const tamamla = (b: string) => sunucu.misafir('POST', '/auth/oauth/tamamla', { code, binder: b })

  expect((await tamamla(baskaBinder)).durum).toBe(400)
  expect((await ben(await tamamla(binder))).email).toBe(EPOSTA)
  expect((await tamamla(binder)).durum).toBe(400)
})

it('refuses a code that is wrong, used, too old or was sent for something else', async () => {
  const kod = await kodIste('/auth/otp', { phone: TELEFON })
  const dene = (degisen: object) =>
    sunucu.misafir('POST', '/auth/verify', { ...kod, phone: TELEFON, ...degisen })
  const yanlis = { code: kod.code === '000000' ? '111111' : '000000' }

  expect((await dene({ phone: '+905321112244' })).durum).toBe(400)
  expect((await dene(yanlis)).govde.error.code).toBe('kod_yanlis')
  expect((await dene({})).durum).toBe(200)
  expect((await dene({})).govde.error.code).toBe('kod_gecersiz')

  Object.assign(kod, await kodIste('/auth/otp', { phone: TELEFON }))
  for (let deneme = 0; deneme < 5; deneme++) await dene(yanlis)
  expect((await dene({})).govde.error.code).toBe('kod_gecersiz')

  Object.assign(kod, await kodIste('/auth/otp', { phone: TELEFON }))
  sunucu.ilerlet(11 * DAKIKA)
  expect((await dene({})).govde.error.code).toBe('kod_gecersiz')
})

it('limits codes to a number and guesses at a password', async () => {
  const durumlar = async (kez: number, yol: string, govde: object) => {
    for (let i = 1; i < kez; i++) await sunucu.misafir('POST', yol, govde)
    return (await sunucu.misafir('POST', yol, govde)).durum
  }
  expect(await durumlar(5, '/auth/otp', { phone: TELEFON })).toBe(200)
  expect(await durumlar(1, '/auth/otp', { phone: TELEFON })).toBe(429)

  await epostaylaKaydol()
  const yanlis = { email: EPOSTA, password: 'başka bir şifre' }
  expect(await durumlar(10, '/auth/email/login', yanlis)).toBe(400)
  const dogru = { email: EPOSTA, password: SIFRE }
  expect(await durumlar(1, '/auth/email/login', dogru)).toBe(429)
  sunucu.ilerlet(16 * DAKIKA)
  expect(await durumlar(1, '/auth/email/login', dogru)).toBe(200)
})

it('ends the other sessions when the password is renewed', async () => {
  const eski = (await epostaylaKaydol()).govde
  const kod = await kodIste('/auth/email/reset', { email: EPOSTA })
  const yeni = await sunucu.misafir('POST', '/auth/email/reset/confirm', {
    ...kod,
    email: EPOSTA,
    password: 'yepyeni bir şifre',
  })
  expect((await ben(yeni)).email).toBe(EPOSTA)
  expect((await sunucu.jetonla(eski.accessToken)('GET', '/auth/me')).durum).toBe(401)
  const yenile = { refreshToken: eski.refreshToken }
  expect((await sunucu.misafir('POST', '/auth/refresh', yenile)).durum).toBe(401)
})

it('takes the refresh token before the last, until the last one is used', async () => {
  const yenile = (refreshToken: string) => sunucu.misafir('POST', '/auth/refresh', { refreshToken })
  const ilk = (await telefonlaGir()).govde
  sunucu.ilerlet(SAAT)
  expect((await sunucu.jetonla(ilk.accessToken)('GET', '/auth/me')).durum).toBe(401)

  // This reply gets lost on its way to the phone.
  await yenile(ilk.refreshToken)
  sunucu.ilerlet(SAAT)
  const ikinci = (await yenile(ilk.refreshToken)).govde
  const ucuncu = (await yenile(ikinci.refreshToken)).govde
  expect((await sunucu.jetonla(ucuncu.accessToken)('GET', '/auth/me')).durum).toBe(200)
  expect((await yenile(ilk.refreshToken)).durum).toBe(401)

  await sunucu.misafir('POST', '/auth/logout', { refreshToken: ucuncu.refreshToken })
  expect((await yenile(ucuncu.refreshToken)).durum).toBe(401)
})

it('moves a number over from an empty account, but never from one in use', async () => {
  const ekle = async (iste: typeof sunucu.misafir, phone: string) => {
    const { challengeId } = (await iste('POST', '/me/phone', { phone })).govde
    const code = sonKod(sunucu.db, phone)
    return iste('POST', '/me/phone/verify', { challengeId, phone, code })
  }
  const ayse = sunucu.jetonla((await epostaylaKaydol()).govde.accessToken)
  const bos = (await telefonlaGir()).govde
  const sahip = sunucu.kisi('+905334445566')
  sunucu.isletme({ sahipId: sahip.id })

  const dolu = await ekle(ayse, sahip.phone)
  expect(dolu).toMatchObject({ durum: 409, govde: { error: { fields: [{ path: 'phone' }] } } })
  expect((await sahip.iste('GET', '/me/shops')).govde.shops).toHaveLength(1)

  expect((await ekle(ayse, TELEFON)).govde.user).toMatchObject({ phone: TELEFON, email: EPOSTA })
  expect((await sunucu.jetonla(bos.accessToken)('GET', '/auth/me')).durum).toBe(401)
  expect((await ben(await telefonlaGir())).email).toBe(EPOSTA)
})

it('deletes an account at once, unless a shop depends on it', async () => {
  const sahip = sunucu.kisi('+905334445566')
  sunucu.isletme({ sahipId: sahip.id })
  expect((await sahip.iste('POST', '/me/delete', { confirm: true })).durum).toBe(409)

  const ayse = sunucu.kisi(TELEFON)
  expect((await ayse.iste('POST', '/me/delete', { confirm: true })).durum).toBe(204)
  expect((await ayse.iste('GET', '/auth/me')).durum).toBe(401)
  expect((await ben(await telefonlaGir())).id).not.toBe(ayse.id)
})
