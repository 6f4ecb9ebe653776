import { z } from 'zod'
import {
  COSMETIC_GRADES,
  DEVICE_KINDS,
  KIYAS_EN_COK,
  ONER_OLCUTLERI,
  ONER_TURLERI,
  ONER_ZORUNLULARI,
  REGISTRATIONS,
  SECIM_ONCELIKLERI,
} from '@/domain'
import { DateField, tamLira } from '../alanlar'

// What shops and guests ask of the price engine.

const puan = z.number().int().min(0).max(10).optional()

/** A key of the price factors, such as a kind of warranty. The engine refuses those it lacks. */
const carpanAnahtari = z.string().regex(/^[a-z_]{2,30}$/)

/** A phone's condition. Null means "not known", which has a price of its own. */
export const ConditionBody = z.object({
  batteryHealth: z.number().int().min(0).max(100).nullable(),
  cosmeticGrade: z.enum(COSMETIC_GRADES).optional(),
  deviceKind: z.enum(DEVICE_KINDS).optional(),
  screenScore: puan,
  bodyScore: puan,
  screenCracked: z.boolean().optional(),
  backGlassCracked: z.boolean().optional(),
  warrantyType: carpanAnahtari,
  warrantyMonthsLeft: z.number().int().min(0).max(60),
  registration: z.enum(REGISTRATIONS),
  hasBox: z.boolean(),
  hasInvoice: z.boolean(),
  replacedParts: z.array(carpanAnahtari).max(20),
  faceIdOk: z.boolean().nullable(),
  cameraOk: z.boolean(),
})
export type ConditionBody = z.infer<typeof ConditionBody>

export const SuggestionBody = z.object({ catalogId: z.guid(), condition: ConditionBody })
export type SuggestionBody = z.infer<typeof SuggestionBody>

export const PublicEstimateBody = SuggestionBody
export type PublicEstimateBody = SuggestionBody

export const PublicCompareQuery = z.object({
  ids: z
    .string()
    .transform((metin) => metin.split(',').filter(Boolean))
    .pipe(z.array(z.guid()).min(1).max(KIYAS_EN_COK)),
})
export type PublicCompareQuery = z.infer<typeof PublicCompareQuery>

const tekrarsiz = (liste: readonly string[]) => new Set(liste).size === liste.length

export const PublicPickRequest = z.object({
  budgetTry: tamLira,
  kind: z.enum(ONER_TURLERI),
  priorities: z.array(z.enum(ONER_OLCUTLERI)).min(1).max(3).refine(tekrarsiz, 'tekrar'),
  musts: z.array(z.enum(ONER_ZORUNLULARI)).max(ONER_ZORUNLULARI.length).refine(tekrarsiz, 'tekrar'),
})
export type PublicPickRequest = z.infer<typeof PublicPickRequest>

const EskiSecimIstegi = z.strictObject({
  budgetTry: tamLira,
  priority: z.enum(SECIM_ONCELIKLERI),
})

/** Older apps name one priority and mean new phones; the server only sees today's form. */
function bugunkuSecim(govde: unknown): unknown {
  const eski = EskiSecimIstegi.safeParse(govde)
  if (!eski.success) return govde
  const { budgetTry, priority } = eski.data
  return {
    budgetTry,
    kind: 'sifir',
    priorities: [priority === 'oyun' ? 'performans' : priority],
    musts: [],
  }
}

export const PublicPickBody = z.preprocess(bugunkuSecim, PublicPickRequest)
export type PublicPickBody = z.infer<typeof PublicPickBody>

export const PriceAlertBody = z.discriminatedUnion('kind', [
  z.object({ catalogId: z.guid(), kind: z.literal('new_below'), targetTry: tamLira }),
  z.object({
    catalogId: z.guid(),
    kind: z.literal('used_change'),
    changePct: z.number().int().min(5).max(50),
  }),
])
export type PriceAlertBody = z.infer<typeof PriceAlertBody>

export const OwnedPhoneBody = z.object({
  catalogId: z.guid(),
  purchasedOn: DateField,
  purchasePriceTry: tamLira.nullable().default(null),
  warrantyUntil: DateField.nullable().default(null),
})
export type OwnedPhoneBody = z.infer<typeof OwnedPhoneBody>
