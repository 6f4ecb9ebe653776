import { SITE_ADRESI } from '../../kaynak'

/** The titles that the current legal texts have, by key. */
export type MetinBasliklari = Readonly<Record<string, string>>

export const LEGAL_TITLE_FALLBACK: MetinBasliklari = {
  customer_notice: 'Müşteri Aydınlatma Metni',
  seller_declaration: 'Satıcı Beyan ve Taahhüdü',
  buyer_declaration: 'Alıcı Beyanı',
  id_photo_consent: 'Kimlik Fotoğrafı Açık Rıza Metni',
}

/** Where everybody can read this version of a legal text. */
export function legalUrl(anahtar: string, surum: number): string {
  return `${SITE_ADRESI}/sozlesme/${encodeURIComponent(anahtar)}/${surum}`
}
