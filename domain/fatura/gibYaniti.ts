import { betiksiz, duzMetin, ogeler, oznitelik } from '../temel/htmlOku'
import { betikMetinleri } from './gibBetigi'
import { type GibSonucu, gibSinifla } from './gibSonucu'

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
  const sayfa = betiksiz(html)
  const bulunanlar = [...kutuMetinleri(sayfa), ...betikMetinleri(html)].filter(Boolean)
  const metinler = [...new Set(bulunanlar.length ? bulunanlar : sayfaMetni(sayfa))]
  return { sonuc: gibSinifla(metinler.join('\n')), metin: metinler.join(' ') || null }
}

function kutuMetinleri(sayfa: string): string[] {
  return ['errordiv', 'showSorgusonuc'].map((id) => {
    const [kutu] = ogeler(sayfa, 'div', (etiket) => oznitelik(etiket, 'id') === id)
    return kutu ? duzMetin(kutu.ic) : ''
  })
}

/** The answer in the page's text, with a cancellation that is told after it. */
function sayfaMetni(sayfa: string): string[] {
  const yazi = duzMetin(sayfa)
  const cumle =
    /Sorgulanan\s[^!]{10,400}!(?:[^!]{0,150}(?:[iİ]ptal|bu fatura)[^!]{0,150}!?)?/i.exec(yazi) ??
    /Sorgulanan\s.{10,400}?(?=\s*FATURA SORGULAMASINDA|$)/.exec(yazi)
  return cumle ? [cumle[0]] : []
}
