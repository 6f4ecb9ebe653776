import { ilkBaglanti } from '@/platform/baglanti'

interface Gelen {
  path: string
  /** The app has been started, or started anew, and asks where to begin. */
  initial: boolean
}

/**
 * The path that a link from outside opens, or null for none. The return of a provider's sign-in goes
 * to the browser session that waits for it.
 */
export function baglantiYolu({ path, initial }: Gelen): string | null {
  // Android names the link of the first start again and again, and never the one that brought the app back.
  const adres = initial ? (ilkBaglanti() ?? '/') : path
  return /^(varnocu:\/\/|\/)oauth(\?|$)/.test(adres) ? null : adres
}
