import type { KurYaniti } from '@/domain'
import { ApiHatasi, useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** The dollar's rate, of which every price keeps that of its moment. Null while the server knows none. */
export function useKur() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ['shop', id, 'fx-rate'],
    queryFn: async () => {
      try {
        return (await api.get<KurYaniti>(yol`/shops/${id}/price-suggestions/rate`)).rate
      } catch (hata) {
        if (hata instanceof ApiHatasi && hata.durum === 404) return null
        throw hata
      }
    },
  })
}
