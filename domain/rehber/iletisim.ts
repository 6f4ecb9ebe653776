import { whatsappBaglantisi } from '../temel/iletisim'

/** Of a stored number. */
export const isTrMobile = (telefon: string | null | undefined): boolean =>
  /^\+905\d{9}$/.test(telefon ?? '')

/** Landlines have no chat to open. */
export const whatsappUrl = (telefon: string | null | undefined): string | null =>
  isTrMobile(telefon) ? whatsappBaglantisi(telefon) : null
