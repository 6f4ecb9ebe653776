/** Tells everybody who listens. `dinle` gives the operation that ends it. */
export function haberci<Haber extends unknown[] = []>() {
  const duyanlar = new Set<(...haber: Haber) => void>()
  return {
    haberVer(...haber: Haber): void {
      for (const duy of duyanlar) duy(...haber)
    },
    dinle(duy: (...haber: Haber) => void): () => void {
      duyanlar.add(duy)
      return () => void duyanlar.delete(duy)
    },
  }
}
