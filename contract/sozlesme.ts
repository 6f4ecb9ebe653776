import { z } from 'zod'

/** One legal text as it was shown, so that an acceptance names exactly what was read. */
export const LegalAcceptItem = z.object({
  docKey: z.string().regex(/^[a-z_]{2,40}$/),
  version: z.number().int().min(1),
  sha256: z.string().regex(/^[0-9a-f]{64}$/),
})
export type LegalAcceptItem = z.infer<typeof LegalAcceptItem>

export const AcceptLegalBody = z.object({
  items: z.array(LegalAcceptItem).min(1).max(10),
  shopId: z.guid().optional(),
})
export type AcceptLegalBody = z.infer<typeof AcceptLegalBody>
