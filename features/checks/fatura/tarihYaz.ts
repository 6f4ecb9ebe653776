import { faturaTarihiOku, tarihMaskesi } from '@/domain'

/** Puts the dots while a day is typed on. One that is mended in its middle is left alone. */
export function tarihYaz(yazilan: string, onceki: string): string {
  const devami = yazilan.startsWith(onceki) && !faturaTarihiOku(yazilan)
  return devami ? tarihMaskesi(yazilan, onceki) : yazilan
}
