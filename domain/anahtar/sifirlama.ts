import type { AnahtarSurumu } from './cevaplar'

// After a reset the phones that have the old keys open what was sealed with them for some time yet.

const GUN_MS = 86_400_000
const ESKISI_ACILAN_GUN = 30

interface Sifirlama {
  /** Until when the old records open, where they still do. */
  eskilerSonu: string
  /** From when on the server takes another reset; null once it would. */
  yenidenSonra: string | null
}

/** The last reset of a shop's keys, for as long as it matters. */
export function sonSifirlama(surumler: readonly AnahtarSurumu[], simdi: number): Sifirlama | null {
  const son = Math.max(...surumler.map(({ lostAt }) => (lostAt ? Date.parse(lostAt) : 0)))
  const gecen = simdi - son
  if (!(gecen < ESKISI_ACILAN_GUN * GUN_MS)) return null
  const iso = (an: number) => new Date(an).toISOString()
  return {
    eskilerSonu: iso(son + ESKISI_ACILAN_GUN * GUN_MS),
    yenidenSonra: gecen < GUN_MS ? iso(son + GUN_MS) : null,
  }
}
