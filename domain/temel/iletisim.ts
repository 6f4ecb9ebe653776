// One rule for phone numbers, e-mail addresses and passwords, so that every end stores the same form.

type TelefonSonucu =
  { ok: true; phone: string } | { ok: false; error: 'empty' | 'invalid' | 'not_mobile' }

type EpostaSonucu = { ok: true; email: string } | { ok: false; error: 'empty' | 'invalid' }

type PasswordProblem = 'blank' | 'short' | 'long' | 'same_as_email'

export const EMAIL_RE = /^[a-z0-9._%+-]+@[a-z0-9-]+(?:\.[a-z0-9-]+)+$/
export const EMAIL_MAX = 254
const EMAIL_MIN = 6

const PASSWORD_MIN = 8
export const PASSWORD_MAX = 128

export const PASSWORD_PROBLEM_TEXT: Record<PasswordProblem, string> = {
  blank: 'Şifre girin.',
  short: `Şifre en az ${PASSWORD_MIN} karakter olmalı.`,
  long: `Şifre en çok ${PASSWORD_MAX} karakter olabilir.`,
  same_as_email: 'Şifre e-posta adresinizle aynı olamaz.',
}

/** Reads a Turkish mobile number, however it was typed, into its stored form "+905321234567". */
export function normalizeTrMobile(yazilan: string): TelefonSonucu {
  if (!yazilan.trim()) return { ok: false, error: 'empty' }
  const numara = ulusalNumara(yazilan)
  if (!numara) return { ok: false, error: 'invalid' }
  if (!numara.startsWith('5')) return { ok: false, error: 'not_mobile' }
  return { ok: true, phone: `+90${numara}` }
}

/** Reads a business's number: landlines, mobiles and 850 numbers. Null for anything else. */
export function normalizeTrPhoneAny(yazilan: string | null | undefined): string | null {
  const numara = ulusalNumara(yazilan ?? '')
  return numara && /^(?:[2-5]|850)/.test(numara) ? `+90${numara}` : null
}

// Numbers copied from a contact card carry invisible marks of writing direction.
const YON_ISARETLERI = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** The ten digits that follow the country code, or null when this is no Turkish number. */
function ulusalNumara(yazilan: string): string | null {
  const metin = yazilan.replace(YON_ISARETLERI, '').trim()
  if (!/^\+?[\d\s().-]+$/.test(metin)) return null
  const numara = ulkeKodsuz(metin.replace(/\D/g, ''), metin.startsWith('+'))
  return numara?.length === 10 ? numara : null
}

function ulkeKodsuz(rakamlar: string, artili: boolean): string | null {
  if (artili) return rakamlar.startsWith('90') ? rakamlar.slice(2) : null
  if (rakamlar.length === 12 && rakamlar.startsWith('90')) return rakamlar.slice(2)
  if (rakamlar.length === 11 && rakamlar.startsWith('0')) return rakamlar.slice(1)
  return rakamlar
}

/** Spaces a stored number for reading: "+90 532 123 45 67". Any other text comes back unchanged. */
export function formatTrMobile(telefon: string): string {
  return telefon.replace(/^\+90(\d{3})(\d{3})(\d{2})(\d{2})$/, '+90 $1 $2 $3 $4')
}

/** A stored number as it is dialled at home: "0532 123 45 67". Any other text comes back unchanged. */
export function fmtTrPhone(telefon: string): string {
  return telefon.replace(/^\+90(\d{3})(\d{3})(\d{2})(\d{2})$/, '0$1 $2 $3 $4')
}

/** The click-to-chat link of a mobile number; null when the number isn't one. */
export function whatsappBaglantisi(telefon?: string | null, mesaj?: string | null): string | null {
  const numara = normalizeTrMobile(telefon ?? '')
  if (!numara.ok) return null
  const adres = `https://wa.me/${numara.phone.slice(1)}`
  return mesaj ? `${adres}?text=${encodeURIComponent(mesaj)}` : adres
}

/** Opens the phone's own messages with the text typed in. On iPhones it has to follow an "&". */
export function smsBaglantisi(telefon: string, mesaj: string, iphone = false): string {
  return `sms:${telefon}${iphone ? '&' : '?'}body=${encodeURIComponent(mesaj)}`
}

/** Dials a number, also one that was stored as somebody typed it. */
export function aramaBaglantisi(telefon: string): string {
  return `tel:${telefon.replace(/[^\d+]/g, '')}`
}

export function normalizeEmail(yazilan: string): EpostaSonucu {
  // Turkish keyboards write this capital where others write "I".
  const email = yazilan.trim().replaceAll('İ', 'i').toLowerCase()
  if (!email) return { ok: false, error: 'empty' }
  if (email.length < EMAIL_MIN || email.length > EMAIL_MAX || !EMAIL_RE.test(email)) {
    return { ok: false, error: 'invalid' }
  }
  return { ok: true, email }
}

/** What is wrong with a new password, or null. The password itself is never trimmed. */
export function passwordProblem(sifre: string, eposta?: string | null): PasswordProblem | null {
  if (!sifre.trim()) return 'blank'
  if (sifre.length < PASSWORD_MIN) return 'short'
  if (sifre.length > PASSWORD_MAX) return 'long'
  if (eposta && sifre.trim().toLowerCase() === eposta.trim().toLowerCase()) return 'same_as_email'
  return null
}
