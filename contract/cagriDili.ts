// Reads the table of calls, in the notation that `cagrilar.ts` explains. Phones do that, too.

/** A field of a request or reply, or the reply as a whole. */
export interface Alan {
  tur: 'deger' | 'tutar' | 'kayit' | 'liste'
  /** What lacks it is no reply. */
  sart: boolean
  /** It is left out where others are null. */
  eksilir: boolean
  /** Of the record, or of each entry in the list. */
  alanlar: Alanlar
}

/** `*` means any. */
export type Alanlar = ReadonlyMap<string, Alan> | '*'

/** What the server makes of a request that arrives twice, where that is said. */
export type Tekrar = 'ayni' | 'ret' | 'ikinci'

export interface Cagri {
  metot: string
  /** As it stands in the table, such as "/shops/:shop/logo". */
  yol: string
  parcalar: readonly string[]
  sorgu: Alanlar
  /** As it stands in the table: `govdeAlanlari` reads it. */
  govde: string
  /** Null where there is nothing to tell. */
  cevap: Alan | 'dosya' | null
  tekrar?: Tekrar
}

const TEKRARLAR: Record<string, Tekrar> = { '=': 'ayni', '!': 'ret', '+': 'ikinci' }

const SATIR = /^([A-Z]+)([=!+]?)\s+([^\s?]+)\??(\S*)\s*([^>]*)>?(.*)$/s

/** The calls of a table. Fixed segments go before named ones, whatever order the table has. */
export function cagriTablosu(tablo: string): Cagri[] {
  const satirlar = tablo
    .replace(/^#.*$/gm, '')
    .split(/\n+(?! )/)
    .filter((satir) => satir.trim())
  const cagrilar = satirlar.map((satir): Cagri => {
    const [, metot, isaret = '', yol, sorgu = '', govde = '', cevap = ''] = SATIR.exec(satir) ?? []
    if (!metot || !yol) throw new Error(`Not a call: ${satir}`)
    let okunan: Cagri['cevap'] | undefined
    return {
      metot,
      yol,
      parcalar: yol.split('/'),
      sorgu: alanlariOku(sorgu),
      govde: govde.trim(),
      // A phone meets few of all calls.
      get cevap() {
        okunan ??= cevabiOku(cevap.trim())
        return okunan
      },
      tekrar: TEKRARLAR[isaret],
    }
  })
  const adliSayisi = ({ yol }: Cagri) => yol.split(':').length
  return cagrilar.sort((a, b) => adliSayisi(a) - adliSayisi(b))
}

function cevabiOku(metin: string): Cagri['cevap'] {
  if (!metin) return null
  if (metin === 'bytes') return 'dosya'
  const alanlar = alanlariOku(metin.startsWith('[') ? `cevap${metin}` : `cevap{${metin}}`)
  return (alanlar !== '*' && alanlar.get('cevap')) || null
}

/** Amounts by their name, but for the rate of the dollar and what comes ready to show. */
const TUTAR = /₺$|^(?!usd|approx).*Try$/

export function alanlariOku(metin: string): Alanlar {
  const parcalar = metin.match(/[\w₺]+|[{}[\]*!?]/g) ?? []
  let sira = 0
  const sonraki = (...beklenen: string[]) =>
    beklenen.includes(parcalar[sira] ?? '') ? parcalar[sira++] : undefined
  const oku = (): Alanlar => {
    const alanlar = new Map<string, Alan>()
    while (sira < parcalar.length && !sonraki('}', ']')) {
      const ad = parcalar[sira++] ?? ''
      if (ad === '*') {
        sonraki('}', ']')
        return '*'
      }
      const isaret = sonraki('!', '?')
      const acilan = sonraki('{', '[')
      const deger = TUTAR.test(ad) ? 'tutar' : 'deger'
      alanlar.set(ad.replace('₺', ''), {
        tur: acilan ? (acilan === '[' ? 'liste' : 'kayit') : deger,
        sart: isaret === '!',
        eksilir: isaret === '?',
        alanlar: acilan ? oku() : new Map(),
      })
    }
    return alanlar
  }
  return oku()
}

export function cagriBul(
  cagrilar: readonly Cagri[],
  metot: string | undefined,
  yol: string,
): Cagri | undefined {
  const aranan = yol.split('/')
  return cagrilar.find(
    ({ metot: listedeki, parcalar }) =>
      (!metot || listedeki === metot) &&
      parcalar.length === aranan.length &&
      parcalar.every((ad, i) => ad === aranan[i] || (ad.startsWith(':') && aranan[i])),
  )
}

/** What the server makes of this request when it comes again. Whoever names a record by its id means that one. */
export const tekrarda = (cagri: Cagri | undefined, govde: unknown): Tekrar | undefined =>
  Object(govde).id ? 'ayni' : cagri?.tekrar

/** A JSON value without what isn't listed; `atildi` hears of each such field. */
export function listeyeUydur(
  deger: unknown,
  alanlar: Alanlar,
  atildi: (alan: string) => void,
): unknown {
  if (alanlar === '*' || typeof deger !== 'object' || !deger) return deger
  if (Array.isArray(deger)) return deger.map((oge) => listeyeUydur(oge, alanlar, atildi))
  const kalan: Record<string, unknown> = {}
  for (const [ad, icerik] of Object.entries(deger)) {
    const alan = alanlar.get(ad)
    if (alan) kalan[ad] = listeyeUydur(icerik, alan.alanlar, (alt) => atildi(`${ad}.${alt}`))
    else atildi(ad)
  }
  return kalan
}
