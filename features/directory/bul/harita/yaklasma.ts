import type { HaritaNoktasi } from '@/platform/harita'

// The card of a chosen place may cover the middle of a small map, where the place would stand.

/** So much of a pin and its name lies under its point. */
const IGNE_ALTI = 44

interface Yer {
  y: number
  boy: number
}

/** How far above the middle of the map a place has to stand to be seen above the card. */
export function kartPayi(harita: Yer, kart: Yer | null): number {
  if (!kart) return 0
  const orta = harita.y + harita.boy / 2
  const bosOrta = (harita.y + kart.y) / 2
  return Math.max(0, orta - Math.max(kart.y - IGNE_ALTI, bosOrta))
}

/** The middle of a map on which the point stands so many pixels above it. */
export function altiOrtada(
  [lng, lat]: HaritaNoktasi,
  { zoom, pay }: { zoom: number; pay: number },
): HaritaNoktasi {
  const dunya = 512 * 2 ** zoom
  const kuzey = Math.asinh(Math.tan((lat * Math.PI) / 180)) - (2 * Math.PI * pay) / dunya
  return [lng, (Math.atan(Math.sinh(kuzey)) * 180) / Math.PI]
}
