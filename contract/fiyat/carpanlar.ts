import { z } from 'zod'

// The price engine's factor set. Factors are decimal texts, so that no rounding creeps in.

const carpan = z.string().regex(/^\d+(?:\.\d+)?$/, 'ondalık dizgi olmalı, ör. "0.92"')

const oran = (ustSinirDahil: boolean) =>
  carpan.refine((metin) => {
    const deger = Number(metin)
    return deger > 0 && (ustSinirDahil ? deger <= 1 : deger < 1)
  }, '0 ile 1 arası olmalı')

/** A share taken off a price, which must leave something of it. */
const pay = carpan.refine((metin) => !(Number(metin) >= 1), '1’den küçük olmalı')

/** A factor that changes with the months, from month 0 on. */
const egri = z
  .array(z.object({ months: z.number().int().min(0), factor: carpan }))
  .min(1)
  .refine((noktalar) => noktalar[0]?.months === 0, 'eğri 0. aydan başlamalı')
  .refine(
    (noktalar) => noktalar.every(({ months }, i) => months > (noktalar[i - 1]?.months ?? -1)),
    'aylar artan olmalı',
  )

const yenilenmis = z.object({
  sellRatio: carpan,
  sellRatioByBrand: z.record(z.string().min(1).max(40), carpan).optional(),
  buyRatio: carpan,
  capRatio: carpan,
  maxAgeDays: z.number().int().min(1).max(60),
})

const ag = z.object({
  k: z.number().int().min(1),
  shopCap: oran(true),
  highObs: z.number().int().min(5),
  highShops: z.number().int().min(3),
  halfLifeDays: z.number().positive().optional(),
  jump: z.object({ days: z.number().int().min(1), ratio: oran(false) }).optional(),
})

export const priceFactorsSchema = z.object({
  version: z.number().int().min(1),
  /** Share of the value left since release, by model family. */
  depreciation: z.record(z.string(), egri),
  battery: z.object({
    steps: z.array(z.object({ min: z.number().int().min(0).max(100), factor: carpan })).min(1),
    unknown: carpan,
  }),
  cosmetic: z.object({ A: carpan, B: carpan, C: carpan, D: carpan }),
  warranty: z
    .record(z.string(), egri)
    .refine((turler) => Object.hasOwn(turler, 'none'), '"none" garanti türü zorunlu'),
  registration: z.object({
    import_registered: carpan,
    passport_registered: carpan,
    unregistered: carpan,
  }),
  boxInvoice: z.object({ both: carpan, boxOnly: carpan, invoiceOnly: carpan, none: carpan }),
  replacedPart: z.record(z.string(), carpan),
  faceIdBroken: carpan,
  cameraBroken: carpan,
  scoring: z
    .object({
      screenMaxLoss: carpan,
      bodyMaxLoss: carpan,
      screenCracked: carpan,
      backGlassCracked: carpan,
      newAf: carpan,
      newMf: carpan,
      newBand: pay.optional(),
    })
    .optional(),
  proxy: z.object({ storageStep: carpan, familyBand: pay }).optional(),
  usedBase: z
    .object({
      refMaxAgeMonths: z.number().int().min(0),
      maxNewRatio: carpan.optional(),
      refurb: yenilenmis.optional(),
    })
    .optional(),
  band: pay,
  targetMargin: pay,
  roundTo: carpan,
  maxRateAgeMinutes: z.number().int().min(1),
  network: ag.optional(),
})
export type PriceFactors = z.infer<typeof priceFactorsSchema>
