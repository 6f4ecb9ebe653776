import { katla } from '../temel/arama'
import { betiksiz, duzMetin, ogeler, oznitelik } from '../temel/html'

// What the tax authority's site says to a query, read from a page that was made for people.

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
  const metinler = [...new Set(bulunanlar.length ? bulunanlar : sayfaMetni(html))]
  return { sonuc: gibSinifla(metinler.join('\n')), metin: metinler.join(' ') || null }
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

const HATALI = /hatal|yanlis|gecersiz|uyusm|dogru gir|eslesm|suresi dol/

/** What is said of the invoice, and not of the query, the site or its visitor. */
const FATURADAN = /fatura|belge|sorgulanan|(?:kayit|kaydi) bul|sistemde|gib/
const BASKASINDAN =
  /isleminiz|istegi|talebi|sorgunuz|sorgulama (?:hizmet|servis)|oturum|sayfa|sunucu|ip adres|zorunlu/

const IPTAL = /iptal edil(?:di|mis(?!(?:tir)? degil))/
const IPTAL_DEGIL = /iptal edilme(?:di|mis)/g
const BULUNAMADI =
  /bulunama|(?:kayit|kaydi) bulunm(?:a[mdyz]|uyor)|kayitli degil|mevcut degil|gecmemis|yoktur/

/** A sentence that isn't understood tells nothing of the invoice. */
export function gibSinifla(metin: string): GibSonucu {
  const yazi = katla(metin)
  if (yazi.includes('guvenlik kod') && HATALI.test(yazi)) return 'kod_yanlis'

  const soylenen = metin
    .split(/[\n!?;]|\.\s/)
    .map(katla)
    .filter((cumle) => FATURADAN.test(cumle) && !BASKASINDAN.test(cumle))
    .join('\n')
    .replace(IPTAL_DEGIL, '')
  if (IPTAL.test(soylenen)) return 'iptal'
  if (soylenen.includes('iptal')) return 'bilinmiyor'
  if (BULUNAMADI.test(soylenen)) return 'bulunamadi'
  const bulundu = /kayitlidir|ulastirilmistir/.test(soylenen) && !/ancak|fakat/.test(soylenen)
  return bulundu ? 'bulundu' : 'bilinmiyor'
}
