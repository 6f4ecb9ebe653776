import { whatsappBaglantisi } from '../temel/iletisim'

/** Of a stored number. */
const isTrMobile = (telefon: string | null | undefined): boolean =>
  /^\+905\d{9}$/.test(telefon ?? '')

/** Landlines have no chat to open. */
export const whatsappUrl = (telefon: string | null | undefined): string | null =>
  isTrMobile(telefon) ? whatsappBaglantisi(telefon) : null

/** Opens the phone's maps with the way to a place. */
export const yolTarifi = (lat: number, lng: number): string =>
  `https://www.google.com/maps/dir/?api=1&destination=${lat},${lng}`
