import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffectEvent, useState } from 'react'
import {
  bekleyenAnahtari,
  isletmeKanali,
  useBekleyenler,
  useDigerBekleyenler,
} from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useIsletme, useOturum } from '@/session'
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
  const { id: secilenId } = useIsletme()
  const onbellek = useQueryClient()
  const { data: buradakiler = [] } = useBekleyenler()
  const { data: digerleri = [] } = useDigerBekleyenler()
  const isletmesi = new Map([
    ...buradakiler.flatMap(({ tur, id }) => (tur === 'servis' ? [[id, secilenId] as const] : [])),
    ...digerleri.flatMap(({ isletme, ozet }) =>
      ozet.tur === 'servis' ? [[ozet.id, isletme.id] as const] : [],
    ),
  ])
  const [redler, setRedler] = useState<Redler>({})

  const gonder = useEffectEvent(async () => {
    if (gonderiliyor) return
    gonderiliyor = true
    try {
      const sonuc = await siraylaGonder([...isletmesi.keys()], (id) =>
        bekleyenServisGonder(isletmeKanali(api, kullaniciId, isletmesi.get(id) ?? secilenId), id),
      )
      setRedler((onceki) => ({ ...onceki, ...sonuc.redler }))
      if (!sonuc.giden) return
      for (const isletmeId of new Set(isletmesi.values())) {
        void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
        void onbellek.invalidateQueries({ queryKey: servisAnahtari(isletmeId) })
      }
      void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, 'digerleri') })
    } finally {
      gonderiliyor = false
    }
  })

  const bekleyenler = [...isletmesi.keys()].join()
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
