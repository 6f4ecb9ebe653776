let adlar: Intl.Collator | undefined

/**
 * Orders names by the Turkish alphabet, "Note 9" before "Note 12", however they are written. A sort compares
 * thousands of them, and building the comparison costs phones far more than using it.
 */
export function adSirasi(a: string, b: string): number {
  adlar ??= new Intl.Collator('tr', { numeric: true, sensitivity: 'base' })
  return adlar.compare(a, b)
}

/** Orders ids, days and instants as they are written. */
export const yaziSirasi = (a: string, b: string) => (a < b ? -1 : Number(a > b))
