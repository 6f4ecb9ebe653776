import { z } from 'zod'
import { PASSWORD_MAX, PASSWORD_PROBLEM_TEXT, passwordProblem } from '@/domain'
import { altiHaneliKod, EmailField, metin, PhoneField } from './alanlar'

// Signing in, and the account's own name, contacts and deletion.

const cihazAdi = metin(1, 80).optional()

const yeniSifre = z
  .string()
  .max(PASSWORD_MAX + 1, { error: PASSWORD_PROBLEM_TEXT.long, abort: true })

/** Adds the shared password rule, which also compares the password with the address. */
function sifreKuraliyla<T extends z.ZodType<{ email: string; password: string }>>(sema: T): T {
  return sema.superRefine(({ email, password }, ctx) => {
    const sorun = passwordProblem(password, email)
    if (sorun) {
      ctx.addIssue({ code: 'custom', path: ['password'], message: PASSWORD_PROBLEM_TEXT[sorun] })
    }
  })
}

export const OtpRequestBody = z.object({ phone: PhoneField })
export type OtpRequestBody = z.infer<typeof OtpRequestBody>

export const OtpVerifyBody = z.object({
  challengeId: z.guid(),
  phone: PhoneField,
  code: altiHaneliKod,
  deviceLabel: cihazAdi,
})
export type OtpVerifyBody = z.infer<typeof OtpVerifyBody>

export const EmailRegisterBody = sifreKuraliyla(
  z.object({ email: EmailField, password: yeniSifre }),
)
export type EmailRegisterBody = z.infer<typeof EmailRegisterBody>

export const EmailCodeBody = z.object({
  challengeId: z.guid(),
  email: EmailField,
  code: altiHaneliKod,
  deviceLabel: cihazAdi,
})
export type EmailCodeBody = z.infer<typeof EmailCodeBody>

export const EmailLoginBody = z.object({
  email: EmailField,
  password: z.string().min(1, 'Şifre girin').max(PASSWORD_MAX),
  deviceLabel: cihazAdi,
})
export type EmailLoginBody = z.infer<typeof EmailLoginBody>

export const EmailResetBody = z.object({ email: EmailField })
export type EmailResetBody = z.infer<typeof EmailResetBody>

export const EmailResetConfirmBody = sifreKuraliyla(
  z.object({
    challengeId: z.guid(),
    email: EmailField,
    code: altiHaneliKod,
    password: yeniSifre,
    deviceLabel: cihazAdi,
  }),
)
export type EmailResetConfirmBody = z.infer<typeof EmailResetConfirmBody>

export const AddEmailBody = sifreKuraliyla(z.object({ email: EmailField, password: yeniSifre }))
export type AddEmailBody = z.infer<typeof AddEmailBody>

export const AddEmailConfirmBody = z.object({
  challengeId: z.guid(),
  email: EmailField,
  code: altiHaneliKod,
})
export type AddEmailConfirmBody = z.infer<typeof AddEmailConfirmBody>

export const AddPhoneBody = z.object({ phone: PhoneField })
export type AddPhoneBody = z.infer<typeof AddPhoneBody>

export const AddPhoneConfirmBody = z.object({
  challengeId: z.guid(),
  phone: PhoneField,
  code: altiHaneliKod,
})
export type AddPhoneConfirmBody = z.infer<typeof AddPhoneConfirmBody>

export const DeleteAccountBody = z.object({ confirm: z.literal(true) })
export type DeleteAccountBody = z.infer<typeof DeleteAccountBody>

/** An empty name takes the name away. */
export const SetNameBody = z.object({
  name: metin(0, 60).refine((ad) => ad.length !== 1, 'Ad en az 2 harf olmalı'),
})
export type SetNameBody = z.infer<typeof SetNameBody>

export const OauthProvider = z.enum(['google', 'apple'])
export type OauthProvider = z.infer<typeof OauthProvider>

export const OauthStartBody = z.object({
  provider: OauthProvider,
  target: z.enum(['mobil', 'web']),
})
export type OauthStartBody = z.infer<typeof OauthStartBody>

/** 32 bytes in URL-safe Base64. */
const saglayiciKodu = z.string().regex(/^[\w-]{43}$/, 'Geçersiz')

export const OauthFinishBody = z.object({
  code: saglayiciKodu,
  binder: saglayiciKodu,
  deviceLabel: cihazAdi,
})
export type OauthFinishBody = z.infer<typeof OauthFinishBody>

export const RefreshBody = z.object({ refreshToken: z.string().min(32).max(200) })
export type RefreshBody = z.infer<typeof RefreshBody>
