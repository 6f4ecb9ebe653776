import type { IsTipleriCevabi } from '@/domain'
import { useOturum } from '@/session'
import { useOkuma } from '@/ui'

export function useIsTipleri() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['shop-types'],
    queryFn: () => api.get<IsTipleriCevabi>('/shop-types'),
    tazelik: 300_000,
  })
}
