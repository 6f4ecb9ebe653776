import {
  adSirasi,
  hafizaGrupla,
  type IkinciElSatiri,
  type IkinciElYaniti,
  type ModelDizini,
  type ModelGrubu,
  type ModellerYaniti,
  modelDizini,
  type PhoneBrand,
  type SifirModeli,
  type SifirYaniti,
  sifirModeller,
  sifirYeniOnce,
  type TelefonModeli,
  telefonModelleri,
} from '@/domain'

// What screens look up in the long lists of the market.

/** Works a reply out once for all screens: the next one that reads it opens at once. */
function birKez<Yanit extends object, Sonuc>(hesapla: (yanit: Yanit) => Sonuc) {
  const sonuclar = new WeakMap<Yanit, Sonuc>()
  return (yanit: Yanit): Sonuc => {
    const sonuc = sonuclar.get(yanit) ?? hesapla(yanit)
    sonuclar.set(yanit, sonuc)
    return sonuc
  }
}

interface TelefonKatalogu extends ModellerYaniti {
  /** Newest first. */
  modeller: TelefonModeli[]
  dizin: ModelDizini<TelefonModeli>
}

export const telefonKatalogu = birKez(({ items, brands }: ModellerYaniti): TelefonKatalogu => {
  const modeller = sifirYeniOnce(telefonModelleri(items))
  return { items, brands, modeller, dizin: modelDizini(modeller) }
})

interface SifirFiyatlari extends SifirYaniti {
  /** The models that have a price, newest first. */
  modeller: SifirModeli[]
  dizin: ModelDizini<SifirModeli>
  /** By `modelAnahtari`. */
  modelle: ReadonlyMap<string, SifirModeli>
}

export const sifirFiyatlari = birKez(({ items }: SifirYaniti): SifirFiyatlari => {
  const modeller = sifirYeniOnce(sifirModeller(items))
  return {
    items,
    modeller,
    dizin: modelDizini(modeller),
    modelle: new Map(modeller.map((model) => [model.anahtar, model])),
  }
})

interface IkinciElFiyatlari extends IkinciElYaniti {
  dizin: ModelDizini<IkinciElSatiri>
  /** By `modelAnahtari`. */
  modelle: ReadonlyMap<string, ModelGrubu<IkinciElSatiri>>
}

/** The newest phones first, and last those without a date. */
function yeniOnce(a: IkinciElSatiri, b: IkinciElSatiri): number {
  const [aCikis, bCikis] = [a.releaseDate ?? '', b.releaseDate ?? '']
  if (aCikis !== bCikis) return aCikis < bCikis ? 1 : -1
  return adSirasi(a.brand, b.brand) || a.storageGb - b.storageGb
}

export const ikinciElFiyatlari = birKez((yanit: IkinciElYaniti): IkinciElFiyatlari => {
  const items = [...yanit.items].sort(yeniOnce)
  return {
    items,
    rate: yanit.rate,
    dizin: modelDizini(items),
    modelle: new Map(hafizaGrupla(items).map((model) => [model.anahtar, model])),
  }
})

/** The key of a maker's mark, for `MarkaLogo`. */
export function markaLogosu(
  markalar: readonly PhoneBrand[] | undefined,
  marka: string,
): string | null {
  return markalar?.find(({ name }) => name === marka)?.logo ?? null
}
