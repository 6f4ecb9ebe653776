import { SITE_ADRESI, SITE_ALANI } from '../../kaynak'
import { buyukHarf } from '../../temel/bicim'

// The code with which customers follow a repair. No sign in it can be taken for another.

export const SERVIS_KOD_ALFABESI = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ'
export const SERVIS_KOD_UZUNLUGU = 8

const TAKIP_KODU = new RegExp(`^[${SERVIS_KOD_ALFABESI}]{${SERVIS_KOD_UZUNLUGU}}$`)

export function servisKodu(yazilan: string): string | null {
  const kod = buyukHarf(yazilan).replaceAll('İ', 'I').replace(/[\s-]/g, '')
  return TAKIP_KODU.test(kod) ? kod : null
}

/** "ABCD-EFGH" */
export function servisKoduMetni(kod: string): string {
  return `${kod.slice(0, 4)}-${kod.slice(4)}`
}

/** The page on which everybody who has the code can follow the repair. */
export function servisTakipAdresi(kod: string): string {
  return `${SITE_ADRESI}/servis/${kod}`
}

const TAKIP_BAGLANTISI = new RegExp(
  `^https?://(?:www\\.)?${SITE_ALANI.replaceAll('.', '\\.')}/servis/([^/?#\\s]+)/?(?:[?#].*)?$`,
  'i',
)

/** The code in the link that repair receipts print; null for any other text. */
export function baglantidakiServisKodu(okunan: string): string | null {
  const [, kod] = TAKIP_BAGLANTISI.exec(okunan.trim()) ?? []
  try {
    return kod ? servisKodu(decodeURIComponent(kod)) : null
  } catch {
    return null
  }
}

const CIPLAK_KOD = /^[\w\s-]{8,12}$/

/** The code where only repair receipts are scanned: in their link, or standing alone. */
export function servisKoduQrdan(okunan: string): string | null {
  const metin = okunan.trim()
  return CIPLAK_KOD.test(metin) ? servisKodu(metin) : baglantidakiServisKodu(metin)
}
