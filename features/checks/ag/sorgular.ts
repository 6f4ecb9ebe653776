import type { AgdakiKayiplarYaniti } from '@/domain'
import { israrla, useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

/** What all verified shops see of one another's reports. */
const agAnahtari = (isletmeId: string) => ['shop', isletmeId, 'network', 'reports'] as const

export interface AgSuzgeci {
  brand?: string
  city?: string
}

export function useAgdakiKayiplar({ brand, city }: AgSuzgeci) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const sorgu = new URLSearchParams({ ...(brand && { brand }), ...(city && { city }) }).toString()
  return useOkuma({
    queryKey: [...agAnahtari(id), { brand, city }],
    queryFn: async () => {
      const adres = yol`/shops/${id}/network/reports`
      return (await api.get<AgdakiKayiplarYaniti>(sorgu ? `${adres}?${sorgu}` : adres)).reports
    },
  })
}

/** Objects to the report that one of the shop's own lookups has found. */
export function useItirazEt(lookupId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    // A lookup makes one dispute, however often it is sent.
    (reason: string) => israrla(() => api.post(yol`/shops/${id}/disputes`, { lookupId, reason })),
    agAnahtari(id),
  )
}
