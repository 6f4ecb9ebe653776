import { useSonSorgu } from '../useSonSorgu'

/**
 * A question to the shop server of which only the last one asked counts. A write would wait for the one
 * before, whose answer may never come.
 */
export function useSunucuSorusu<Girdi, Cevap>(sor: (girdi: Girdi) => Promise<Cevap>) {
  const { durum, baslat, birak } = useSonSorgu((girdi: Girdi) =>
    sor(girdi).then(
      (cevap) => ({ cevap, hata: null }),
      (hata: unknown) => ({ cevap: null, hata }),
    ),
  )
  const gelen = durum.tur === 'geldi' ? durum.cevap : { cevap: null, hata: null }
  return {
    ...gelen,
    /** What the question was; null without one. */
    sorulan: durum.tur === 'bos' ? null : durum.girdi,
    suruyor: durum.tur === 'suruyor',
    sor: baslat,
    birak,
  }
}
