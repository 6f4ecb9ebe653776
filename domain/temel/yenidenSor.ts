interface Aralik {
  ilkMs: number
  enCokMs: number
}

/**
 * How long to wait before the same is asked once more: half as long again each time, and never as long on one
 * phone as on another. `sans` lies between 0 and 1.
 */
export function sonrakiSoru(kacinci: number, { ilkMs, enCokMs }: Aralik, sans: number): number {
  return Math.min(ilkMs * 1.5 ** kacinci, enCokMs) * (0.8 + 0.4 * sans)
}
