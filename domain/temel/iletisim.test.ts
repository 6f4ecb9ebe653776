import { expect, it } from 'vitest'
import {
  aramaBaglantisi,
  fmtTrPhone,
  formatTrMobile,
  normalizeEmail,
  normalizeTrMobile,
  normalizeTrPhoneAny,
  passwordProblem,
  smsBaglantisi,
  whatsappBaglantisi,
} from './iletisim'

it.each([
  [' 0532 123 45 67 ', '+905321234567'],
  ['5321234567', '+905321234567'],
  ['(0532) 123.45-67', '+905321234567'],
  ['905321234567', '+905321234567'],
  ['+90 532 123 45 67', '+905321234567'],
  ['\u202a+90 532 123 45 67\u202c', '+905321234567'],
  ['  ', 'empty'],
  ['()-', 'invalid'],
  ['+', 'invalid'],
  ['0532/1234567', 'invalid'],
  ['53212345678', 'invalid'],
  ['00905321234567', 'invalid'],
  ['+0532 123 45 67', 'invalid'],
  ['+49 532 123 45 67', 'invalid'],
  ['+90 532 123 45 6', 'invalid'],
  ['+90 212 123 45 67', 'not_mobile'],
])('reads the phone %j as %j', (yazilan, beklenen) => {
  const sonuc = normalizeTrMobile(yazilan)
  expect(sonuc.ok ? sonuc.phone : sonuc.error).toBe(beklenen)
})

it.each([
  ['(0212) 123 45 67', '+902121234567'],
  ['0850 123 45 67', '+908501234567'],
  ['+90 532 123 45 67', '+905321234567'],
  ['0812 123 45 67', null],
  ['444 1 444', null],
  [null, null],
])("reads the business's phone %j as %j", (yazilan, beklenen) => {
  expect(normalizeTrPhoneAny(yazilan)).toBe(beklenen)
})

it('spaces only stored numbers', () => {
  expect(formatTrMobile('+905321234567')).toBe('+90 532 123 45 67')
  expect(formatTrMobile('+9053212345678')).toBe('+9053212345678')
  expect(fmtTrPhone('+902121234567')).toBe('0212 123 45 67')
  expect(fmtTrPhone('0212 1234567')).toBe('0212 1234567')
})

it.each([
  [' Ali.Veli+1@Ornek.COM.tr ', 'ali.veli+1@ornek.com.tr'],
  ['a@b.co', 'a@b.co'],
  ['ALİ@ORNEK.COM', 'ali@ornek.com'],
  [' ', 'empty'],
  ['a@b.c', 'invalid'],
  ['ali@ornek', 'invalid'],
  ['ali@ornek..com', 'invalid'],
  ['çiğdem@ornek.com', 'invalid'],
  [`${'a'.repeat(250)}@b.co`, 'invalid'],
])('reads the address %j as %j', (yazilan, beklenen) => {
  const sonuc = normalizeEmail(yazilan)
  expect(sonuc.ok ? sonuc.email : sonuc.error).toBe(beklenen)
})

it.each([
  [' '.repeat(8), undefined, 'blank'],
  ['a'.repeat(7), undefined, 'short'],
  ['a'.repeat(8), undefined, null],
  ['a'.repeat(128), undefined, null],
  ['a'.repeat(129), undefined, 'long'],
  [' Ali@Ornek.com', 'ali@ornek.com ', 'same_as_email'],
  ['ali@ornek.com', undefined, null],
])('judges the password %j beside %j as %j', (sifre, eposta, beklenen) => {
  expect(passwordProblem(sifre, eposta)).toBe(beklenen)
})

it.each([
  ['0532 123 45 67', 'İki söz', 'https://wa.me/905321234567?text=%C4%B0ki%20s%C3%B6z'],
  ['0532 123 45 67', '', 'https://wa.me/905321234567'],
  ['0212 123 45 67', 'x', null],
  [null, 'x', null],
])('links the chat with %j', (telefon, mesaj, beklenen) => {
  expect(whatsappBaglantisi(telefon, mesaj)).toBe(beklenen)
})

it('links calls and messages', () => {
  expect(aramaBaglantisi('(0212) 555 44-33')).toBe('tel:02125554433')
  expect(smsBaglantisi('+905321234567', 'İki söz')).toBe(
    'sms:+905321234567?body=%C4%B0ki%20s%C3%B6z',
  )
  expect(smsBaglantisi('+905321234567', 'a&b', true)).toBe('sms:+905321234567&body=a%26b')
})
