import { z } from 'zod'
import { CALISMA_GUNLERI, ISLETME_TURLERI, normalizeTrPhoneAny } from '@/domain'
import { metin, sorguSayisi } from '../alanlar'
import { PLACE_REPORT_REASONS, REVIEW_REPORT_REASONS } from './nedenler'

// What guests and owners ask of the directory and change in it.

const enlem = z.number().min(-90).max(90)
const boylam = z.number().min(-180).max(180)
const sorguEnlemi = sorguSayisi(enlem)
const sorguBoylami = sorguSayisi(boylam)

export const NearbyQuery = z.object({
  lat: sorguEnlemi,
  lng: sorguBoylami,
  km: sorguSayisi(z.number().min(0.5).max(50)).default(10),
})
export type NearbyQuery = z.infer<typeof NearbyQuery>

export const AreaQuery = z.object({
  il: metin(1, 80),
  ilce: metin(1, 80).optional(),
  q: metin(1, 60).optional(),
  sayfa: sorguSayisi(z.number().int().min(1).max(20)).default(1),
})
export type AreaQuery = z.infer<typeof AreaQuery>

/** A part of the map, small enough to answer in one go. */
export const BoxQuery = z
  .object({ s: sorguEnlemi, w: sorguBoylami, n: sorguEnlemi, e: sorguBoylami })
  .refine(({ s, w, n, e }) => n > s && e > w && n - s <= 3 && e - w <= 4, 'gecersiz_konum')
export type BoxQuery = z.infer<typeof BoxQuery>

export const SearchQuery = z
  .object({
    q: metin(2, 60),
    lat: sorguEnlemi.optional(),
    lng: sorguBoylami.optional(),
    il: metin(1, 80).optional(),
  })
  .refine(({ lat, lng }) => (lat === undefined) === (lng === undefined), 'konum_eksik')
export type SearchQuery = z.infer<typeof SearchQuery>

export const PlaceReportBody = z.object({
  reason: z.enum(PLACE_REPORT_REASONS),
  note: metin(0, 500).nullable().default(null),
})
export type PlaceReportBody = z.infer<typeof PlaceReportBody>

export const FavoriteBody = z.object({ on: z.boolean() })
export type FavoriteBody = z.infer<typeof FavoriteBody>

export const ClaimBody = z.object({
  note: metin(0, 500).nullable().default(null),
  /** The shop that was registered for this place. */
  shopId: z.guid().nullable().default(null),
})
export type ClaimBody = z.infer<typeof ClaimBody>

export const ServicePromptDismissBody = z.strictObject({
  kind: z.enum(['favorite', 'favorite_undo', 'review']),
})
export type ServicePromptDismissBody = z.infer<typeof ServicePromptDismissBody>

export const PinMoveBody = z.object({ lat: enlem, lng: boylam })
export type PinMoveBody = z.infer<typeof PinMoveBody>

const isletmeTelefonu = z
  .string()
  .trim()
  .nullable()
  .transform((yazilan, ctx) => {
    if (!yazilan) return null
    const telefon = normalizeTrPhoneAny(yazilan)
    if (!telefon) ctx.addIssue('Telefon numarası geçersiz.')
    return telefon
  })

const siteAdresi = metin(0, 500)
  .nullable()
  .transform((yazilan, ctx) => {
    if (!yazilan) return null
    const adres = /^https?:\/\//i.test(yazilan) ? yazilan : `https://${yazilan}`
    if (!/^https?:\/\/[^\s/]+\.\S+$/i.test(adres)) ctx.addIssue('Site adresi geçersiz.')
    return adres
  })

const calismaSaatleri = z
  .partialRecord(z.enum(CALISMA_GUNLERI), z.array(metin(1, 40)).min(1).max(3))
  .nullable()

/** Only what the owner changed. */
export const OwnerUpdateBody = z
  .object({
    name: metin(2, 200),
    phone: isletmeTelefonu,
    website: siteAdresi,
    address: metin(0, 500)
      .nullable()
      .transform((adres) => adres || null),
    openHours: calismaSaatleri,
    businessType: z.enum(ISLETME_TURLERI).nullable(),
  })
  .partial()
  .refine((govde) => Object.values(govde).some((deger) => deger !== undefined), 'Değişiklik yok.')
export type OwnerUpdateBody = z.infer<typeof OwnerUpdateBody>

const yorumMetni = z.string().trim().max(1000, 'En çok 1000 harf.').nullable()

export const ReviewBody = z.object({
  rating: z.number().int().min(1, 'Puan seçin.').max(5),
  body: yorumMetni.default(null),
})
export type ReviewBody = z.infer<typeof ReviewBody>

/** Null takes the reply back. */
export const ReviewReplyBody = z.object({ reply: yorumMetni })
export type ReviewReplyBody = z.infer<typeof ReviewReplyBody>

export const ReviewReportBody = z.object({ reason: z.enum(REVIEW_REPORT_REASONS) })
export type ReviewReportBody = z.infer<typeof ReviewReportBody>

export const AdViewBody = z.object({ placeIds: z.array(z.guid()).min(1).max(50) })
export type AdViewBody = z.infer<typeof AdViewBody>

export const AdPauseBody = z.object({ paused: z.boolean() })
export type AdPauseBody = z.infer<typeof AdPauseBody>
