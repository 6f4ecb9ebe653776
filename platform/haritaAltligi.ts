import { useEffect, useMemo, useState } from 'react'
import { sonrakiSoru } from '@/domain'
import type { HaritaStili } from './haritaTanimi'

/** What stands on the map waits no longer for the ground. */
const BEKLEME_MS = 1500
const YENIDEN = { ilkMs: 20_000, enCokMs: 10 * 60_000 }

type Sonuc = 'geldi' | 'gelmedi'
type Stil = Exclude<HaritaStili, string>

/**
 * The style to draw on: plain ground until there is one, or until the service of `stil` has answered. That is asked
 * again only while somebody looks.
 */
export function useAltlik(stil: HaritaStili | null, zemin: string, onde: boolean) {
  const [son, setSon] = useState<{ stil: HaritaStili | null; sonuc: Sonuc; gelen?: Stil }>()
  const { sonuc, gelen } = (son?.stil === stil && son) || {}

  useEffect(() => {
    if (typeof stil !== 'string' || sonuc === 'geldi') return
    if (!sonuc) {
      const sure = setTimeout(() => setSon({ stil, sonuc: 'gelmedi' }), BEKLEME_MS)
      return () => clearTimeout(sure)
    }
    if (!onde) return
    let birakildi = false
    let saat: ReturnType<typeof setTimeout>
    // The map would wait for an address all over again.
    const oku = async (kacinci: number) => {
      saat = setTimeout(oku, sonrakiSoru(kacinci, YENIDEN, Math.random()), kacinci + 1)
      const cevap = await fetch(stil).catch(() => null)
      const okunan: Stil | null = cevap?.ok ? await cevap.json().catch(() => null) : null
      if (okunan && !birakildi) setSon({ stil, sonuc: 'geldi', gelen: okunan })
    }
    void oku(0)
    return () => {
      birakildi = true
      clearTimeout(saat)
    }
  }, [stil, sonuc, onde])

  const duz = useMemo(
    () => ({
      version: 8 as const,
      sources: {},
      layers: [{ id: 'zemin', type: 'background' as const, paint: { 'background-color': zemin } }],
    }),
    [zemin],
  )
  const altlik = sonuc === 'gelmedi' ? duz : (gelen ?? stil ?? duz)
  return {
    altlik,
    duzMu: altlik === duz,
    /** What became of the style that is being drawn. */
    altlikSonucu: (yeni: Sonuc) => {
      if (altlik !== duz) setSon({ stil, sonuc: yeni, gelen })
    },
  }
}
