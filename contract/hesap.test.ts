import { expect, it } from 'vitest'
import {
  DeleteAccountBody,
  EmailLoginBody,
  EmailRegisterBody,
  OauthFinishBody,
  OtpRequestBody,
  OtpVerifyBody,
  SetNameBody,
} from './index'
import { hatalar } from './sinama'

const ID = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f1234'

it('stores phones, addresses and names in one form', () => {
  expect(OtpRequestBody.parse({ phone: '0532 123 45 67' })).toEqual({ phone: '+905321234567' })
  expect(EmailLoginBody.parse({ email: ' Ali@Ornek.com ', password: 'kisa' })).toEqual({
    email: 'ali@ornek.com',
    password: 'kisa',
  })
  expect(SetNameBody.parse({ name: '  ' })).toEqual({ name: '' })
})

const telefon = '+905321234567'
const email = 'ali@ornek.com'

it.each([
  [OtpRequestBody, { phone: '0212 123 45 67' }, { phone: 'Cep telefonu girin' }],
  [OtpRequestBody, { phone: '' }, { phone: 'Telefon geçersiz' }],
  [OtpVerifyBody, { challengeId: ID, phone: telefon, code: '12a456' }, { code: '6 haneli kod' }],
  [
    EmailLoginBody,
    { email: '', password: '' },
    { email: 'E-posta girin', password: 'Şifre girin' },
  ],
  [SetNameBody, { name: ' A ' }, { name: 'Ad en az 2 harf olmalı' }],
  [
    EmailRegisterBody,
    { email, password: 'ALI@ornek.com' },
    { password: 'Şifre e-posta adresinizle aynı olamaz.' },
  ],
  [
    EmailRegisterBody,
    { email, password: 'x'.repeat(7) },
    { password: 'Şifre en az 8 karakter olmalı.' },
  ],
  [
    EmailRegisterBody,
    { email, password: 'x'.repeat(129) },
    { password: 'Şifre en çok 128 karakter olabilir.' },
  ],
  [
    EmailRegisterBody,
    { email, password: 'x'.repeat(500) },
    { password: 'Şifre en çok 128 karakter olabilir.' },
  ],
  [OauthFinishBody, { code: 'a'.repeat(43), binder: `${'a'.repeat(42)}+` }, { binder: 'Geçersiz' }],
])('refuses %# with its own words', (sema, govde, beklenen) => {
  expect(hatalar(sema, govde)).toEqual(beklenen)
})

it('deletes an account only on a plain yes', () => {
  expect(DeleteAccountBody.safeParse({ confirm: true }).success).toBe(true)
  expect(DeleteAccountBody.safeParse({ confirm: 'true' }).success).toBe(false)
  expect(DeleteAccountBody.safeParse({}).success).toBe(false)
})
