import { Children, type ReactNode } from 'react'
import { yonleriAyir } from '@/domain'
import { YAZI_SINIRI } from './yaziSiniri'

const BIRIMLI = /(\d) (?=[₺$]|[KMGT]B\b|adet|gün|hafta|ay|yıl|saat|dk|[ckm]?m\b|W\b|mAh)/g
const GUNLU = /(\d) (?=Ocak|Şubat|Mart|Nisan|Mayıs|Haziran|Temmuz|Ağustos|Eylül|Ekim|Kasım|Aralık)/g
const ULKE = /\+90 (?=\d)/g
const NUMARA = /(0\d{3}|\+90\u00a0\d{3}) (\d{3}) (\d{2}) (\d{2})/g
const EKSI = /(^|[\s(])(%?)-(?=%?\d)/g
const ISARETLI_YUZDE = /([−+])%/g
const E_ONEKI = /\be-(?=Devlet|Arşiv|Fatura)/g
const UZUN_NUMARA = /\d{13}/

/**
 * A text as it is set: numbers stay on one line with their sign, unit or month, "e-Devlet" and its like don't
 * break at their hyphen, and the minus sign is a real one. Only what is all text is touched; styled parts inside
 * it are texts of their own.
 */
export function dizgi(icerik: ReactNode, kopyalanir = false): ReactNode {
  const parcalar = Children.toArray(icerik)
  const yazi = (parca: ReactNode) => typeof parca === 'string' || typeof parca === 'number'
  if (!parcalar.length || !parcalar.every(yazi)) return icerik
  const metin = parcalar.join('')
  return (kopyalanir ? metin : yonleriAyir(metin))
    .replace(BIRIMLI, '$1\u00a0')
    .replace(GUNLU, '$1\u00a0')
    .replace(E_ONEKI, 'e\u2011')
    .replace(EKSI, '$1−$2')
    .replace(ISARETLI_YUZDE, '$1\u2060%')
    .replace(ULKE, '+90\u00a0')
    .replace(NUMARA, '$1 $2\u00a0$3\u00a0$4')
}

/** An IMEI or an invoice's number is compared with paper, so it has to fit the narrowest phone in one line. */
export function dizgiSiniri(icerik: ReactNode, sinir: number): number {
  return typeof icerik === 'string' && UZUN_NUMARA.test(icerik)
    ? Math.min(sinir, YAZI_SINIRI.buyuk)
    : sinir
}
