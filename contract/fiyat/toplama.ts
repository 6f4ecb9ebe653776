import { z } from 'zod'
import { IsoDateTime, metin } from '../alanlar'
import { CatalogModelQuery, modelOzelligi } from './arkaOfis'

// What the price collectors deliver.

const kaynak = z.string().regex(/^[a-z0-9_]{2,30}$/)
const hafiza = z.number().int().min(16).max(4096)
const fiyat = z.string().regex(/^\d{1,9}(?:\.\d{1,2})?$/)
const baslik = z.string().max(300).optional()
const baglanti = z
  .string()
  .max(600)
  .refine((adres) => /^https?:\/\//i.test(adres) && URL.canParse(adres), 'Adres http(s) olmalı')

const hafizaliModel = CatalogModelQuery.extend({ storageGb: hafiza })

export const NewPriceRow = hafizaliModel.extend({
  source: kaynak,
  kind: z.enum(['market', 'official']),
  store: metin(1, 80),
  priceTry: z.union([fiyat, z.number().positive().max(1_000_000)]),
  url: baglanti.optional(),
  title: baslik,
  /** What shows that the phone comes with a Turkish warranty. */
  warrantyProof: z.enum(['title', 'official_seller', 'manufacturer']),
  observedAt: IsoDateTime,
  color: metin(1, 40).nullish(),
})

/** A model that the catalog doesn't have yet. */
export const CatalogCandidateRow = z.object({
  brand: metin(2, 40),
  model: metin(1, 80),
  storageGb: hafiza,
  source: kaynak,
  title: baslik,
  url: baglanti.optional(),
  priceTry: fiyat.optional(),
})

export const ModelSpecsRow = CatalogModelQuery.extend({
  source: kaynak,
  url: baglanti.optional(),
  specs: z.array(modelOzelligi).min(1).max(30),
})

export const ModelColorsRow = CatalogModelQuery.extend({
  source: kaynak,
  url: baglanti.optional(),
  colors: z.array(metin(1, 40)).min(1).max(30),
})

export const RefurbPriceRow = hafizaliModel.extend({
  source: kaynak,
  store: metin(1, 80),
  priceTry: fiyat,
  url: baglanti.optional(),
  title: baslik,
  observedAt: IsoDateTime,
})

export const MarketListingRow = hafizaliModel.extend({
  marketplace: metin(1, 80),
  seller: metin(1, 80).nullable(),
  color: metin(0, 40).nullable(),
  priceTry: fiyat,
  url: baglanti,
  title: baslik,
  observedAt: IsoDateTime,
})

/** One delivery of a collector. Candidates come along with prices, never alone. */
export const NewPricesIngestBody = z
  .object({
    rows: z.array(NewPriceRow).max(2000),
    candidates: z.array(CatalogCandidateRow).max(500).optional(),
    specs: z.array(ModelSpecsRow).max(500).optional(),
    modelColors: z.array(ModelColorsRow).max(200).optional(),
    refurb: z.array(RefurbPriceRow).max(2000).optional(),
    listings: z.object({ source: kaynak, rows: z.array(MarketListingRow).max(3000) }).optional(),
  })
  .refine(
    ({ rows, specs, modelColors, refurb, listings }) =>
      listings || [rows, specs, modelColors, refurb].some((liste) => liste?.length),
    'bos_govde',
  )

export const OfficialModelsIngestBody = z.object({
  source: kaynak,
  models: z
    .array(z.object({ brand: metin(2, 40), model: metin(1, 80), url: baglanti.optional() }))
    .min(1)
    .max(300),
})
