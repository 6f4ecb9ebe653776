import { SITE_ALANI } from '../kaynak'
import { buyukHarf } from '../temel/bicim'

// The code with which customers follow a repair. No sign in it can be taken for another.

const TAKIP_KODU = /^[2-9A-HJ-NP-Z]{8}$/

export function servisKodu(yazilan: string): string | null {
  const kod = buyukHarf(yazilan).replaceAll('İ', 'I').replace(/[\s-]/g, '')
  return TAKIP_KODU.test(kod) ? kod : null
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
