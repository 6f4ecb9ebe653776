import { Decimal } from 'decimal.js'
import { tlYaz } from '../temel/para'
import { type Fatura, trTutar } from './fatura'

// The tax authority's public invoice query, which the phone fills in itself as a browser would.

export const GIB_FORM_URL = 'https://ebelge.gib.gov.tr/earsivsorgula.php'

/** What of an invoice is shown and sent; never the buyer. */
export function gibSorguAlanlari({ satici, no, odenecek }: Fatura) {
  return { saticiVkn: satici, faturaNo: no, odenecek: odenecek && trTutar(odenecek) }
}

/** The form's own number, which goes back with the code of its picture. */
export function gibFormOku(html: string): { imageId: string } {
  const [, imageId = '2'] = /name=["']?imageID["']?\s+value=["']?(\w+)/i.exec(html) ?? []
  return { imageId }
}

/** The picture is drawn anew at each moment. */
export function gibKodResmiUrl(ms: number): string {
  return `${GIB_FORM_URL}?cfimg=${ms}`
}

/** The form's button, its "ö" in the site's own encoding. */
const GONDER_DUGMESI = 'submit=G%F6nder'

/** Null when the form wouldn't take the invoice or the code. */
export function gibIstekGovdesi(
  fatura: Fatura,
  yazilanKod: string,
  imageId: string,
): string | null {
  const { satici, no, odenecek } = fatura
  const kod = yazilanKod.trim()
  const uygun =
    /^\d{10,11}$/.test(satici) && /^[A-Z\d]{1,18}$/.test(no) && /^[A-Za-z\d]{4,8}$/.test(kod)
  if (!uygun || !odenecek) return null
  const tutar = tlYaz(new Decimal(odenecek).abs())
  const alanlar = {
    imageID: imageId,
    SATICIVKN: satici,
    FATURAID: no,
    ODTUTAR: tutar,
    ODTUTARDisplayed: trTutar(tutar),
    captcha_code: kod,
  }
  return [
    ...Object.entries(alanlar).map(([ad, deger]) => `${ad}=${encodeURIComponent(deger)}`),
    GONDER_DUGMESI,
  ].join('&')
}
