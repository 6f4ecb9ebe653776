import { useEffect, useMemo, useState } from 'react'
import type { HaritaStili } from './haritaTanimi'

const BEKLEME_MS = 8000
const YENIDEN_MS = 20_000

type Sonuc = 'geldi' | 'gelmedi'

/** The style to draw on: plain ground while the service of `stil` doesn't answer. */
export function useAltlik(stil: HaritaStili, zemin: string) {
  const [son, setSon] = useState<{ stil: HaritaStili; sonuc: Sonuc }>()
  const sonuc = son?.stil === stil ? son.sonuc : undefined

  useEffect(() => {
    if (typeof stil !== 'string' || sonuc === 'geldi') return
    if (!sonuc) {
      const sure = setTimeout(() => setSon({ stil, sonuc: 'gelmedi' }), BEKLEME_MS)
      return () => clearTimeout(sure)
    }
    const yeniden = setInterval(async () => {
      const { ok } = await fetch(stil).catch(() => ({ ok: false }))
      if (ok) setSon(undefined)
    }, YENIDEN_MS)
    return () => clearInterval(yeniden)
  }, [stil, sonuc])

  const duz = useMemo(
    () => ({
      version: 8 as const,
      sources: {},
      layers: [{ id: 'zemin', type: 'background' as const, paint: { 'background-color': zemin } }],
    }),
    [zemin],
  )
  return {
    altlik: sonuc === 'gelmedi' ? duz : stil,
    duzMu: sonuc === 'gelmedi',
    /** What became of the style that is being drawn. */
    altlikSonucu: (yeni: Sonuc) => {
      if (sonuc !== 'gelmedi') setSon({ stil, sonuc: yeni })
    },
  }
}
