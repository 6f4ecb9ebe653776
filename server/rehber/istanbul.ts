import { SAAT } from '../zaman'

/** Istanbul's clock, which no summer changes any more. */

const FARK = 3 * SAAT

/** From 0 to 23. */
export const istanbulSaati = (an: number) => new Date(an + FARK).getUTCHours()

/** "2026-03-02T10:00" */
export const istanbulYerelDeger = (an: number) => new Date(an + FARK).toISOString().slice(0, 16)

export function istanbulYerelAn(yazilan: string): number | null {
  if (!/^\d{4}-\d\d-\d\dT\d\d:\d\d$/.test(yazilan)) return null
  const an = Date.parse(`${yazilan}:00+03:00`)
  // A day that the calendar doesn't have would become another.
  return !Number.isNaN(an) && istanbulYerelDeger(an) === yazilan ? an : null
}
