import { type ZodType, z } from 'zod'

/** The fields of a record, or of each record in a list. What is no record has none, and `*` means any. */
export type Alanlar = ReadonlyMap<string, Alanlar> | '*'

/** What the server makes of a request that arrives twice, where that is said. */
export type Tekrar = 'ayni' | 'ret' | 'ikinci'

export interface Cagri {
  metot: string
  /** As it stands in the table, such as "/shops/:shop/logo". */
  yol: string
  sorgu: Alanlar
  govde: Alanlar
  cevap: Alanlar
  tekrar?: Tekrar
}

const TEKRARLAR: Record<string, Tekrar> = { '=': 'ayni', '!': 'ret', '+': 'ikinci' }

const SATIR = /^([A-Z]+)([=!+]?)\s+([^\s?]+)\??(\S*)\s*([^>]*)>?(.*)$/s

/** Reads a table in the notation that `cagrilar.ts` explains. */
export function cagriTablosu(
  parcalar: TemplateStringsArray,
  ...degerler: (string | ZodType)[]
): Cagri[] {
  const metinler = degerler.map((deger) =>
    typeof deger === 'string' ? deger : semaAlanlari(deger),
  )
  const satirlar = String.raw({ raw: parcalar }, ...metinler)
    .replace(/^#.*$/gm, '')
    .split(/\n+(?! )/)
    .filter((satir) => satir.trim())
  return satirlar.map((satir) => {
    const [, metot, isaret = '', yol, sorgu = '', govde = '', cevap = ''] = SATIR.exec(satir) ?? []
    if (!metot || !yol) throw new Error(`Not a call: ${satir}`)
    return {
      metot,
      yol,
      sorgu: alanlariOku(sorgu),
      govde: alanlariOku(govde),
      cevap: alanlariOku(cevap),
      tekrar: TEKRARLAR[isaret],
    }
  })
}

function alanlariOku(metin: string): Alanlar {
  const sozcukler = metin.match(/\w+|[{}*]/g) ?? []
  const oku = (): Alanlar => {
    const alanlar = new Map<string, Alanlar>()
    for (let sozcuk = sozcukler.shift(); sozcuk && sozcuk !== '}'; sozcuk = sozcukler.shift()) {
      if (sozcuk === '*') {
        if (sozcukler[0] === '}') sozcukler.shift()
        return '*'
      }
      const altlari = sozcukler[0] === '{' && sozcukler.shift()
      alanlar.set(sozcuk, altlari ? oku() : new Map())
    }
    return alanlar
  }
  return oku()
}

interface JsonSemasi {
  properties?: Record<string, JsonSemasi>
  additionalProperties?: JsonSemasi | boolean
  items?: JsonSemasi
  anyOf?: JsonSemasi[]
  oneOf?: JsonSemasi[]
}

/** The fields that a schema lets through, in the table's notation. */
function semaAlanlari(sema: ZodType): string {
  const yaz = (json: JsonSemasi): string => {
    const { properties, additionalProperties, items, anyOf = [], oneOf = [] } = json
    if (items) return yaz(items)
    if (!properties && additionalProperties) return '*'
    const kendisi = Object.entries(properties ?? {}).map(([ad, alani]) => {
      const altlari = yaz(alani)
      return altlari ? `${ad}{${altlari}}` : ad
    })
    return [...kendisi, ...[...anyOf, ...oneOf].map(yaz)].filter(Boolean).join(' ')
  }
  return yaz(z.toJSONSchema(sema, { io: 'input', unrepresentable: 'any' }) as JsonSemasi)
}

/** Fixed segments go before named ones, whatever order the table has. */
export function cagriBul(
  cagrilar: readonly Cagri[],
  metot: string | undefined,
  yol: string,
): Cagri | undefined {
  const uyanlar = cagrilar.filter(
    (cagri) =>
      (!metot || cagri.metot === metot) &&
      new RegExp(`^${cagri.yol.replace(/:\w+/g, '[^/]+')}$`).test(yol),
  )
  const adliSayisi = ({ yol }: Cagri) => yol.split(':').length
  return uyanlar.sort((a, b) => adliSayisi(a) - adliSayisi(b))[0]
}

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
    const altlari = alanlar.get(ad)
    if (altlari) kalan[ad] = listeyeUydur(icerik, altlari, (alt) => atildi(`${ad}.${alt}`))
    else atildi(ad)
  }
  return kalan
}
