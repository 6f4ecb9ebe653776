import { betiksiz, duzMetin, type Isaret, isaretler, oznitelik } from './htmlOku'

// Splits the page of an outside service into the pieces that it says. None is lost: what has another shape than
// we know is a piece like any other. As in `htmlOku`, each letter is read once.

/** A paragraph, a cell, or a named value: a term and its description, a row of two cells. */
export interface Parca<Yer> {
  /** The value's name. Empty for all else. */
  ad: string
  /** Ticks are "☑" and "☐". */
  metin: string
  /** A term and its description. */
  tanim: boolean
  yer: Yer
}

export function parcaMetni({ ad, metin }: Parca<unknown>): string {
  return ad ? `${ad}: ${metin}` : metin
}

/** Links and buttons lead on from a page. */
export const DUGME =
  /^<(?:a|button)(?=[\s>])|^<input\s[^>]*\btype\s*=\s*["']?(?:button|image|reset|submit)/i

/** Stands for a picture that has no name. */
export const RESIM = '(resim)'

interface Hucre {
  ad: string
  /** The cells that stand beside each other, this one among them. */
  satir: Hucre[]
  /** It holds fields of its own, and only lays out the page. */
  yerlesim?: boolean
}

interface Oge<Yer> {
  ad: string
  yer: Yer
  satir?: Hucre[]
  hucre?: Hucre
}

interface Yazi<Yer> extends Oge<Yer> {
  metin: string
}

const ICERIKSIZ = /^(?:area|base|br|col|embed|hr|img|input|link|meta|source|track|wbr)$/
/** No paragraph ends with these. */
const SATIR_ICI =
  /^(?:a|abbr|b|br|button|del|em|font|i|img|input|ins|label|mark|s|small|span|strong|su[bp]|svg|textarea|u|wbr)$/

/** `yeri` tells where the inside of an element belongs, given where the element itself does. */
export function sayfaOku<Yer>(
  html: string,
  govde: Yer,
  yeri: (etiket: string, disi: Yer) => Yer,
): { parcalar: Parca<Yer>[]; yarim: boolean } {
  const sayfa = betiksiz(html)
  const yazilar: Yazi<Yer>[] = []
  const disindakiler: Oge<Yer>[] = []
  const acikSayisi = new Map<string, number>()
  let oge: Oge<Yer> = { ad: '', yer: govde }
  let yazi: Yazi<Yer> | undefined
  let terim: Hucre[] = []
  let okunan = 0

  function yaz(metin: string) {
    if (!metin.trim()) return
    if (!yazi) {
      yazi = { ...oge, metin: '' }
      yazilar.push(yazi)
    }
    yazi.metin += ` ${metin}`
  }

  function gec(yeni: Oge<Yer>, sinir: string) {
    if (!SATIR_ICI.test(sinir) || yeni.yer !== oge.yer) yazi = undefined
    oge = yeni
  }

  function hucreAc(ad: string, satir: Hucre[] = []): Hucre {
    if (ad === 'dt' || (ad === 'dd' && terim.length !== 1)) terim = []
    const hucre = { ad, satir: ad.startsWith('d') ? terim : satir }
    hucre.satir.push(hucre)
    return hucre
  }

  function ac(isaret: Isaret) {
    const { ad, etiket } = isaret
    const disi = oge
    if (disi.hucre && /^(?:table|dl)$/.test(ad)) disi.hucre.yerlesim = true
    gec(
      {
        ad,
        yer: yeri(etiket, disi.yer),
        satir: /^(?:table|tr)$/.test(ad) ? [] : disi.satir,
        hucre: /^(?:td|th|dt|dd)$/.test(ad) ? hucreAc(ad, disi.satir) : disi.hucre,
      },
      ad,
    )
    for (const adi of ['title', 'aria-label', 'placeholder']) {
      const metin = oznitelik(etiket, adi)
      if (metin) yazilar.push({ ad, yer: oge.yer, metin })
    }
    yaz(degeri(isaret, sayfa))
    if (ICERIKSIZ.test(ad)) return gec(disi, ad)
    disindakiler.push(disi)
    acikSayisi.set(ad, (acikSayisi.get(ad) ?? 0) + 1)
  }

  function kapat(ad: string) {
    while (acikSayisi.get(ad)) {
      const kapanan = oge.ad
      acikSayisi.set(kapanan, (acikSayisi.get(kapanan) ?? 0) - 1)
      gec(disindakiler.pop() ?? oge, kapanan)
      if (kapanan === ad) return
    }
  }

  for (const isaret of isaretler(sayfa, '[a-z][\\w-]*')) {
    yaz(sayfa.slice(okunan, isaret.bas))
    okunan = isaret.son
    if (isaret.kapanis) kapat(isaret.ad)
    else ac(isaret)
  }
  yaz(sayfa.slice(okunan))
  return { parcalar: adlandir(yazilar), yarim: disindakiler.length > 0 }
}

/** What an element shows besides its inside. */
function degeri({ ad, etiket, son }: Isaret, sayfa: string): string {
  const oku = (adi: string) => (oznitelik(etiket, adi) ?? '').replaceAll('<', ' ')
  if (ad === 'img') return oku('alt') || RESIM
  if (ad === 'input' && /^(?:checkbox|radio)$/i.test(oku('type'))) {
    return /\schecked(?=[\s=/>])/i.test(etiket) ? '☑' : '☐'
  }
  if (ad === 'input') return oku('type') === 'hidden' ? '' : oku('value') || oku('alt')
  // An empty element may be drawn by the style sheet.
  const bos = /\sclass/i.test(etiket) && sayfa.startsWith('</', son) && SATIR_ICI.test(ad)
  return bos || /^(?:canvas|embed|iframe|object|svg|video)$/.test(ad) ? RESIM : ''
}

/** Puts values beside their names, and leaves out what is blank. */
function adlandir<Yer>(yazilar: readonly Yazi<Yer>[]): Parca<Yer>[] {
  const alanlar = new Map<Hucre[], Parca<Yer>>()
  return yazilar.flatMap(({ hucre, yer, metin: yazilan }) => {
    const metin = duzMetin(yazilan)
    const satir = hucre?.satir ?? []
    const cift = satir.length === 2 && /^[dt]d$/.test(satir[1]?.ad ?? '')
    if (!metin) return []
    if (!cift || satir.some(({ yerlesim }) => yerlesim)) return { ad: '', metin, yer, tanim: false }
    const yuva = hucre === satir[0] ? 'ad' : 'metin'
    const alan = alanlar.get(satir)
    if (!alan) {
      const yeni = { ad: '', metin: '', yer, tanim: satir[1]?.ad === 'dd', [yuva]: metin }
      alanlar.set(satir, yeni)
      return yeni
    }
    alan[yuva] += alan[yuva] ? ` ${metin}` : metin
    return []
  })
}
