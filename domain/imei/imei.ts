type ImeiHatasi = 'empty' | 'non_digit' | 'length' | 'luhn'

type ImeiSonucu = { ok: true; imei: string; tac: string } | { ok: false; error: ImeiHatasi }

export const IMEI_ERROR_TEXT: Record<ImeiHatasi, string> = {
  empty: 'IMEI numarasını yazın.',
  non_digit: 'IMEI yalnız rakamdan oluşur.',
  length: 'IMEI 15 haneli olmalı (*#06# ile görünür).',
  luhn: 'Kontrol hanesi tutmuyor; numarayı tekrar okuyun.',
}

/** Drops what people and labels put between the digit groups. */
function normalizeImei(yazilan: string): string {
  return yazilan.replace(/[\s\-./]/g, '')
}

/** The check digit rule of payment cards and IMEIs; any length. */
export function luhnValid(rakamlar: string): boolean {
  let toplam = 0
  for (let i = 0; i < rakamlar.length; i++) {
    const rakam = Number(rakamlar[rakamlar.length - 1 - i])
    const katli = i % 2 === 1 ? rakam * 2 : rakam
    toplam += katli > 9 ? katli - 9 : katli
  }
  return toplam % 10 === 0
}

export function validateImei(yazilan: string): ImeiSonucu {
  const imei = normalizeImei(yazilan)
  if (!imei) return { ok: false, error: 'empty' }
  if (!/^\d+$/.test(imei)) return { ok: false, error: 'non_digit' }
  if (imei.length !== 15) return { ok: false, error: 'length' }
  if (!luhnValid(imei)) return { ok: false, error: 'luhn' }
  return { ok: true, imei, tac: imei.slice(0, 8) }
}

interface ImeiCifti {
  imei1: ImeiSonucu
  /** Null when no second number was given. */
  imei2: ImeiSonucu | null
  duplicate: boolean
}

export function validateImeiPair(birinci: string, ikinci?: string | null): ImeiCifti {
  const imei1 = validateImei(birinci)
  const imei2 = ikinci?.trim() ? validateImei(ikinci) : null
  const duplicate = imei1.ok && imei2?.ok === true && imei1.imei === imei2.imei
  return { imei1, imei2, duplicate }
}
