import { katla } from '../temel/arama'
import { oznitelik } from '../temel/htmlOku'
import { DUGME, parcaMetni, sayfaOku } from '../temel/sayfaOku'
import { betikMetinleri } from './gibBetigi'
import { type GibSonucu, gibSinifla, supheliMi } from './gibSonucu'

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

export interface GibYaniti {
  sonuc: GibSonucu
  /** The answer in the site's words. */
  metin: string | null
}

export function gibYanitOku(html: string): GibYaniti {
  const { parcalar } = sayfaOku<Yer>(html, 'sayfa', yeri)
  const metinleri = (aranan: Yer) => parcalar.filter(({ yer }) => yer === aranan).map(parcaMetni)
  const bulunanlar = [...metinleri('yanit'), ...betikMetinleri(html)].filter(Boolean)
  const sayfa = metinleri('sayfa').join('\n')
  const cumle = bulunanlar.length > 0 ? null : CUMLE.exec(sayfa)
  // Wherever it stands: "Fatura hükümsüzdür."
  const digerleri = [
    ...sayfa.replace(cumle?.[0] ?? '', '\n').split(/\s*\n\s*|(?<=[.!?])\s+/),
    ...metinleri('dugme').filter((metin) => !MENU.test(katla(metin))),
  ].filter(supheliMi)
  const metinler = [...new Set([...bulunanlar, ...(cumle ?? []), ...digerleri])]
  return { sonuc: gibSinifla(metinler.join('\n')), metin: metinler.join(' ') || null }
}

/** The boxes that the site answers in, what leads on from here, and all else. */
type Yer = 'yanit' | 'dugme' | 'sayfa'

function yeri(etiket: string, disi: Yer): Yer {
  const id = oznitelik(etiket, 'id')
  if (disi === 'yanit' || id === 'errordiv' || id === 'showSorgusonuc') return 'yanit'
  return DUGME.test(etiket) ? 'dugme' : disi
}

const MENU = /^iptal(?: et|(?: ?\/ ?itiraz)? islemleri)?$/

/** The answer in the page's text. What follows it is read like all the rest. */
const CUMLE = /Sorgulanan\s[^!\n]{10,400}!|Sorgulanan\s.{10,400}?(?=\s*FATURA SORGULAMASINDA|\n|$)/
