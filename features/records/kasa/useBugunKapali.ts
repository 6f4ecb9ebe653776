import { bugun, type KasaGunu } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'
import { kasaAnahtari } from './anahtar'

/** Whether today's till is closed, for screens that are about to take money. While nobody knows, it isn't. */
export function useBugunKapali(): boolean {
  const { api } = useOturum()
  const { id } = useIsletme()
  const gun = bugun()
  const { data = false } = useOkuma({
    queryKey: [...kasaAnahtari(id), 'kapali', gun],
    queryFn: async () => (await api.get<KasaGunu>(yol`/shops/${id}/kasa/gun/${gun}`)).closed,
  })
  return data
}
