import { z } from 'zod'
import { EmailField, LimitQuery, metin, PhoneField } from './alanlar'
import { ADMIN_PERMISSIONS, ASSIGNABLE_ADMIN_ROLES } from './yoneticiRolleri'

// The back office's accounts and the app-wide settings that it keeps.

const derleme = z.number().int().min(0).max(1_000_000)

export const AdminAppVersionBody = z
  .object({
    minBuild: derleme,
    latestBuild: derleme,
    latestVersion: z
      .string()
      .trim()
      .regex(/^\d+\.\d+\.\d+$/, 'Sürüm 1.2.3 biçiminde olmalı.')
      .nullable(),
    message: metin(0, 300).nullable(),
  })
  .refine(({ minBuild, latestBuild }) => latestBuild >= minBuild, {
    path: ['latestBuild'],
    error: 'Son derleme en düşük derlemeden küçük olamaz.',
  })

export const AdminSupportContactBody = z.object({
  whatsapp: z.preprocess((deger) => (deger === '' ? null : deger), PhoneField.nullable()),
  hours: metin(0, 80)
    .nullable()
    .transform((saatler) => saatler || null),
})

export const AdminMetricsQuery = z.object({ days: LimitQuery(366, 30) })

const izinler = z.array(z.enum(ADMIN_PERMISSIONS)).max(ADMIN_PERMISSIONS.length)

export const AdminAccountBody = z
  .object({
    phone: PhoneField.optional(),
    email: EmailField.optional(),
    displayName: metin(2, 80),
    role: z.enum(ASSIGNABLE_ADMIN_ROLES),
    permissions: izinler.optional(),
  })
  .refine(({ phone, email }) => phone || email, {
    path: ['email'],
    error: 'E-posta ya da cep telefonu girin.',
  })

export const AdminAccountUpdateBody = z.object({
  displayName: metin(2, 80),
  role: z.enum(ASSIGNABLE_ADMIN_ROLES),
  permissions: izinler,
})

export const AdminReferrerBody = z.object({ adminId: z.guid().nullable() })
