import { z } from 'zod'
import { gun, LimitQuery, MoneyField, metin } from './alanlar'

// The phone catalog: its search, and its upkeep in the back office.

export const CatalogQuery = z.object({
  q: metin(1, 60).optional(),
  brand: metin(1, 40).optional(),
  limit: LimitQuery(500, 30),
})
export type CatalogQuery = z.infer<typeof CatalogQuery>

export const AdminCatalogQuery = z.object({
  q: metin(1, 60).optional(),
  status: z.enum(['all', 'active', 'inactive']).default('all'),
  limit: LimitQuery(5000, 5000),
})

const cikisVeRenkler = {
  releaseDate: gun('Tarih geçersiz').nullable().default(null),
  colors: z.array(metin(1, 40)).max(30).default([]),
}

/** A model in one storage size. */
export const AdminCatalogBody = z.object({
  brand: metin(2, 40),
  model: metin(1, 80),
  storageGb: z.number().int().min(1).max(4096),
  refNewPriceTry: MoneyField.nullable().default(null),
  active: z.boolean().default(true),
  ...cikisVeRenkler,
})

const model = z.object({ brand: metin(1, 40), model: metin(1, 80) })

/** A model with all its storage sizes. */
export const AdminCatalogModelBody = model.extend(cikisVeRenkler)

export const AdminCatalogBulkBody = z
  .object({
    ids: z.array(z.guid()).min(1).max(1000),
    active: z.boolean().nullable().default(null),
    brand: metin(2, 40).nullable().default(null),
  })
  .refine(({ active, brand }) => active !== null || brand !== null, 'İşlem seçin')

export const AdminCatalogMergeBody = z.object({ source: model, target: model })
export const AdminCatalogDistinctBody = z.object({ a: model, b: model })

export const AdminBrandBody = z.object({
  name: metin(2, 40),
  sort: z.number().int().min(0).max(9999).default(100),
  logo: z
    .string()
    .regex(/^[a-z0-9]{2,30}$/, 'Küçük harf ve rakam (ör. apple)')
    .nullable()
    .default(null),
  active: z.boolean().default(true),
})
