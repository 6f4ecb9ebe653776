import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import type { GarantiSatiri } from '@/domain'
import { belgelerAnahtari, garantiAnahtari, useKanal } from '@/features/records'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'
import { type BelgeSuzgeci, belgeleriOku, type Kagit } from '../kagitlar'
import { type BelgeDokumu, belgeleriTopla } from './belgeleriTopla'
import { belgeSatiriAc } from './listedekiBelge'

const listeAnahtari = (isletmeId: string) => [...belgelerAnahtari(isletmeId), 'liste'] as const

/**
 * The shop's documents, the newest first. The first ones are there at once and the others follow by
 * themselves. Afterwards only the newest are read again, unless the user pulls the page down.
 */
export function useBelgeler(suzgec: BelgeSuzgeci, enabled: boolean) {
  const kanal = useKanal()
  const { isletmeId, anahtarla } = kanal
  const onbellek = useQueryClient()
  const bastan = useRef(false)
  const { kind, from, to } = suzgec
  const queryKey = [...listeAnahtari(isletmeId), kind, from, to]
  const okuma = useOkuma({
    queryKey,
    queryFn: () => {
      const eldeki = onbellek.getQueryData<BelgeDokumu>(queryKey)
      const bilinen = bastan.current ? undefined : eldeki
      bastan.current = false
      return belgeleriTopla({
        ac: (anahtarlik, satir) => belgeSatiriAc(anahtarlik, isletmeId, satir),
        anahtarla,
        beklenir: () => onbellek.getQueryCache().find({ queryKey })?.isActive() ?? false,
        bilinen,
        // A list that is whole stays on screen until the new one is.
        goster: (dokum) => eldeki?.tamam || onbellek.setQueryData(queryKey, dokum),
        oku: (before) => belgeleriOku(kanal, { ...suzgec, before }),
      })
    },
    enabled,
  })
  const tamam = okuma.data?.tamam ?? false
  return {
    okuma,
    /** For the page: while the rest is still being read for the first time, nothing on it is old. */
    sayfaOkumasi: {
      data: okuma.data,
      isRefetching: tamam && okuma.isRefetching,
      isRefetchError: tamam && okuma.isRefetchError,
      refetch() {
        bastan.current = true
        return okuma.refetch()
      },
    },
  }
}

/** A paper that this phone has just changed shows it in the lists, however old it is. */
export function listedeDegistir(onbellek: QueryClient, isletmeId: string, kagit: Kagit): void {
  const { id, status, hasPdf } = kagit
  const takas = 'swap' in kagit ? kagit.swap : null
  const esi = (digeri: string) => digeri === takas?.purchaseDocId || digeri === takas?.saleDocId
  onbellek.setQueriesData<BelgeDokumu>(
    { queryKey: listeAnahtari(isletmeId) },
    (dokum) =>
      dokum && {
        ...dokum,
        belgeler: dokum.belgeler.map((belge) => {
          if (belge.id === id) return { ...belge, hasPdf, status }
          // Both documents of a trade-in are cancelled at once.
          return esi(belge.id) ? { ...belge, status } : belge
        }),
      },
  )
}

/** The warranties that still run, as the shop gave them with its sales. */
export function useGarantiler(enabled: boolean) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...garantiAnahtari(id), 'liste'],
    queryFn: () => api.get<GarantiSatiri[]>(yol`/shops/${id}/garanti`),
    enabled,
  })
}
