import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffectEvent, useState } from 'react'
import { bekleyenAnahtari, useBekleyenler, useKanal } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useOndeyken } from '@/ui'
import { servisAnahtari } from '../sorgular'
import { bekleyenServisGonder } from './bekleyenServis'
import { type Redler, siraylaGonder } from './sirayla'

const TEKRAR_MS = 30_000

/** One run at a time, whatever number of screens asks for it. */
let gonderiliyor = false

/**
 * Sends the repairs that wait on this phone while its screen is in front: at once, every now and then, and
 * whenever the user comes back to the app. Tells which the server refuses, and why.
 */
export function useBekleyenServisGonderici(): Redler {
  const kanal = useKanal()
  const { kullaniciId, isletmeId } = kanal
  const onbellek = useQueryClient()
  const { data = [] } = useBekleyenler()
  const idler = data.flatMap(({ tur, id }) => (tur === 'servis' ? [id] : []))
  const [redler, setRedler] = useState<Redler>({})

  const gonder = useEffectEvent(async () => {
    if (gonderiliyor) return
    gonderiliyor = true
    try {
      const sonuc = await siraylaGonder(idler, (id) => bekleyenServisGonder(kanal, id))
      setRedler((onceki) => ({ ...onceki, ...sonuc.redler }))
      if (!sonuc.giden) return
      void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
      void onbellek.invalidateQueries({ queryKey: servisAnahtari(isletmeId) })
    } finally {
      gonderiliyor = false
    }
  })

  const bekleyenler = idler.join()
  useOndeyken(
    useCallback(() => {
      if (!bekleyenler) return
      void gonder()
      const saat = setInterval(() => gonder(), TEKRAR_MS)
      const birak = durumDinle((durum) => {
        if (durum === 'active') void gonder()
      })
      return () => {
        clearInterval(saat)
        birak()
      }
    }, [bekleyenler]),
  )
  return redler
}
