import { z } from 'zod'
import { MoneyField } from '@/contract'
import { FIS_EN_COK_ADET, FIS_EN_COK_SATIR, ODEME_YOLLARI } from '@/domain'
import { TutarField } from '../kasa'

export const FisGovdesi = z.object({
  id: z.guid(),
  lines: z
    .array(
      z.object({
        productId: z.guid().nullable(),
        name: z.string().trim(),
        qty: z.number().int().min(1).max(FIS_EN_COK_ADET),
        unitTry: MoneyField,
        discountTry: MoneyField,
      }),
    )
    .min(1)
    .max(FIS_EN_COK_SATIR),
  discountTry: MoneyField,
  payments: z.array(z.object({ method: z.enum(ODEME_YOLLARI), amountTry: MoneyField })),
  totalTry: TutarField,
})
export type FisGovdesi = z.infer<typeof FisGovdesi>

export type FisKalemi = FisGovdesi['lines'][number]
export type FisOdemesi = FisGovdesi['payments'][number]
