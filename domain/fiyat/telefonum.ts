import { gunMu } from '../temel/gun'

/** The most phones that one user keeps in the list. */
export const TELEFON_SINIRI = 10

/** How far a phone's value moves, in percent, before its owner hears of it. */
export const TELEFON_DEGISIM_YUZDE = 10

/** Whole days from one day to another; negative when the second comes first. */
export function gunFarki(ilk: string, ikinci: string): number {
  return Math.round((Date.parse(ikinci) - Date.parse(ilk)) / 86_400_000)
}

export function yilSonra(gun: string, yil: number): string {
  const ayniGun = `${Number(gun.slice(0, 4)) + yil}${gun.slice(4)}`
  // Only 29 February is missing from some years.
  return gunMu(ayniGun) ? ayniGun : `${ayniGun.slice(0, 8)}28`
}
