// What the entries of the phone catalog lack, so that somebody can fill it in.

const KATALOG_EKSIKLER = [
  'fiyatsiz',
  'renksiz',
  'ozelliksiz',
  'ailesiz',
  'tarihsiz',
  'otomatik',
] as const
type KatalogEksigi = (typeof KATALOG_EKSIKLER)[number]

export const KATALOG_EKSIK_ETIKET: Readonly<Record<KatalogEksigi, string>> = {
  fiyatsiz: 'Fiyatsız',
  renksiz: 'Renksiz',
  ozelliksiz: 'Özelliksiz',
  ailesiz: 'Ailesiz',
  tarihsiz: 'Çıkış tarihsiz',
  otomatik: 'Otomatik eklenen',
}

interface KatalogSatiri {
  id: string
  refNewPriceTry: string | null
  colors: readonly string[]
  releaseDate: string | null
}

interface ModelBilgisi {
  hasSpecs: boolean
  /** Which curve its value follows. */
  family: string | null
  autoAdded: boolean
}

export function katalogEksikleri(satir: KatalogSatiri, bilgi?: ModelBilgisi): KatalogEksigi[] {
  const eksik: Record<KatalogEksigi, boolean | undefined> = {
    fiyatsiz: satir.refNewPriceTry === null,
    renksiz: satir.colors.length === 0,
    ozelliksiz: bilgi && !bilgi.hasSpecs,
    ailesiz: bilgi && bilgi.family === null,
    tarihsiz: satir.releaseDate === null,
    otomatik: bilgi?.autoAdded,
  }
  return KATALOG_EKSIKLER.filter((ad) => eksik[ad])
}

/** The entries that lack everything asked for, and how many of all entries lack each thing. */
export function katalogSuz<Satir extends KatalogSatiri>(
  satirlar: readonly Satir[],
  bilgiler: ReadonlyMap<string, ModelBilgisi> | undefined,
  istenen: readonly KatalogEksigi[],
): { sayilar: Record<KatalogEksigi, number>; satirlar: Satir[] } {
  const sayilar = { fiyatsiz: 0, renksiz: 0, ozelliksiz: 0, ailesiz: 0, tarihsiz: 0, otomatik: 0 }
  const uyanlar = satirlar.filter((satir) => {
    const eksikler = katalogEksikleri(satir, bilgiler?.get(satir.id))
    for (const eksik of eksikler) sayilar[eksik]++
    return istenen.every((eksik) => eksikler.includes(eksik))
  })
  return { sayilar, satirlar: uyanlar }
}

/** Reads the filter out of an address: "tarihsiz,fiyatsiz". */
export function eksikParametresi(metin: string | null): KatalogEksigi[] {
  const istenen = metin?.split(',') ?? []
  return KATALOG_EKSIKLER.filter((eksik) => istenen.includes(eksik))
}
