import { z } from 'zod'
import { IsoDateTime, metin, RateField } from '../alanlar'
import { priceFactorsSchema } from './carpanlar'
import { ConditionBody, SuggestionBody } from './govdeler'

// The back office's price work: factors, exchange rate, recommended used prices, model families.

export const AdminFactorsBody = priceFactorsSchema.omit({ version: true })

/** Tries factors on one phone before they are saved. */
export const AdminTryBody = SuggestionBody.extend({
  factors: AdminFactorsBody.optional(),
  network: z.object({ city: metin(0, 60).nullable() }).optional(),
})

// --- USD/TRY rate

export const AdminFxRateBody = z.object({
  usdTry: RateField,
  source: metin(2, 60),
  isFallback: z.boolean().default(false),
  receivedAt: IsoDateTime.optional(),
})

export const FxSourceInput = z
  .object({
    id: z.number().int().positive().optional(),
    label: metin(2, 60),
    transport: z.enum(['http_json', 'socketio']),
    url: z
      .string()
      .trim()
      .max(500)
      .regex(/^(?:https?|wss?):\/\/\S+$/, 'Adres http(s):// ya da ws(s):// ile başlamalı'),
    /** Where the rate stands in the source's reply. */
    valuePath: metin(1, 200),
    headerName: z
      .union([
        z.literal(''),
        z
          .string()
          .trim()
          .regex(/^[A-Za-z0-9-]{1,60}$/),
      ])
      .default(''),
    headerValue: z.string().max(500).default(''),
    keepHeader: z.boolean().default(false),
    enabled: z.boolean().default(true),
  })
  .refine(({ transport, url }) => (transport === 'socketio') === /^wss?:/.test(url), {
    path: ['url'],
    error: 'socket.io akışı ws(s)://, JSON ucu http(s):// adresidir',
  })

export const AdminFxSourcesBody = z.object({ sources: z.array(FxSourceInput).max(5) })

// --- Recommended used prices

export const USED_BASE_SOURCES = ['admin', 'csv', 'liste', 'tahmin'] as const

export const USED_BASE_SOURCE_TEXT: Record<(typeof USED_BASE_SOURCES)[number], string> = {
  admin: 'Elle',
  csv: 'Dosya',
  liste: 'Liste',
  tahmin: 'Tahmin',
}

/** Why a row of the recommended price list was skipped. */
export const USED_BASE_SKIP_TEXT = {
  bos: 'Marka, model ya da hafıza eksik',
  fiyat_yok: 'Alış ya da satış fiyatı yok',
  fiyat_hatali: 'Fiyat okunamadı ya da alış satıştan büyük',
  yurt_disi: 'Yurt dışı cihaz: tavsiye fiyat girilmez, ağdaki işlemlerden hesaplanır',
  standart_degil: 'Standart durum değil (parça, arıza, çizik ya da kutu/fatura eksik)',
  tekrar: 'Bu modelin tavsiye fiyatı üstteki satırda',
  bilinmeyen_deger: 'Tanınmayan değer',
} as const

const tutar = z
  .string()
  .trim()
  .regex(/^\d{1,8}(?:\.\d{1,2})?$/, 'Tutar geçersiz')

export const AdminUsedBaseBody = z
  .object({ buyTry: tutar, sellTry: tutar, condition: ConditionBody })
  .refine(({ buyTry, sellTry }) => Number(buyTry) > 0 && Number(buyTry) < Number(sellTry), {
    path: ['buyTry'],
    error: 'Alış satıştan küçük olmalı',
  })

export const AdminUsedBaseImportBody = z.object({
  csv: z.string().min(10).max(500_000),
  apply: z.boolean(),
})

// --- Models

const aile = z.string().regex(/^[a-z][a-z0-9_]{1,40}$/)

export const modelOzelligi = z.object({ name: metin(1, 40), value: metin(1, 80) })

export const AdminFamilyBody = z.object({ family: aile })

export const CatalogModelQuery = z.object({ brand: metin(1, 60), model: metin(1, 80) })
export type CatalogModelQuery = z.infer<typeof CatalogModelQuery>

export const CatalogModelFamilyBody = CatalogModelQuery.extend({ family: aile.nullable() })

export const CatalogModelSpecsBody = CatalogModelQuery.extend({
  specs: z.array(modelOzelligi).max(30),
})

export const CatalogBulkFamilyBody = z.object({
  ids: z.array(z.guid()).min(1).max(1000),
  family: aile.nullable(),
})

export const CatalogColorUndoBody = CatalogModelQuery

export const CatalogCandidateDismissBody = z.object({ brand: metin(2, 40), model: metin(1, 80) })

/** Two nulls say that the photo catalog's device is none of ours. */
export const GsmMatchBody = z.union([
  CatalogModelQuery,
  z.object({ brand: z.null(), model: z.null() }),
])
