import type { KurYaniti } from '@/domain'
import { useIsletme, useOturum, yoksaNull, yol } from '@/session'
import { useOkuma } from '@/ui'

/** The dollar's rate, of which every price keeps that of its moment. Null while the server knows none. */
export function useKur() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ['shop', id, 'fx-rate'],
    queryFn: async () => {
      const adres = yol`/shops/${id}/price-suggestions/rate`
      return (await yoksaNull(api.get<KurYaniti>(adres)))?.rate ?? null
    },
  })
}
