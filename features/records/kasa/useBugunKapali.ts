import { useIsletme, useOturum } from '@/session'
import { useBugun, useOkuma } from '@/ui'
import { kasaAnahtari } from './anahtar'
import { kasaGununuOku } from './oku'

/** Whether today's till is closed, for screens that are about to take money. While nobody knows, it isn't. */
export function useBugunKapali(enabled = true): boolean {
  const { api } = useOturum()
  const { id } = useIsletme()
  const gun = useBugun()
  const { data = false } = useOkuma({
    queryKey: [...kasaAnahtari(id), 'kapali', gun],
    queryFn: async () => (await kasaGununuOku(api, id, gun)).closed,
    enabled,
  })
  return data
}
