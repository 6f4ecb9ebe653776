import { useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** One module of a shop, switched on or not. */
export type IsletmeModulu = {
  id: string
  displayName: string
  blurb?: string | null
  description?: string | null
  /** Fits what the shop does. */
  suggested: boolean
  on: boolean
  /** The owner may switch it. */
  canToggle: boolean
}

export const modullerAnahtari = (shopId: string) => ['shop', shopId, 'moduller'] as const

export function useModuller(shopId: string) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: modullerAnahtari(shopId),
    queryFn: () =>
      api.get<{ modules: IsletmeModulu[] }>(yol`/shops/${shopId}/moduller?surface=mobile`),
    select: ({ modules }) => modules,
  })
}
