/** Which native builds the server still supports, as it answers at every start. */
export interface SurumPolitikasi {
  minBuild: number
  latestBuild: number
  latestVersion: string | null
  message: string | null
  updateUrl: string
}

type SurumDurumu = 'zorunlu' | 'var' | 'guncel'

export function surumDurumu(
  kurulu: number | null,
  { minBuild, latestBuild }: Partial<SurumPolitikasi>,
): SurumDurumu {
  if (kurulu === null || !Number.isFinite(kurulu)) return 'guncel'
  if (minBuild !== undefined && kurulu < minBuild) return 'zorunlu'
  return latestBuild !== undefined && kurulu < latestBuild ? 'var' : 'guncel'
}

/**
 * The address that an update button may open: a secure page, or a page of the phone's store, which
 * has a secure address too. Nothing else that a reply names may start something on the phone.
 */
export function guncellemeAdresi(adres: unknown): string | null {
  if (typeof adres !== 'string') return null
  const guvenli = adres
    .replace(/^market:\/\//i, 'https://play.google.com/store/apps/')
    .replace(/^itms-apps:\/\//i, 'https://')
  return /^https:\/\//i.test(guvenli) ? guvenli : null
}
