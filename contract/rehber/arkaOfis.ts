import { z } from 'zod'
import { EMAIL_MAX, EMAIL_RE, PLACE_SALES_STATUS } from '@/domain'
import { LimitQuery, metin, sorguSayisi } from '../alanlar'

// Filling the directory and working through it: imports, scans, claims, reviews and ad credits.

const webAdresi = (enCok: number, kalip: RegExp) => z.string().max(enCok).regex(kalip)

/** A place as an outside listing gives it. Nothing may be left out, so a changed source is noticed. */
export const PlaceImportRow = z.object({
  sourceId: metin(1, 200),
  name: metin(1, 200),
  category: metin(1, 120).nullable(),
  categories: z.array(metin(1, 120)).max(12),
  il: metin(1, 80).nullable(),
  ilce: metin(1, 80).nullable(),
  mahalle: metin(1, 120).nullable(),
  address: metin(1, 500).nullable(),
  postalCode: z
    .string()
    .regex(/^\d{5}$/)
    .nullable(),
  lat: z.number().min(-90).max(90),
  lng: z.number().min(-180).max(180),
  phone: z
    .string()
    .regex(/^\+90\d{10}$/)
    .nullable(),
  website: webAdresi(500, /^https?:\/\//).nullable(),
  emails: z.array(z.string().max(EMAIL_MAX).regex(EMAIL_RE)).max(10),
  ownerName: metin(1, 200).nullable(),
  rating: z.number().min(0).max(5).nullable(),
  reviewCount: z.number().int().min(0).nullable(),
  openHours: z.record(z.string().max(20), z.array(z.string().max(40)).max(4)).nullable(),
  mapsUrl: webAdresi(1000, /^https?:\/\//i).nullable(),
  status: metin(1, 80).nullable(),
})

export const ImportBody = z.object({
  fileName: metin(0, 200).default(''),
  rows: z.array(PlaceImportRow).max(1000),
  skipReasons: z.record(z.string().regex(/^[a-z_]{2,30}$/), z.number().int().min(0)).default({}),
})

/** A flag of a query, or of a body. */
const bayrak = z
  .union([z.boolean(), z.enum(['1', 'true', '0', 'false'])])
  .transform((deger) => deger === true || deger === '1' || deger === 'true')
  .optional()

export const PlaceFilter = z.object({
  il: metin(1, 80).optional(),
  ilce: metin(1, 80).optional(),
  mahalle: metin(1, 120).optional(),
  q: metin(1, 100).optional(),
  category: metin(1, 120).optional(),
  status: z.enum(PLACE_SALES_STATUS).optional(),
  has_phone: bayrak,
  has_mobile: bayrak,
  has_email: bayrak,
  has_website: bayrak,
  min_rating: sorguSayisi(z.number().min(0).max(5)).optional(),
  hidden: bayrak,
})

export const PlaceListQuery = PlaceFilter.extend({
  page: LimitQuery(10_000, 1),
  size: sorguSayisi(z.number().int().min(10).max(200)).default(50),
})

export const PlaceUpdateBody = z.object({
  status: z.enum(PLACE_SALES_STATUS),
  note: z.string().max(2000).nullable(),
})

export const PlaceHideBody = z.object({ hidden: z.boolean(), reason: metin(0, 300).nullable() })

// --- Scans

export const SCAN_STATUS = ['queued', 'running', 'done', 'failed', 'cancelled'] as const

export const ScanStartBody = z.object({
  il: metin(1, 80),
  ilceler: z.array(metin(1, 80)).max(100).default([]),
  derin: z.boolean().default(false),
})

export const AutoScanBody = z.object({ enabled: z.boolean(), nightOnly: z.boolean() })

export const ScanOptionsBody = z
  .object({ paused: z.boolean().optional(), googleVerify: z.boolean().optional() })
  .refine(({ paused, googleVerify }) => paused !== undefined || googleVerify !== undefined)

export const ScanTermsBody = z.object({ terms: z.array(metin(2, 60)).min(1).max(12) })

export const CleanupBody = z.object({ apply: z.boolean() })

// --- Claims, reviews and ads

export const ClaimDecisionBody = z.object({ approve: z.boolean() })

export const ClaimReleaseBody = z.object({ reason: metin(3, 300) })

export const AdminReviewsQuery = z.object({
  filter: z.enum(['reported', 'hidden', 'all']).default('reported'),
  limit: LimitQuery(200, 50),
  offset: sorguSayisi(z.number().int().min(0)).default(0),
})

export const AdminReviewHideBody = z
  .object({ hidden: z.boolean(), note: metin(0, 300).nullable().default(null) })
  .refine(({ hidden, note }) => !hidden || (note && note.length >= 3), {
    path: ['note'],
    error: 'Gizleme sebebi yazın.',
  })

export const AdCreditBody = z.object({
  delta: z
    .number()
    .int()
    .min(-1_000_000)
    .max(1_000_000)
    .refine((fark) => fark !== 0, 'Sıfırdan farklı bir sayı yazın.'),
  note: metin(0, 200).nullable().default(null),
})

export const AdRuleBody = z.object({ viewsPerCredit: z.number().int().min(1).max(10_000) })
