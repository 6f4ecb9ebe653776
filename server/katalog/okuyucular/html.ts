import { etiketler, type Isaret, isaretler, oznitelik } from '@/domain'

// Finds things in the text of outside pages, beside the basics that phones use too. Such a text may hold
// anything, so no search here goes over the same stretch from many beginnings.

type Acilis = Omit<Isaret, 'kapanis'>

interface Oge extends Acilis {
  /** All that stands before its own closing tag. */
  ic: string
}

/** The elements of some names, in the page's order. What stands inside one isn't searched again. */
export function ogeler(
  html: string,
  adlar: string,
  uyar: (etiket: string) => boolean = () => true,
): Oge[] {
  const acilanlar = new Map<string, Acilis[]>()
  const kapananlar: (Acilis & { icSon: number })[] = []
  for (const { kapanis, ...isaret } of isaretler(html, adlar)) {
    const acik = acilanlar.get(isaret.ad) ?? []
    acilanlar.set(isaret.ad, acik)
    if (!kapanis) {
      acik.push(isaret)
      continue
    }
    const acilis = acik.pop()
    if (acilis && uyar(acilis.etiket)) {
      kapananlar.push({ ...acilis, icSon: isaret.bas, son: isaret.son })
    }
  }
  let okunan = 0
  return kapananlar
    .sort((a, b) => a.bas - b.bas)
    .flatMap(({ icSon, ...oge }) => {
      if (oge.bas < okunan) return []
      okunan = oge.son
      return { ...oge, ic: html.slice(oge.bas + oge.etiket.length, icSon) }
    })
}

export function ilkOge(
  html: string,
  ad: string,
  uyar?: (etiket: string) => boolean,
): string | undefined {
  for (const { ic } of ogeler(html, ad, uyar)) return ic
  return undefined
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

/** The address that a list page names as the next one. */
export function sonrakiSayfa(html: string): string | null {
  const etiket = etiketler(html, 'link').find(ozniteligi('rel', 'next'))
  return (etiket && oznitelik(etiket, 'href')) ?? null
}
