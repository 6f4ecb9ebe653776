import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffectEvent, useState } from 'react'
import { bekleyenlerAnahtari, isletmeKanali, useTumBekleyenler } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useOturum } from '@/session'
import { useOndeyken } from '@/ui'
import { servisAnahtari } from '../sorgular'
import { bekleyenServisGonder } from './bekleyenServis'
import { type Redler, siraylaGonder } from './sirayla'

const TEKRAR_MS = 30_000

/** One run at a time, whatever number of screens asks for it. */
let gonderiliyor = false

/**
 * Sends the repairs that wait on this phone, for whichever of the user's shops, while its screen is in front:
 * at once, every now and then, and whenever the user comes back to the app. Tells which the server refuses,
 * and why.
 */
export function useBekleyenServisGonderici(): Redler {
  const { api, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const isletmeler = new Map(
    useTumBekleyenler()
      .filter(({ ozet }) => ozet.tur === 'servis')
      .map(({ isletme, ozet }) => [ozet.id, isletme.id]),
  )
  const [redler, setRedler] = useState<Redler>({})

  const gonder = useEffectEvent(async () => {
    if (gonderiliyor) return
    gonderiliyor = true
    try {
      const sonuc = await siraylaGonder(isletmeler, (id, isletmeId) =>
        bekleyenServisGonder(isletmeKanali(api, kullaniciId, isletmeId), id),
      )
      setRedler((onceki) => ({ ...onceki, ...sonuc.redler }))
      if (!sonuc.giden) return
      void onbellek.invalidateQueries({ queryKey: bekleyenlerAnahtari(kullaniciId) })
      for (const isletmeId of new Set(isletmeler.values())) {
        void onbellek.invalidateQueries({ queryKey: servisAnahtari(isletmeId) })
      }
    } finally {
      gonderiliyor = false
    }
  })

  const bekleyenler = [...isletmeler.keys()].join()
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
