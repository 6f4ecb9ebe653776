import { gunMu } from '../temel/gun'

/** The most phones that one user keeps in the list. */
export const TELEFON_SINIRI = 10

/** How far a phone's value moves, in percent, before its owner hears of it. */
export const TELEFON_DEGISIM_YUZDE = 10

export function yilSonra(gun: string, yil: number): string {
  const ayniGun = `${Number(gun.slice(0, 4)) + yil}${gun.slice(4)}`
  // Only 29 February is missing from some years.
  return gunMu(ayniGun) ? ayniGun : `${ayniGun.slice(0, 8)}28`
}
