import { Decimal } from 'decimal.js'
import { katla } from '../temel/arama'
import { betiksiz, duzMetin, ogeler, oznitelik } from '../temel/html'
import { tlYaz } from '../temel/para'
import { type Fatura, trTutar } from './fatura'

// The tax authority's public invoice query, which the phone fills in itself as a browser would.

export const GIB_FORM_URL = 'https://ebelge.gib.gov.tr/earsivsorgula.php'

// --- The question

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

// --- The answer

const FARKLI_HARFLER = new Map([
  [0xd0, 'Ğ'],
  [0xdd, 'İ'],
  [0xde, 'Ş'],
  [0xf0, 'ğ'],
  [0xfd, 'ı'],
  [0xfe, 'ş'],
])

/** Decodes the site's pages; phones only know UTF-8. */
export function iso88599(baytlar: Uint8Array): string {
  return Array.from(baytlar, (bayt) => FARKLI_HARFLER.get(bayt) ?? String.fromCharCode(bayt)).join(
    '',
  )
}

export type GibSonucu = 'bulundu' | 'iptal' | 'bulunamadi' | 'kod_yanlis' | 'bilinmiyor'

export interface GibYaniti {
  sonuc: GibSonucu
  /** The answer in the site's words. */
  metin: string | null
}

export function gibYanitOku(html: string): GibYaniti {
  const bulunanlar = [...kutuMetinleri(html), ...betikMetinleri(html)].filter(Boolean)
  const metinler = bulunanlar.length ? bulunanlar : sayfaMetni(html)
  const metin = [...new Set(metinler)].join(' ') || null
  return { sonuc: metin ? gibSinifla(metin) : 'bilinmiyor', metin }
}

function kutuMetinleri(html: string): string[] {
  return ['errordiv', 'showSorgusonuc'].map((id) => {
    const [kutu] = ogeler(html, 'div', (etiket) => oznitelik(etiket, 'id') === id)
    return kutu ? duzMetin(kutu.ic) : ''
  })
}

// Each search for a closing quote ends at the line's end or at the next quote.
const BETIK_YAZISI =
  /(?:alert\s*\(|innerHTML\s*=)\s*(?:"([^"\\\r\n]*(?:\\.[^"\\\r\n]*)*)"|'([^'\\\r\n]*(?:\\.[^'\\\r\n]*)*)')/g

/** The site's scripts show most answers. */
function betikMetinleri(html: string): string[] {
  return Array.from(html.matchAll(BETIK_YAZISI), ([, ciftTirnakli, tekTirnakli]) => {
    const yazi = (ciftTirnakli ?? tekTirnakli ?? '').replace(/\\[nrt]/g, ' ')
    return duzMetin(yazi.replace(/\\(.)/g, '$1'))
  })
}

function sayfaMetni(html: string): string[] {
  const yazi = duzMetin(betiksiz(html))
  const cumle =
    /Sorgulanan\s[^!]{10,400}!/.exec(yazi) ??
    /Sorgulanan\s.{10,400}?(?=\s*FATURA SORGULAMASINDA|$)/.exec(yazi)
  return cumle ? [cumle[0]] : []
}

/**
 * "Kaydı bulunmaktadır" and "iptal edilmemiştir" say the opposite of what they begin with, and a session
 * that isn't found or an operation that is cancelled tells nothing of the invoice.
 */
export function gibSinifla(metin: string): GibSonucu {
  const yazi = katla(metin)
  if (yazi.includes('guvenlik kod') && /hatal|yanlis|gecersiz|uyusm|dogru gir|eslesm/.test(yazi)) {
    return 'kod_yanlis'
  }
  if (!/fatura|belge|kayit bul|kaydi bul|sistemde|gib/.test(yazi)) return 'bilinmiyor'
  if (/iptal(?! edilme[md])/.test(yazi)) return 'iptal'
  if (
    /bulunama|(?:kayit|kaydi) bulunm(?:a[mdyz]|uyor)|kayitli degil|mevcut degil|gecmemis|yoktur/.test(
      yazi,
    )
  ) {
    return 'bulunamadi'
  }
  return /kayitlidir|ulastirilmistir/.test(yazi) ? 'bulundu' : 'bilinmiyor'
}
