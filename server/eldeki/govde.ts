import { z } from 'zod'
import { DateField, encPayloadB64, metin, RateField } from '@/contract'
import {
  COSMETIC_GRADES,
  DEVICE_KINDS,
  REPLACED_PARTS,
  WARRANTY_LABEL,
  type WarrantyType,
} from '@/domain'
import { TutarField } from '../kasa'

// What phones send of a phone that the shop has or trades.

export const anahtarlar = <Anahtar extends string>(tablo: Readonly<Record<Anahtar, unknown>>) =>
  z.enum(Object.keys(tablo) as [Anahtar, ...Anahtar[]])

/** Left out where nobody has said. */
export const soylenmemis = <Alan extends z.ZodType>(alan: Alan) => alan.nullable().default(null)

const tamSayi = (enCok: number) => z.number().int().min(0).max(enCok)

export const korIndeks = z.string().regex(/^[0-9a-f]{32}$/)

export const TacField = z.string().regex(/^\d{8}$/)

/** What stays with a phone while the shop has it. */
export const CihazAlanlari = z.object({
  deviceKind: soylenmemis(z.enum(DEVICE_KINDS)),
  batteryHealth: soylenmemis(tamSayi(100)),
  screenScore: soylenmemis(tamSayi(10)),
  bodyScore: soylenmemis(tamSayi(10)),
  screenCracked: soylenmemis(z.boolean()),
  backGlassCracked: soylenmemis(z.boolean()),
  cosmeticGrade: soylenmemis(z.enum(COSMETIC_GRADES)),
  warrantyType: soylenmemis(anahtarlar<WarrantyType>(WARRANTY_LABEL)),
  warrantyMonthsLeft: soylenmemis(tamSayi(60)),
  hasBox: soylenmemis(z.boolean()),
  hasInvoice: soylenmemis(z.boolean()),
  replacedParts: z.array(z.enum(REPLACED_PARTS)).max(REPLACED_PARTS.length).default([]),
  faceidOk: soylenmemis(z.boolean()),
  cameraOk: soylenmemis(z.boolean()),
  catalogId: soylenmemis(z.guid()),
  modelSource: z.enum(['catalog', 'tac', 'manual']),
})

export type CihazAlani = z.infer<typeof CihazAlanlari>

/** A phone that came in without a purchase document. Its IMEI, its name and its seller are sealed. */
export const ElleGovdesi = CihazAlanlari.pick({
  deviceKind: true,
  batteryHealth: true,
  screenScore: true,
  bodyScore: true,
  screenCracked: true,
  backGlassCracked: true,
  catalogId: true,
})
  .extend({
    keyVersion: z.number().int().min(1).max(0xffff),
    imeiBidx: korIndeks,
    tac: TacField,
    priceTry: TutarField.optional(),
    usdTry: RateField.optional(),
    acquiredOn: DateField,
    deviceEnc: encPayloadB64(8 * 1024),
  })
  .refine(({ priceTry, usdTry }) => !priceTry === !usdTry, {
    path: ['priceTry'],
    message: 'Alış fiyatı kuruyla birlikte gönderilir.',
  })
export type ElleGovdesi = z.infer<typeof ElleGovdesi>

export const CikarmaGovdesi = z.object({ reason: metin(2, 200) })
