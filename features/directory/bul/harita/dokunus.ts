import type { EkranNoktasi, HaritaNoktasi } from '@/platform/harita'

// A finger may cover several pins. What it meant is whatever lies nearest to its middle.

export interface Aday {
  merkez: HaritaNoktasi
  /** Null where the map couldn't tell. */
  ekranda: EkranNoktasi | null
  /** Of a single place; a cluster has `kumeId`. */
  yerId?: string
  kumeId?: number
}

type DokunusSecimi =
  | { tur: 'kume'; merkez: HaritaNoktasi; kumeId: number }
  | { tur: 'tek' | 'liste'; merkez: HaritaNoktasi; yerIdleri: string[] }

/** Pins closer than this can't be told apart. */
const UST_USTE_PX = 14

const uzaklik = (a: EkranNoktasi | null, b: EkranNoktasi | null) =>
  a && b ? Math.hypot(a[0] - b[0], a[1] - b[1]) : Number.POSITIVE_INFINITY

export function dokunusSecimi(
  adaylar: readonly Aday[],
  parmak: EkranNoktasi,
): DokunusSecimi | null {
  const yakindan = [...adaylar].sort((a, b) => {
    const [ilk, ikinci] = [uzaklik(a.ekranda, parmak), uzaklik(b.ekranda, parmak)]
    return ilk === ikinci ? 0 : ilk - ikinci
  })
  const [secilen] = yakindan
  if (!secilen) return null
  const { merkez, kumeId, ekranda } = secilen
  if (kumeId !== undefined) return { tur: 'kume', merkez, kumeId }
  const ustUste = yakindan.filter(
    (aday) => aday === secilen || uzaklik(aday.ekranda, ekranda) < UST_USTE_PX,
  )
  const yerIdleri = [...new Set(ustUste.flatMap(({ yerId }) => yerId ?? []))]
  return { tur: yerIdleri.length > 1 ? 'liste' : 'tek', merkez, yerIdleri }
}
