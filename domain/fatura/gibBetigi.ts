import { betikler, betiksiz, etiketler, oznitelik } from '../temel/htmlOku'
import { parcaMetni, sayfaOku } from '../temel/sayfaOku'

// The tax authority's page shows most answers by its scripts. Nothing of them is run: this finds the texts that
// are shown as soon as the page is there, and leaves out what the page might only say some time.

/** The texts that the scripts of a page show, at once or by functions of their own. */
export function betikMetinleri(html: string): string[] {
  const acilista = etiketler(betiksiz(html), 'body').map(
    (etiket) => oznitelik(etiket, 'onload') ?? '',
  )
  const islevler = new Map<string, string>()
  const cagrilanlar = new Set<string>()
  const okunanlar: Betik[] = []
  // The body of a function that is called joins the end, and may call others.
  const okunacaklar = [...betikler(html), ...acilista]
  for (const kod of okunacaklar) {
    const betik = betikOku(kod)
    okunanlar.push(betik)
    for (const [ad, govde] of betik.islevler) {
      islevler.set(ad, govde)
      if (cagrilanlar.has(ad)) okunacaklar.push(govde)
    }
    for (const ad of betik.cagrilanlar) {
      const govde = cagrilanlar.has(ad) ? undefined : islevler.get(ad)
      if (govde !== undefined) okunacaklar.push(govde)
      cagrilanlar.add(ad)
    }
  }
  const gosterir = (islev: string) => GOSTEREN.test(islevler.get(islev) ?? '')
  return okunanlar.flatMap(({ metinler }) =>
    metinler.flatMap(({ islev, metin }) => (!islev || gosterir(islev) ? metin : [])),
  )
}

const GOSTEREN = /\b(?:alert|write|html|text|append)\s*\(|\b(?:innerHTML|innerText|textContent)\s*=/

/** What surely happens in a script. */
interface Betik {
  /** What is shown, or given to a function that may show it. */
  metinler: { metin: string; islev?: string }[]
  cagrilanlar: readonly string[]
  islevler: [ad: string, govde: string][]
}

interface Blok {
  calisir: boolean
  /** The function whose body this is. */
  islev?: string
  bas: number
}

// Each search for a closing quote ends at the line's end or at the next quote.
const PARCA =
  /(\/\*[\s\S]*?(?:\*\/|$)|(?:\/\/|<!--)[^\r\n]*)|(\b(?:alert|write|html|text|append)\s*\(|\b(?:innerHTML|innerText|textContent)\s*=)|"([^"\\\r\n]*(?:\\.[^"\\\r\n]*)*)"?|'([^'\\\r\n]*(?:\\.[^'\\\r\n]*)*)'?|\bfunction\s+([\w$]+)|(\b(?:if|else|case)\b)|[{};]/g

/** "goster()", "onload = goster", "$(goster)" */
const CAGRI = /(?<![\w$])[\w$]+(?![\w$])(?=\s*\()|(?=[\w$])(?<=\(\s*|\bonload\s*=\s*)[\w$]+/g
const EN_UZUN_AD = 100

function betikOku(betik: string): Betik {
  const metinler: Betik['metinler'] = []
  const islevler: Betik['islevler'] = []
  const calisan: string[] = []
  const bloklar: Blok[] = []
  let kosullu = false
  let gosterir = false
  let islev: string | undefined
  let okunan = 0
  for (const bulunan of betik.matchAll(PARCA)) {
    const { index } = bulunan
    const [parca, aciklama, gosteren, cift, tek, yeniIslev, kosul] = bulunan
    const kod = betik.slice(okunan, index)
    const yazi = cift ?? tek
    const calisir = !kosullu && bloklar.at(-1)?.calisir !== false
    okunan = index + parca.length
    if (calisir) calisan.push(kod)
    if (parca === '{') {
      bloklar.push({ calisir: calisir && !islev, islev: calisir ? islev : undefined, bas: okunan })
    } else if (parca === '}') {
      const blok = bloklar.pop()
      if (blok?.islev) islevler.push([blok.islev, betik.slice(blok.bas, index)])
    } else if (yazi !== undefined && calisir) {
      const html = yazi.replace(/\\[nrt]/g, ' ').replace(/\\(.)/g, '$1')
      const metin = sayfaOku(html, null, () => null)
        .parcalar.map(parcaMetni)
        .join(' ')
      const [, alan] = /([\w$]+)\s*\(\s*$/.exec(kod.slice(-EN_UZUN_AD)) ?? []
      const onceki = metinler.at(-1)
      if (gosterir && !kod.trim()) metinler.push({ metin })
      else if (gosterir && onceki && /^\s*\+[^?:=&|]*$/.test(kod)) onceki.metin += ` ${metin}`
      else if (alan) metinler.push({ metin, islev: alan })
    }
    if (aciklama) continue
    gosterir = Boolean(gosteren) || (gosterir && yazi !== undefined)
    if (yeniIslev || parca === '{') islev = yeniIslev
    kosullu = !/^[{};]$/.test(parca) && (kosullu || Boolean(kosul))
  }
  if (!kosullu) calisan.push(betik.slice(okunan))
  return { metinler, islevler, cagrilanlar: calisan.join(';').match(CAGRI) ?? [] }
}
