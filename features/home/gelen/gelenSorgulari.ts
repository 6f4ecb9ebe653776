import { useInfiniteQuery } from '@tanstack/react-query'
import type { GelenSayfasi } from '@/domain'
import { birKez, useIsletme, useOturum, yol } from '@/session'
import { useDonunceOku, useKonusuzIs, useOkuma } from '@/ui'

/** Everything that the inbox has read, the unread count of the home included. */
const gelenAnahtari = (shopId: string) => ['shop', shopId, 'notifications'] as const

const GELEN_SAYFA_BOYU = 30

export function useGelenler() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const queryKey = [...gelenAnahtari(id), 'list']
  const gelenler = useInfiniteQuery({
    queryKey,
    queryFn: ({ pageParam: sonAn }) =>
      api.get<GelenSayfasi>(
        sonAn
          ? yol`/shops/${id}/notifications?limit=${GELEN_SAYFA_BOYU}&before=${sonAn}`
          : yol`/shops/${id}/notifications?limit=${GELEN_SAYFA_BOYU}`,
      ),
    initialPageParam: '',
    // A full page may be the last one: the next then comes back empty.
    getNextPageParam: ({ notifications }) =>
      notifications.length === GELEN_SAYFA_BOYU ? notifications.at(-1)?.createdAt : undefined,
  })
  useDonunceOku(gelenler, queryKey)
  return gelenler
}

export function useOkunmamisSayisi(): number {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { data } = useOkuma({
    queryKey: [...gelenAnahtari(id), 'unread'],
    queryFn: () => api.get<GelenSayfasi>(yol`/shops/${id}/notifications?unread=1&limit=1`),
  })
  return data?.unread ?? 0
}

export function useOkunduYap() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useKonusuzIs(
    (okunan: { ids: string[] } | { all: true }) =>
      birKez(() => api.post(yol`/shops/${id}/notifications/read`, okunan)),
    gelenAnahtari(id),
  )
}
