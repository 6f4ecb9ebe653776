/** Every read of a shop's trade documents lies under this key. */
export const belgelerAnahtari = (isletmeId: string) => ['shop', isletmeId, 'documents'] as const

/** The phones in stock, which documents move in and out. */
export const cihazStokuAnahtari = (isletmeId: string) =>
  [...belgelerAnahtari(isletmeId), 'stock'] as const

/** The shop's own warranties on phones that it sold. */
export const garantiAnahtari = (isletmeId: string) => ['shop', isletmeId, 'garanti'] as const
