import { z } from 'zod'
import {
  DUKKAN_TURLERI,
  ISLETME_TELEFONU,
  OPERATORLER,
  PROFIL_SINIRLARI,
  validateTaxNo,
} from '@/domain'
import { metin, okunanMetin, PhoneField } from './alanlar'
import { REFERRAL_CODE_RE } from './sabitler'
import { LegalAcceptItem } from './sozlesme'

// A shop, its profile and its members.

export const TaxNoField = okunanMetin(20, (yazilan) => {
  const sonuc = validateTaxNo(yazilan)
  if (sonuc.ok) return { deger: sonuc.taxNo }
  return {
    hata:
      sonuc.error === 'length'
        ? 'Vergi no 10 hane, şahıs işletmesinde T.C. no 11 hane'
        : 'Vergi numarası geçersiz',
  }
})

/** A landline or a mobile number, kept as the shop writes it. */
const isletmeTelefonu = z.string().trim().regex(ISLETME_TELEFONU, 'Telefon geçersiz').optional()

export const ShopKindField = z.enum(DUKKAN_TURLERI)
export const ShopOperatorsField = z.array(z.enum(OPERATORLER)).max(OPERATORLER.length)

const isAnahtari = z.string().regex(/^[a-z][a-z0-9_]{1,40}$/)
export const ShopActivitiesField = z.array(isAnahtari).max(20)
export const ShopMainActivityField = isAnahtari

export const ReferralCodeField = z
  .string()
  .trim()
  .max(20)
  .toUpperCase()
  .refine((kod) => !kod || REFERRAL_CODE_RE.test(kod), 'Referans kodu 6 karakter olmalı')
  .transform((kod) => kod || undefined)
  .optional()

export const ShopProfileFields = {
  name: metin(2, PROFIL_SINIRLARI.name),
  legalName: metin(0, PROFIL_SINIRLARI.legalName).optional(),
  taxNo: TaxNoField,
  taxOffice: metin(0, PROFIL_SINIRLARI.taxOffice).optional(),
  city: metin(2, PROFIL_SINIRLARI.city),
  district: metin(0, PROFIL_SINIRLARI.district).optional(),
  address: metin(0, PROFIL_SINIRLARI.address).optional(),
  phone: isletmeTelefonu,
}

export const RegisterShopBody = z.object({
  ...ShopProfileFields,
  referralCode: ReferralCodeField,
  kind: ShopKindField.default('varnocu'),
  operators: ShopOperatorsField.default([]),
  activities: ShopActivitiesField.default([]),
  mainActivity: ShopMainActivityField.optional(),
  acceptances: z.array(LegalAcceptItem).max(10),
})
export type RegisterShopBody = z.infer<typeof RegisterShopBody>

export const UpdateShopBody = z
  .strictObject({
    ...ShopProfileFields,
    kind: ShopKindField,
    operators: ShopOperatorsField,
    activities: ShopActivitiesField,
    mainActivity: ShopMainActivityField,
  })
  .partial()
  .refine((govde) => Object.values(govde).some((deger) => deger !== undefined), 'En az bir alan')
export type UpdateShopBody = z.infer<typeof UpdateShopBody>

export const IdPhotoFlowBody = z.object({ enabled: z.boolean() })
export type IdPhotoFlowBody = z.infer<typeof IdPhotoFlowBody>

/** The owner's role is never given away here. */
const verilenRol = z.enum(['staff', 'technician'])

export const InviteBody = z.object({
  phone: PhoneField,
  role: verilenRol,
  canReport: z.boolean().default(false),
})
export type InviteBody = z.infer<typeof InviteBody>

export const UpdateMemberBody = z.object({ role: verilenRol, canReport: z.boolean() })
export type UpdateMemberBody = z.infer<typeof UpdateMemberBody>

// --- Back office

export const AdminReviewBody = z.object({
  decision: z.enum(['verify', 'reject', 'suspend', 'unsuspend']),
  note: metin(0, 500).optional(),
})

export const AdminShopListQuery = z.object({
  status: z.enum(['queue', 'all', 'pending', 'verified', 'rejected', 'suspended']).default('queue'),
})
