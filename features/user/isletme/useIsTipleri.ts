import { useOturum } from '@/session'
import { useOkuma } from '@/ui'

/** A line of business that a shop can be in. The server keeps the list and its order. */
export type IsTipi = { id: string; title: string }

export function useIsTipleri() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['shop-types'],
    queryFn: () => api.get<{ types: IsTipi[] }>('/shop-types'),
    tazelik: 300_000,
  })
}
