import { useQuery } from '@tanstack/react-query'
import { useOturum } from '@/session'

/** A line of business that a shop can be in. The server keeps the list and its order. */
export type IsTipi = { id: string; title: string }

export function useIsTipleri() {
  const { api } = useOturum()
  return useQuery({
    queryKey: ['shop-types'],
    queryFn: () => api.get<{ types: IsTipi[] }>('/shop-types'),
    staleTime: 300_000,
  })
}
