// Istanbul's calendar and clocks, three hours ahead of UTC all year round. Looking the zone up in the phone's own
// tables would take up to a tenth of a second of each start.

/** An ISO date-time with its zone, a millisecond timestamp, or a business day as "2025-03-05". */
export type Zaman = string | number

const SAAT = 3_600_000
const GUN = 24 * SAAT
const ISTANBUL_FARKI = 3 * SAAT

export const AYLAR = [
  'Ocak',
  'Şubat',
  'Mart',
  'Nisan',
  'Mayıs',
  'Haziran',
  'Temmuz',
  'Ağustos',
  'Eylül',
  'Ekim',
  'Kasım',
  'Aralık',
]

export const HAFTA_GUNLERI = [
  'Pazar',
  'Pazartesi',
  'Salı',
  'Çarşamba',
  'Perşembe',
  'Cuma',
  'Cumartesi',
]

/** A date whose UTC fields are what Istanbul's calendars and clocks show. */
export function istanbulda(zaman: Zaman): Date {
  return new Date(new Date(zaman).getTime() + ISTANBUL_FARKI)
}

/** When the Istanbul day of a moment began. */
export function gununBasi(an: number): number {
  return Math.floor((an + ISTANBUL_FARKI) / GUN) * GUN - ISTANBUL_FARKI
}
