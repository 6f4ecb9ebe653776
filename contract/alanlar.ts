import { z } from 'zod'
import { normalizeEmail, normalizeTrMobile, validateImei } from '@/domain'
import { base64ByteLength } from './sabitler'

// The fields that the request schemas are made of.

/** A text without blanks around it, measured and stored that way. */
export function metin(enAz: number, enCok: number) {
  return z.string().trim().min(enAz).max(enCok)
}

/** A number of a query, where everything arrives as text. */
export function sorguSayisi(sema: z.ZodNumber) {
  // An empty text is no number: Number('') would be 0, which is a place in the Atlantic.
  return z.preprocess(
    (deger) => (typeof deger === 'string' && deger.trim() ? Number(deger) : deger),
    sema,
  )
}

export function LimitQuery(enCok: number, varsayilan: number) {
  return sorguSayisi(z.number().int().min(1).max(enCok)).default(varsayilan)
}

type Okunan = { deger: string } | { hata: string }

/** A text that a rule reads into its stored form, or refuses in its own words. */
export function okunanMetin(enCok: number, oku: (yazilan: string) => Okunan) {
  return z
    .string()
    .max(enCok)
    .transform((yazilan, ctx) => {
      const okunan = oku(yazilan)
      if ('deger' in okunan) return okunan.deger
      ctx.addIssue(okunan.hata)
      return z.NEVER
    })
}

export const ImeiField = okunanMetin(32, (yazilan) => {
  const sonuc = validateImei(yazilan)
  if (sonuc.ok) return { deger: sonuc.imei }
  return {
    hata: sonuc.error === 'luhn' ? 'IMEI kontrol hanesi tutmuyor' : 'IMEI 15 haneli olmalı',
  }
})

export const PhoneField = okunanMetin(32, (yazilan) => {
  const sonuc = normalizeTrMobile(yazilan)
  if (sonuc.ok) return { deger: sonuc.phone }
  return { hata: sonuc.error === 'not_mobile' ? 'Cep telefonu girin' : 'Telefon geçersiz' }
})

export const EmailField = okunanMetin(320, (yazilan) => {
  const sonuc = normalizeEmail(yazilan)
  if (sonuc.ok) return { deger: sonuc.email }
  return { hata: sonuc.error === 'empty' ? 'E-posta girin' : 'E-posta adresi geçersiz' }
})

export const altiHaneliKod = z.string().regex(/^\d{6}$/, '6 haneli kod')

// --- Base64

function standartB64(metin: string): boolean {
  return metin.length % 4 === 0 && /^[A-Za-z0-9+/]*={0,2}$/.test(metin)
}

/** Bytes of one exact size: keys, salts. */
export function bytesB64(boy: number) {
  return z
    .string()
    .max(4096)
    .refine(standartB64, 'base64 bekleniyor')
    .refine((metin) => base64ByteLength(metin) === boy, `${boy} bayt bekleniyor`)
}

// Format byte, key version, nonce, tag and one byte of content.
const EN_KISA_MUHUR = 1 + 2 + 24 + 16 + 1

/** A record field sealed on the phone, of at most the given number of bytes. */
export function encPayloadB64(enCok: number) {
  return (
    z
      .string()
      .max(Math.ceil((enCok * 4) / 3) + 4)
      .refine(standartB64, 'base64 bekleniyor')
      .refine((metin) => {
        const boy = base64ByteLength(metin)
        return boy >= EN_KISA_MUHUR && boy <= enCok
      }, 'şifreli kayıt boyu geçersiz')
      // The format byte is 1, which Base64 begins with "A".
      .refine((metin) => metin.startsWith('A'), 'şifreli kayıt biçimi geçersiz')
  )
}

/** A body with a sealed content beside its plain fields, and the version of the key that opens it. */
export function muhurlu<Alanlar extends z.ZodRawShape>(enCok: number, alanlar: Alanlar) {
  return z
    .object({
      ...alanlar,
      keyVersion: z.number().int().min(1).max(0xffff).optional(),
      enc: encPayloadB64(enCok).optional(),
    })
    .refine(
      (govde: { enc?: unknown; keyVersion?: unknown }) => !govde.enc === !govde.keyVersion,
      'enc ve keyVersion birlikte gönderilir',
    )
}

// --- Amounts

export const MoneyField = z.string().regex(/^\d{1,10}(?:\.\d{1,2})?$/, 'Tutar geçersiz')

export const RateField = z
  .string()
  .regex(/^\d{1,6}(?:\.\d{1,4})?$/, { error: 'Kur geçersiz', abort: true })
  .refine((kur) => Number(kur) > 0, 'Kur sıfırdan büyük olmalı')

/** Whole liras as a buyer names them, from 100 to 9999999. */
export const tamLira = z.string().regex(/^[1-9]\d{2,6}$/)

// --- Dates

function takvimdeVar(gun: string): boolean {
  const tarih = new Date(`${gun}T00:00:00Z`)
  return !Number.isNaN(tarih.getTime()) && tarih.toISOString().startsWith(gun)
}

/** A day of the calendar as "2025-03-05". */
export function gun(bicimHatasi: string) {
  return z
    .string()
    .regex(/^\d{4}-\d{2}-\d{2}$/, { error: bicimHatasi, abort: true })
    .refine(takvimdeVar, 'Tarih geçersiz')
}

export const DateField = gun('Tarih YYYY-AA-GG olmalı')

/** An instant with its zone: "2025-03-05T11:05:00Z". */
export const IsoDateTime = z.iso.datetime({ offset: true })

export const BeforeQuery = IsoDateTime.optional()
