import { z } from 'zod'
import { metin } from './alanlar'
import { SURFACES } from './sabitler'

// A shop's modules, and what the back office says of them.

export const UiQuery = z.object({ surface: z.enum(SURFACES) })
export type UiQuery = z.infer<typeof UiQuery>

export const ShopModuleToggleBody = z.strictObject({ on: z.boolean() })
export type ShopModuleToggleBody = z.infer<typeof ShopModuleToggleBody>

// --- Back office

const dukkanTipi = z.string().regex(/^[a-z][a-z0-9_]{1,40}$/)

export const AdminModuleCatalogBody = z.object({
  visible: z.boolean(),
  /** Activities that the module is suggested to. */
  shopTypes: z.array(dukkanTipi).max(30),
  blurb: metin(0, 300)
    .refine((tanitim) => !tanitim || tanitim.length >= 10, 'Tanıtım en az 10 harf.')
    .nullable(),
})

export const AdminShopTypeBody = z.object({
  title: z.string().trim().min(2, 'Ad en az 2 harf.').max(60),
  sort: z.number().int().min(0).max(10_000),
  active: z.boolean(),
})

export const AdminModuleNewsBody = z.object({
  title: z.string().trim().min(3, 'Başlık en az 3 harf.').max(60),
  body: z.string().trim().min(10, 'Metin en az 10 harf.').max(300),
})

export const AdminModuleSwitchBody = z
  .object({ enabled: z.boolean(), reason: metin(0, 300).optional() })
  .refine(({ enabled, reason }) => enabled || (reason && reason.length >= 3), {
    path: ['reason'],
    error: 'Kapatma sebebi yazın.',
  })
