import { z } from 'zod'
import { BeforeQuery, LimitQuery } from './alanlar'

// The inbox, and the phones that notifications are pushed to.

export const NotificationListQuery = z.object({
  unread: z.enum(['1', 'true']).optional(),
  before: BeforeQuery,
  limit: LimitQuery(200, 50),
})
export type NotificationListQuery = z.infer<typeof NotificationListQuery>

const okunanlar = {
  ids: z.array(z.guid()).min(1).max(200).optional(),
  all: z.literal(true).optional(),
}

export const MarkReadBody = z
  .object(okunanlar)
  .refine(({ ids, all }) => !ids === !!all, 'ids veya all (yalnız biri)')
export type MarkReadBody = z.infer<typeof MarkReadBody>

export const PushTokenBody = z.object({
  token: z.string().min(10).max(300).regex(/^\S+$/),
  platform: z.enum(['ios', 'android']),
})
export type PushTokenBody = z.infer<typeof PushTokenBody>

export const PushTokenRemoveBody = z.object({ token: z.string().min(10).max(300) })
export type PushTokenRemoveBody = z.infer<typeof PushTokenRemoveBody>

// --- Back office

/** The inbox's tabs, each with the beginnings of the notification kinds that it gathers. */
export const ADMIN_GELEN_TURLERI = {
  inceleme: { ad: 'İnceleme', onekler: ['report', 'network'] },
  itiraz: { ad: 'İtiraz', onekler: ['dispute'] },
  isletme: { ad: 'İşletme onayı', onekler: ['shop'] },
  rehber: { ad: 'Rehber', onekler: ['directory'] },
  fiyat: { ad: 'Fiyat ve katalog', onekler: ['pricing'] },
} as const
export type AdminGelenTuru = keyof typeof ADMIN_GELEN_TURLERI

const gelenTuru = z.enum(Object.keys(ADMIN_GELEN_TURLERI) as AdminGelenTuru[]).optional()

export const AdminNotificationListQuery = NotificationListQuery.extend({ tur: gelenTuru })

export const AdminMarkReadBody = z
  .object({ ...okunanlar, tur: gelenTuru })
  .refine(
    ({ ids, all, tur }) => (ids ? !all && !tur : all),
    'ids veya all (yalnız biri); tur yalnız all ile',
  )
