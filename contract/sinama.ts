import type { z } from 'zod'

/** For tests: the refused fields with their messages, as the app receives them; none when it passes. */
export function hatalar(sema: z.ZodType, deger: unknown): Record<string, string> {
  const sonuc = sema.safeParse(deger)
  return Object.fromEntries(
    (sonuc.error?.issues ?? []).map(({ path, message }) => [path.join('.'), message]),
  )
}
