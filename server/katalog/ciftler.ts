import { katla } from '@/domain'

// Finds models that entered the phone catalog twice under slightly different names.

const CIFT_GEREKCE_ETIKET = {
  harf: 'Büyük/küçük harf farkı',
  bosluk: 'Boşluk/tire farkı',
  galaxy: '"Galaxy" öneki',
  ag: '"5G"/"4G"/"LTE" eki',
  arti: '"+" ile "Plus"',
  marka_modelde: 'Marka adı model adında',
  alt_marka: 'Alt marka ayrı marka olarak girilmiş',
} as const
type CiftGerekcesi = keyof typeof CIFT_GEREKCE_ETIKET

interface Ad {
  brand: string
  model: string
}

interface KatalogCifti<Model extends Ad> {
  a: Model
  b: Model
  gerekceler: CiftGerekcesi[]
}

/** The same for two models in either order. */
export function ciftAnahtari(a: Ad, b: Ad): string {
  return [a, b]
    .map(({ brand, model }) => `${katla(brand)}|${katla(model)}`)
    .sort()
    .join('#')
}

interface Analiz<Model extends Ad> {
  satir: Model
  marka: string
  model: string
  markaModelde: boolean
  /** The model without what shops add or leave out. */
  cekirdek: string
  /** The same without blanks and hyphens. */
  bitisik: string
}

function analiz<Model extends Ad>(satir: Model): Analiz<Model> {
  const marka = katla(satir.brand)
  const model = katla(satir.model)
  const markaModelde = model.startsWith(`${marka} `)
  const cekirdek = (markaModelde ? model.slice(marka.length + 1) : model)
    .replace(/\b(?:galaxy|5g|4g|lte)\b/g, ' ')
    .replace(/\s*\+/g, ' plus')
    .replace(/\s+/g, ' ')
    .trim()
  const bitisik = cekirdek.replace(/[ _-]/g, '')
  return { satir, marka, model, markaModelde, cekirdek, bitisik }
}

const aglar = (model: string) =>
  model
    .match(/\b(?:5g|4g|lte)\b/g)
    ?.sort()
    .join() ?? ''

function gerekceler(a: Analiz<Ad>, b: Analiz<Ad>): CiftGerekcesi[] {
  const yalnizBirinde = (desen: RegExp) => desen.test(a.model) !== desen.test(b.model)
  const altMarka = a.marka !== b.marka
  const farklar: [CiftGerekcesi, boolean][] = [
    ['alt_marka', altMarka],
    ['marka_modelde', !altMarka && a.markaModelde !== b.markaModelde],
    ['galaxy', yalnizBirinde(/\bgalaxy\b/)],
    ['ag', aglar(a.model) !== aglar(b.model)],
    ['arti', yalnizBirinde(/\+/)],
    ['bosluk', !altMarka && a.cekirdek !== b.cekirdek],
  ]
  const bulunanlar = farklar.filter(([, fark]) => fark).map(([gerekce]) => gerekce)
  return bulunanlar.length > 0 ? bulunanlar : ['harf']
}

/** The pairs that are probably one model, except those in `haric`, named by `ciftAnahtari`. */
export function katalogCiftleri<Model extends Ad>(
  modeller: readonly Model[],
  haric: ReadonlySet<string> = new Set(),
): KatalogCifti<Model>[] {
  const { compare } = new Intl.Collator('tr')
  const tekrarsiz = Map.groupBy(modeller, ({ brand, model }) => `${brand}|${model}`)
  const analizler = [...tekrarsiz.values()]
    .flatMap(([ilk]) => ilk ?? [])
    .sort((a, b) => compare(a.brand, b.brand) || compare(a.model, b.model))
    .map(analiz)

  const ayniMarkada = Map.groupBy(analizler, ({ marka, bitisik }) => `${marka}|${bitisik}`)
  // "Redmi Note 13" of Xiaomi is also "Note 13" of Redmi.
  const markasiyla = Map.groupBy(
    analizler,
    ({ marka, bitisik }) => marka.replace(/ /g, '') + bitisik,
  )
  const adaylar = [
    ...[...ayniMarkada.values()].flatMap((grup) =>
      grup.flatMap((a, yer) => grup.slice(yer + 1).map((b) => [a, b] as const)),
    ),
    ...analizler.flatMap((b) =>
      (markasiyla.get(b.bitisik) ?? [])
        .filter(({ marka }) => marka !== b.marka)
        .map((a) => [a, b] as const),
    ),
  ]

  const gecilenler = new Set(haric)
  return adaylar.flatMap(([a, b]) => {
    const anahtar = ciftAnahtari(a.satir, b.satir)
    if (gecilenler.has(anahtar)) return []
    gecilenler.add(anahtar)
    return [{ a: a.satir, b: b.satir, gerekceler: gerekceler(a, b) }]
  })
}
