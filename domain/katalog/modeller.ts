import { adSirasi } from '../temel/siralama'
import type { HafizaliModel, MisafirModel, PhoneBrand } from './cevaplar'

// The server lists phones storage by storage; people look for models.

export { fmtGb as hafizaEtiketi } from '../temel/bicim'

type Ad = Pick<HafizaliModel, 'brand' | 'model'>
type Hafiza = Pick<HafizaliModel, 'storageGb'>

export interface ModelGrubu<Satir extends Hafiza = HafizaliModel> extends Ad {
  anahtar: string
  /** Smallest storage first. */
  satirlar: Satir[]
}

/** The same for every record of a model, whatever its storage and whichever list it is in. */
export function modelAnahtari({ brand, model }: Ad): string {
  return `${brand}|${model}`
}

const kucukHafizaOnce = (a: Hafiza, b: Hafiza) => a.storageGb - b.storageGb

/** Models in the order in which they first occur. */
export function hafizaGrupla<Satir extends HafizaliModel>(
  satirlar: readonly Satir[],
): ModelGrubu<Satir>[] {
  const gruplar = new Map<string, ModelGrubu<Satir>>()
  for (const satir of satirlar) {
    const anahtar = modelAnahtari(satir)
    const grup = gruplar.get(anahtar)
    if (grup) grup.satirlar.push(satir)
    else
      gruplar.set(anahtar, { anahtar, brand: satir.brand, model: satir.model, satirlar: [satir] })
  }
  for (const { satirlar } of gruplar.values()) satirlar.sort(kucukHafizaOnce)
  return [...gruplar.values()]
}

/** The latest release date of a model's records. */
export function sonCikis(satirlar: readonly { releaseDate: string | null }[]): string | null {
  return satirlar.reduce<string | null>(
    (son, { releaseDate }) => (releaseDate && releaseDate > (son ?? '') ? releaseDate : son),
    null,
  )
}

export interface TelefonModeli extends ModelGrubu<MisafirModel> {
  /** The content hash of a small photo. */
  foto: string | null
  yurtDisi: boolean
  cikis: string | null
}

export function telefonModelleri(satirlar: readonly MisafirModel[]): TelefonModeli[] {
  return hafizaGrupla(satirlar).map((grup) => ({
    ...grup,
    foto: grup.satirlar.find(({ photo }) => photo)?.photo ?? null,
    yurtDisi: grup.satirlar.some(({ abroad }) => abroad),
    cikis: sonCikis(grup.satirlar),
  }))
}

/** Newest first. What has no date yet is newer still; of one day, the higher number comes first. */
export function sifirYeniOnce<Model extends { model: string; cikis: string | null }>(
  modeller: readonly Model[],
): Model[] {
  return [...modeller].sort((a, b) => {
    if (a.cikis === b.cikis) return adSirasi(b.model, a.model)
    if (a.cikis === null || b.cikis === null) return a.cikis === null ? -1 : 1
    return a.cikis < b.cikis ? 1 : -1
  })
}

export interface MarkaOzeti {
  brand: string
  modelSayisi: number
}

/** The makers that have models here, in the order of the maker list. */
export function sifirMarkalari(
  modeller: readonly Pick<HafizaliModel, 'brand'>[],
  markalar: readonly PhoneBrand[] = [],
): MarkaOzeti[] {
  const sayilar = new Map<string, number>()
  for (const { brand } of modeller) sayilar.set(brand, (sayilar.get(brand) ?? 0) + 1)

  const siralar = new Map(markalar.map(({ name, sort }) => [name, sort]))
  const sira = (marka: string) => siralar.get(marka) ?? Number.MAX_SAFE_INTEGER
  return [...sayilar]
    .map(([brand, modelSayisi]) => ({ brand, modelSayisi }))
    .sort((a, b) => sira(a.brand) - sira(b.brand) || adSirasi(a.brand, b.brand))
}
