import { randomUUID } from 'node:crypto'
import {
  type CatalogEntry,
  type HafizaliModel,
  type MisafirModel,
  modelDizini,
  type OzellikSatiri,
  type PhoneBrand,
} from '@/domain'
import type { Veritabani } from '../veritabani'
import { saklanan } from './saklanan'
import type { YurtDisiFiyati } from './yurtDisiFiyat'

// The phones that everything else names: a model has its facts, an entry is one of its storage sizes.

export const KATALOG_SEMASI = `
  CREATE TABLE phone_brands (name TEXT PRIMARY KEY, logo TEXT, sort INTEGER);
  CREATE TABLE phone_models (
    id INTEGER PRIMARY KEY, brand TEXT NOT NULL REFERENCES phone_brands (name),
    model TEXT NOT NULL, releaseDate TEXT, family TEXT, colors TEXT NOT NULL DEFAULT '[]',
    specs TEXT NOT NULL DEFAULT '[]', specSource TEXT, specUrl TEXT, gsmUrl TEXT,
    abroad INTEGER NOT NULL DEFAULT 0, pricesAbroad TEXT NOT NULL DEFAULT '[]',
    photo TEXT, largePhoto TEXT, UNIQUE (brand, model));
  CREATE TABLE catalog (
    id TEXT PRIMARY KEY, modelId INTEGER NOT NULL REFERENCES phone_models (id),
    storageGb INTEGER NOT NULL, active INTEGER NOT NULL DEFAULT 1, UNIQUE (modelId, storageGb));
`

export interface KatalogModeli {
  id: number
  brand: string
  model: string
  releaseDate: string | null
  /** Names the curve by which its value falls. */
  family: string | null
  colors: string[]
  specs: OzellikSatiri[]
  specSource: string | null
  specUrl: string | null
  gsmUrl: string | null
  /** Not yet seen on sale in Turkey. */
  abroad: boolean
  pricesAbroad: YurtDisiFiyati[]
  photo: string | null
  largePhoto: string | null
}

export type YeniModel = Pick<KatalogModeli, 'brand' | 'model'> & Partial<Omit<KatalogModeli, 'id'>>

export function modelYaz(db: Veritabani, yeni: YeniModel): number {
  const { colors = [], specs = [], pricesAbroad = [], ...model } = yeni
  db.ekle('phone_models', {
    ...model,
    colors: JSON.stringify(colors),
    specs: JSON.stringify(specs),
    pricesAbroad: JSON.stringify(pricesAbroad),
  })
  return db.tek<{ id: number }>('SELECT last_insert_rowid() AS id')?.id ?? 0
}

export function hafizaYaz(db: Veritabani, modelId: number, storageGb: number): string {
  const id = randomUUID()
  db.ekle('catalog', { id, modelId, storageGb })
  return id
}

interface ModelSatiri extends Omit<KatalogModeli, 'colors' | 'specs' | 'pricesAbroad' | 'abroad'> {
  colors: string
  specs: string
  pricesAbroad: string
  abroad: number
}

export interface KatalogTelefonu extends HafizaliModel {
  catalogId: string
  bilgi: KatalogModeli
}

interface Katalog {
  markalar: PhoneBrand[]
  modeller: KatalogModeli[]
  /** The newest models first, by maker. */
  telefonlar: KatalogTelefonu[]
}

export const katalogOku = saklanan((db): Katalog => {
  const markalar = db.hepsi<PhoneBrand>(
    'SELECT name, logo, sort FROM phone_brands ORDER BY sort IS NULL, sort, name',
  )
  const modeller = db
    .hepsi<ModelSatiri>('SELECT * FROM phone_models')
    .map(({ colors, specs, pricesAbroad, abroad, ...model }) => ({
      ...model,
      colors: JSON.parse(colors),
      specs: JSON.parse(specs),
      pricesAbroad: JSON.parse(pricesAbroad),
      abroad: Boolean(abroad),
    }))
  const modelBul = new Map(modeller.map((model) => [model.id, model]))
  const telefonlar = db
    .hepsi<{ catalogId: string; modelId: number; storageGb: number }>(
      `SELECT c.id AS catalogId, modelId, storageGb
       FROM catalog c JOIN phone_models m ON m.id = modelId JOIN phone_brands b ON b.name = brand
       WHERE active = 1
       ORDER BY b.sort IS NULL, b.sort, brand, releaseDate IS NULL DESC, releaseDate DESC, model,
         storageGb`,
    )
    .flatMap(({ modelId, ...telefon }) => {
      const bilgi = modelBul.get(modelId)
      return bilgi ? [{ ...telefon, brand: bilgi.brand, model: bilgi.model, bilgi }] : []
    })
  return { markalar, modeller, telefonlar }
})

export function misafirModelleri({ telefonlar }: Katalog): MisafirModel[] {
  return telefonlar.map(({ bilgi, ...telefon }) => ({
    ...telefon,
    releaseDate: bilgi.releaseDate,
    photo: bilgi.photo,
    abroad: bilgi.abroad,
  }))
}

/** The search of shops, by what they type and by maker. */
export const katalogDizini = saklanan((db, simdi) =>
  modelDizini(
    katalogOku(db, simdi).telefonlar.map(
      ({ catalogId: id, brand, model, storageGb, bilgi }): CatalogEntry => ({
        id,
        brand,
        model,
        storageGb,
        releaseDate: bilgi.releaseDate,
        colors: bilgi.colors,
      }),
    ),
  ),
)
