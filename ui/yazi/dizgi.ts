import { Children, type ReactNode } from 'react'
import { YAZI_SINIRI } from './yaziSiniri'

const BIRIMLI = /(\d) (?=[₺$]|[KMGT]B\b|adet|gün|hafta|ay|yıl|saat|dk|km)/g
const GUNLU = /(\d) (?=Ocak|Şubat|Mart|Nisan|Mayıs|Haziran|Temmuz|Ağustos|Eylül|Ekim|Kasım|Aralık)/g
const NUMARA = /(\+90) (\d{3} \d{3}) (\d{2}) (\d{2})/g
const EKSI = /(^|[\s(])(%?)-(?=%?\d)/g
const ISARETLI_YUZDE = /([−+])%/g
const E_DEVLET = /\be-(?=Devlet)/g
const IMEI = /\d{15}/

/**
 * A text as it is set: numbers stay on one line with their sign, unit or month, "e-Devlet" doesn't break at
 * its hyphen, and the minus sign is a real one. Only what is all text is touched; styled parts inside it are
 * texts of their own.
 */
export function dizgi(icerik: ReactNode): ReactNode {
  const parcalar = Children.toArray(icerik)
  const yazi = (parca: ReactNode) => typeof parca === 'string' || typeof parca === 'number'
  if (!parcalar.length || !parcalar.every(yazi)) return icerik
  return parcalar
    .join('')
    .replace(BIRIMLI, '$1\u00a0')
    .replace(GUNLU, '$1\u00a0')
    .replace(E_DEVLET, 'e\u2011')
    .replace(EKSI, '$1−$2')
    .replace(ISARETLI_YUZDE, '$1\u2060%')
    .replace(NUMARA, '$1\u00a0$2\u00a0$3\u00a0$4')
}

/** An IMEI is compared with the one on the box, so it has to fit the narrowest phone in one line. */
export function dizgiSiniri(icerik: ReactNode, sinir: number): number {
  return typeof icerik === 'string' && IMEI.test(icerik)
    ? Math.min(sinir, YAZI_SINIRI.buyuk)
    : sinir
}
