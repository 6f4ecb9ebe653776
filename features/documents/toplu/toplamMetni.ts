import { fmtTry, type TopluSatir, topluToplam } from '@/domain'

/** What all phones cost together, once every price is known. */
export function toplamMetni(satirlar: readonly TopluSatir[]): string {
  const toplam = topluToplam(satirlar)
  return toplam ? fmtTry(toplam) : '-'
}
