import { useInfiniteQuery } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import type { GarantiSatiri } from '@/domain'
import { belgelerAnahtari, garantiAnahtari, useKanal } from '@/features/records'
import { aralikli, useIsletme, useOturum, yol } from '@/session'
import { useDonunceOku, useOkuma } from '@/ui'
import { type BelgeSuzgeci, belgeleriOku, OKUMA_BOYU } from '../kagitlar'
import { belgeSatiriAc, type ListedekiBelge } from './listedekiBelge'

const DAKIKA = 60_000

/** The list ends after so many. Searching people needs them all on the phone. */
export const EN_COK_BELGE = 5000

/**
 * The shop's documents, the newest first. The first ones are there at once and the others follow by
 * themselves: `tamam` tells when that is all.
 */
export function useBelgeler({ kind, from, to }: BelgeSuzgeci, enabled: boolean) {
  const kanal = useKanal()
  const { isletmeId, anahtarla } = kanal
  const okuma = useInfiniteQuery({
    queryKey: [...belgelerAnahtari(isletmeId), 'liste', kind, from, to],
    queryFn: async ({ pageParam: before }): Promise<ListedekiBelge[]> => {
      const satirlar = await belgeleriOku(kanal, { kind, from, to, before })
      if (!satirlar.length) return []
      return anahtarla((anahtarlik) =>
        aralikli(satirlar, (satir) => belgeSatiriAc(anahtarlik, isletmeId, satir)),
      )
    },
    initialPageParam: null as string | null,
    // A full answer may be the last one: the next then comes back empty.
    getNextPageParam: (son, hepsi) =>
      son.length === OKUMA_BOYU && hepsi.length * OKUMA_BOYU < EN_COK_BELGE
        ? son.at(-1)?.createdAt
        : undefined,
    // Coming back from one document shouldn't read thousands again, unless this phone has changed some.
    staleTime: ({ state: { data } }) => (data && data.pages.length > 1 ? DAKIKA : 0),
    enabled,
  })
  useDonunceOku(okuma, enabled)

  const { data, hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = okuma
  const devamEt = enabled && hasNextPage && !isFetching && !isFetchNextPageError
  useEffect(() => {
    if (devamEt) void fetchNextPage()
  }, [devamEt, fetchNextPage])

  const belgeler = useMemo(() => data?.pages.flat(), [data])
  return { okuma, belgeler, tamam: !hasNextPage }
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
