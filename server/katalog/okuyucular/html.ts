// Finds things in the text of outside pages. Such a text may hold anything, so a search here never
// goes over the same stretch from many beginnings: half a page of "<a <a <a" costs no more than any.

interface Etiket {
  metin: string
  bas: number
  son: number
}

function* acilislar(html: string, ad: string): Generator<Etiket> {
  let okunan = 0
  for (const { index: bas } of html.matchAll(new RegExp(`<${ad}(?![\\w-])`, 'gi'))) {
    if (bas < okunan) continue
    const son = html.indexOf('>', bas) + 1
    if (son === 0) return
    okunan = son
    yield { metin: html.slice(bas, son), bas, son }
  }
}

/** The opening tags of one name. */
export function etiketler(html: string, ad: string): string[] {
  return Array.from(acilislar(html, ad), ({ metin }) => metin)
}

/** An element with its opening tag and all that stands before the next closing tag of its name. */
interface Oge {
  etiket: string
  ic: string
}

export function* ogeler(
  html: string,
  ad: string,
  uyar: (etiket: string) => boolean = () => true,
): Generator<Oge> {
  const kapanis = new RegExp(`</${ad}>`, 'gi')
  for (const { metin: etiket, bas, son } of acilislar(html, ad)) {
    if (bas < kapanis.lastIndex || !uyar(etiket)) continue
    kapanis.lastIndex = son
    const kapanan = kapanis.exec(html)
    if (!kapanan) return
    yield { etiket, ic: html.slice(son, kapanan.index) }
  }
}

export function ilkOge(
  html: string,
  ad: string,
  uyar?: (etiket: string) => boolean,
): string | undefined {
  for (const { ic } of ogeler(html, ad, uyar)) return ic
  return undefined
}

/** An attribute as it is written, with its character references. */
export function oznitelik(etiket: string, ad: string): string | undefined {
  const desen = new RegExp(`\\s${ad}=(?:"([^"]*)"|'([^']*)'|([^\\s"'>]+))`, 'i')
  const [, ciftTirnakli, tekTirnakli, ciplak] = desen.exec(etiket) ?? []
  return ciftTirnakli ?? tekTirnakli ?? ciplak
}

/** Whether a tag's attribute has this value. */
export function ozniteligi(ad: string, deger: string): (etiket: string) => boolean {
  return (etiket) => oznitelik(etiket, ad) === deger
}

/** What follows the first `isaret`, as far as the next `son` or else the end. */
export function sonrasi(html: string, isaret: string, son: string): string | undefined {
  const bas = html.indexOf(isaret)
  if (bas < 0) return undefined
  const bitis = html.indexOf(son, bas + isaret.length)
  return html.slice(bas + isaret.length, bitis < 0 ? undefined : bitis)
}

export function etiketsiz(html: string, yerine: string): string {
  // Behind the last ">" no tag can end, and looking for its end would take long.
  const son = html.lastIndexOf('>') + 1
  return html.slice(0, son).replace(/<[^>]*>/g, yerine) + html.slice(son)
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

/** Line breaks count as blanks too. */
export function tekBoslukla(metin: string): string {
  return metin.replace(/\s+/g, ' ').trim()
}

/** The address that a list page names as the next one. */
export function sonrakiSayfa(html: string): string | null {
  const etiket = etiketler(html, 'link').find(ozniteligi('rel', 'next'))
  const adres = etiket && oznitelik(etiket, 'href')
  return adres ? varlikCoz(adres) : null
}
