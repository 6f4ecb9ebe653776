import type { TahminYaniti } from '@/domain'
import { useOturum } from '@/session'
import { useOkuma } from '@/ui'

/** A guest's estimate, of a `SuggestionBody` as JSON. The answer before stays until the next one is there. */
export function useTahmin(istek: string) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['public', 'fiyat', 'kac-eder', istek],
    queryFn: () => api.acik<TahminYaniti>('POST', '/public/fiyat/kac-eder', JSON.parse(istek)),
    tazelik: 5 * 60_000,
    oncekiKalsin: true,
  })
}
