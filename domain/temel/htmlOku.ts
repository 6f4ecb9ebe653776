import { tekBosluk } from './metin'

// Reads the pages of outside services. Such a page may hold anything, so no search here goes over the
// same stretch from many beginnings: half a page of "<a <a <a" costs no more than any.

/** A tag as it stands in a page. */
export interface Isaret {
  /** In lower case. */
  ad: string
  etiket: string
  bas: number
  son: number
  kapanis: boolean
}

export function* isaretler(html: string, adlar: string): Generator<Isaret> {
  let okunan = 0
  const desen = new RegExp(`<(/?)(${adlar})(?![\\w-])`, 'gi')
  for (const { 1: egik, 2: ad = '', index: bas } of html.matchAll(desen)) {
    if (bas < okunan) continue
    const son = html.indexOf('>', bas) + 1
    if (son === 0) return
    okunan = son
    yield { ad: ad.toLowerCase(), etiket: html.slice(bas, son), bas, son, kapanis: egik === '/' }
  }
}

/** The opening tags of some names ("img", "div|p"), or else of all. */
export function etiketler(html: string, adlar = '[a-z][a-z\\d]*'): string[] {
  return [...isaretler(html, adlar)].flatMap(({ kapanis, etiket }) => (kapanis ? [] : etiket))
}

/** An attribute with its character references resolved. */
export function oznitelik(etiket: string, ad: string): string | undefined {
  if (!etiket.includes('=')) return undefined
  const desen = new RegExp(`\\s${ad}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"'>]+))`, 'i')
  const [, ciftTirnakli, tekTirnakli, ciplak] = desen.exec(etiket) ?? []
  const deger = ciftTirnakli ?? tekTirnakli ?? ciplak
  return deger === undefined ? undefined : varlikCoz(deger)
}

export function siniflar(etiket: string): string[] {
  return (oznitelik(etiket, 'class') ?? '').split(/\s+/)
}

const VARLIKLAR = new Map([
  ['amp', '&'],
  ['quot', '"'],
  ['apos', "'"],
  ['lt', '<'],
  ['gt', '>'],
  ['nbsp', ' '],
  ['thinsp', ' '],
  ['prime', '′'],
  ['Prime', '″'],
  ['shy', '\u00ad'],
  ...Object.entries({
    ccedil: 'ç',
    gbreve: 'ğ',
    imath: 'ı',
    inodot: 'ı',
    ouml: 'ö',
    scedil: 'ş',
    uuml: 'ü',
  }),
  ...Object.entries({ Ccedil: 'Ç', Gbreve: 'Ğ', Idot: 'İ', Ouml: 'Ö', Scedil: 'Ş', Uuml: 'Ü' }),
])
const SON_KOD_NOKTASI = 0x10ffff

/** Character references become their characters. One that names none stays as written. */
export function varlikCoz(metin: string): string {
  return metin.replace(
    /&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi,
    (yazilan: string, onluk?: string, onaltilik?: string, ad?: string) => {
      if (ad) return VARLIKLAR.get(ad) ?? VARLIKLAR.get(ad.toLowerCase()) ?? yazilan
      const kod = onluk ? Number(onluk) : Number.parseInt(onaltilik ?? '', 16)
      return kod <= SON_KOD_NOKTASI ? String.fromCodePoint(kod) : yazilan
    },
  )
}

// As in a browser, what is never closed goes on to the end of the page.
const GORUNMEYENLER =
  /<!--[\s\S]*?(?:-->|$)|<(script|style|noscript|template)(?=[\s/>])[\s\S]*?(?:<\/\1\s*>|$)/gi
const ETIKET = /<[a-z/!?][^>]*(?:>|$)/gi

/** What a page's scripts hold. One in a comment isn't a script. */
export function betikler(html: string): string[] {
  return Array.from(html.matchAll(GORUNMEYENLER)).flatMap(([oge, ad]) =>
    ad?.toLowerCase() === 'script'
      ? oge.slice(oge.indexOf('>') + 1).replace(/<\/script\s*>$/i, '')
      : [],
  )
}

/** Without scripts, styles, comments and what is meant for browsers without scripts. */
export function betiksiz(html: string): string {
  return html.replace(GORUNMEYENLER, ' ')
}

function etiketsiz(html: string): string {
  return tekBosluk(html.replace(ETIKET, ' '))
}

/** The text of a piece of a page, on one line. */
export function duzMetin(html: string): string {
  return tekBosluk(varlikCoz(etiketsiz(html)))
}

const KOPYA_SINIRI = 4000

/** What people copy of an outside answer, to show it to somebody. */
export function sayfaKopyasi(html: string): string {
  return etiketsiz(betiksiz(html)).slice(0, KOPYA_SINIRI)
}
