import type { KarRaporu } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** The phones sold between two moments. */
export function useKarRaporu({ from, to }: { from: string; to: string }) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ['shop', id, 'insights', 'profit', from, to],
    queryFn: () => api.get<KarRaporu>(yol`/shops/${id}/insights/profit?from=${from}&to=${to}`),
  })
}
