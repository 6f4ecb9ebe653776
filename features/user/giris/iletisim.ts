import { normalizeEmail, normalizeTrMobile, PASSWORD_PROBLEM_TEXT, passwordProblem } from '@/domain'

// What people type as their number, address and password, read into the stored form or into the text
// that their field shows.

export function telefonOku(yazilan: string): { phone?: string; hata?: string } {
  const sonuc = normalizeTrMobile(yazilan)
  if (sonuc.ok) return { phone: sonuc.phone }
  const cepDegil = sonuc.error === 'not_mobile'
  return { hata: cepDegil ? 'Cep telefonu numarası girin.' : 'Numara geçersiz.' }
}

export function epostaOku(yazilan: string): { email?: string; hata?: string } {
  const sonuc = normalizeEmail(yazilan)
  if (sonuc.ok) return { email: sonuc.email }
  const bos = sonuc.error === 'empty'
  return { hata: bos ? 'E-posta adresinizi girin.' : 'E-posta adresi geçersiz.' }
}

export function yeniSifreHatasi(sifre: string, email?: string): string | undefined {
  const sorun = passwordProblem(sifre, email)
  return sorun ? PASSWORD_PROBLEM_TEXT[sorun] : undefined
}
