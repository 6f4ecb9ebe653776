import { z } from 'zod'
import {
  BeforeQuery,
  DateField,
  encPayloadB64,
  IsoDateTime,
  LegalAcceptItem,
  LimitQuery,
  RateField,
} from '@/contract'
import {
  type AlimMaddesi,
  BATCH_MAX,
  EDEVLET_RESULTS,
  FOTO_ACILARI,
  INVOICE_CHECKS,
  type KayitDurumu,
  PURCHASE_CHECKLIST,
  REGISTRATION_LABEL,
} from '@/domain'
import { anahtarlar, CihazAlanlari, korIndeks, soylenmemis, TacField } from '../eldeki'
import { TutarField } from '../kasa'

// What phones send to issue documents.

const maddeler = Object.fromEntries(
  PURCHASE_CHECKLIST.map(({ key }) => [key, z.boolean().optional()]),
) as Record<AlimMaddesi, z.ZodOptional<z.ZodBoolean>>

/** One phone. What the network knew of it isn't read from here but from the lookup. */
const TelefonGovdesi = CihazAlanlari.extend({
  tac: TacField,
  registration: anahtarlar<KayitDurumu>(REGISTRATION_LABEL),
  checklist: z.object(maddeler),
  lookupId: z.guid(),
  edevletResult: z.enum(EDEVLET_RESULTS),
  edevletNote: soylenmemis(z.string().max(500)),
  edevletCheckedAt: IsoDateTime,
  overrideWarning: z.boolean(),
  priceTry: TutarField,
  suggestedMinTry: TutarField.optional(),
  suggestedMaxTry: TutarField.optional(),
  suggestionId: z.guid().optional(),
  deviceId: z.guid().optional(),
  imeiBidx: korIndeks,
  docEnc: encPayloadB64(16 * 1024),
  deviceEnc: encPayloadB64(8 * 1024).optional(),
  photoFileIds: z.array(z.guid()).max(FOTO_ACILARI.length),
})
export type TelefonGovdesi = z.infer<typeof TelefonGovdesi>

/** What the server only keeps to hand it back. */
export const DuzAlanlar = TelefonGovdesi.omit({
  lookupId: true,
  priceTry: true,
  deviceId: true,
  imeiBidx: true,
  docEnc: true,
  deviceEnc: true,
  photoFileIds: true,
})

const YonField = z.enum(['purchase', 'sale'])

/** What one person signs. */
const ORTAK = {
  minorWithGuardian: z.boolean(),
  idPhotoConsent: z.boolean(),
  usdTry: RateField,
  legalVersions: z.record(
    LegalAcceptItem.shape.docKey,
    z.object({ v: LegalAcceptItem.shape.version, sha256: LegalAcceptItem.shape.sha256 }),
  ),
  keyVersion: z.number().int().min(1).max(0xffff),
  customerTcBidx: korIndeks,
  customerEnc: encPayloadB64(8 * 1024),
  signatureFileId: z.guid(),
  idPhotoFileId: z.guid().optional(),
}
const OrtakGovde = z.object({ ...ORTAK, kind: YonField, replaces: z.guid().optional() })
export type OrtakGovde = z.infer<typeof OrtakGovde>

export const BelgeGovdesi = TelefonGovdesi.extend({
  ...OrtakGovde.shape,
  invoiceCheck: z.enum(INVOICE_CHECKS),
})
export type BelgeGovdesi = z.infer<typeof BelgeGovdesi>

const takasYarisi = BelgeGovdesi.omit({ replaces: true })
export const TakasGovdesi = z.object({
  purchase: takasYarisi.extend({ kind: z.literal('purchase') }),
  sale: takasYarisi.extend({ kind: z.literal('sale') }),
})
export type TakasGovdesi = z.infer<typeof TakasGovdesi>

export const TopluGovde = OrtakGovde.extend({
  batchId: z.guid(),
  batchEnc: encPayloadB64(256 * 1024),
  lines: z.array(TelefonGovdesi).min(2).max(BATCH_MAX),
})
export type TopluGovde = z.infer<typeof TopluGovde>

export const IptalGovdesi = z.object({ reason: z.string().trim().min(3).max(500) })

export const ListeSorgusu = z.object({
  limit: LimitQuery(200, 200),
  kind: YonField.optional(),
  status: z.enum(['issued', 'cancelled', 'purged']).optional(),
  from: DateField.optional(),
  to: DateField.optional(),
  before: BeforeQuery,
})
export type ListeSorgusu = z.infer<typeof ListeSorgusu>

export const DenetimGovdesi = z.object({
  from: DateField,
  to: DateField,
  count: z.number().int().min(0),
})
