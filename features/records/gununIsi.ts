import type { BugunSayilari } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useBugun, useOkuma } from '@/ui'

export const gununIsiAnahtari = (shopId: string) => ['shop', shopId, 'daily', 'today'] as const

const YENI_MS = 15_000

/** How much of the shop's work is late or due, as the module for daily summaries counts it. */
export function useGununIsi(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...gununIsiAnahtari(id), useBugun()],
    queryFn: () => api.get<BugunSayilari>(yol`/shops/${id}/daily/today`),
    yazilanaDek: YENI_MS,
    // Midnight empties no list.
    oncekiKalsin: true,
    enabled,
  })
}
