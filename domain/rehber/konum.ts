import { fmtAdet } from '../temel/bicim'

/** In degrees. */
export interface Konum {
  lat: number
  lng: number
}

/** A rectangle of the map, in degrees: south, west, north, east. */
export interface Karo {
  s: number
  w: number
  n: number
  e: number
}

const DUNYA_YARICAPI_M = 6_371_000

const radyan = (derece: number) => (derece * Math.PI) / 180

/** As the crow flies; exact enough for a country. */
export function metre(a: Konum, b: Konum): number {
  const x = radyan(b.lng - a.lng) * Math.cos(radyan((a.lat + b.lat) / 2))
  return Math.hypot(x, radyan(b.lat - a.lat)) * DUNYA_YARICAPI_M
}

/** Places with their distance from where somebody stands, the nearest first. */
export const uzaklikSirasi = <Yer extends Konum>(konum: Konum, yerler: readonly Yer[]) =>
  yerler.map((yer) => ({ ...yer, km: metre(konum, yer) / 1000 })).sort((a, b) => a.km - b.km)

/** "120 m", "1,3 km". A position is known no better than to ten metres. */
export function uzaklikMetni(km: number): string {
  const m = Math.max(10, Math.round(km * 100) * 10)
  if (m < 1000) return `${m} m`
  const [tam, kesir] = String(Math.round(km * 10) / 10).split('.')
  return `${fmtAdet(Number(tam))}${kesir ? `,${kesir}` : ''} km`
}
