import type { OneriYaniti, SuggestionBody } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** What the shop could pay and ask for a phone. The answer before stays until the next one is there. */
export function useOneri(body: SuggestionBody) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ['shop', id, 'pricing', 'suggest', body],
    // With its question, as it may stand under the next one for a moment.
    queryFn: async () => ({
      body,
      cevap: await api.post<OneriYaniti>(yol`/shops/${id}/price-suggestions`, body),
    }),
    tazelik: 60_000,
    oncekiKalsin: true,
  })
}
