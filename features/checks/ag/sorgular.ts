import { useState } from 'react'
import type { AgdakiKayiplarYaniti } from '@/domain'
import { useYeniKayit } from '@/features/records'
import { birKez, cevapsiz, type Istemci, useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** What all verified shops see of one another's reports. */
const agAnahtari = (isletmeId: string) => ['shop', isletmeId, 'network', 'reports'] as const

export interface AgSuzgeci {
  brand?: string
  city?: string
}

async function agiOku(api: Istemci, isletmeId: string, { brand, city }: AgSuzgeci = {}) {
  const adres = yol`/shops/${isletmeId}/network/reports`
  const sorgu = new URLSearchParams({ ...(brand && { brand }), ...(city && { city }) }).toString()
  return (await api.get<AgdakiKayiplarYaniti>(sorgu ? `${adres}?${sorgu}` : adres)).reports
}

export function useAgdakiKayiplar({ brand, city }: AgSuzgeci) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...agAnahtari(id), { brand, city }],
    queryFn: () => agiOku(api, id, { brand, city }),
  })
}

/** Objects to the report that one of the shop's own lookups has found. */
export function useItirazEt(lookupId: string, imei: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const [itirazEt] = useState(() =>
    itirazci({
      gonder: (reason) => api.post(yol`/shops/${id}/disputes`, { lookupId, reason }),
      incelemede: async () =>
        (await agiOku(api, id)).some(
          ({ status, imei1, imei2 }) => status === 'under_review' && [imei1, imei2].includes(imei),
        ),
    }),
  )
  return useYeniKayit(itirazEt, agAnahtari(id))
}

interface ItirazSunucusu {
  gonder(reason: string): Promise<unknown>
  incelemede(): Promise<boolean>
}

/** A dispute is taken once. When the answer to it got lost, the refusal of the next try tells that it is in. */
function itirazci({ gonder, incelemede }: ItirazSunucusu) {
  let belirsiz = false
  return (reason: string): Promise<unknown> => {
    let reddedilen = false
    return birKez<unknown>(
      async () => {
        try {
          return await gonder(reason)
        } catch (hata) {
          reddedilen = !cevapsiz(hata)
          belirsiz ||= !reddedilen
          throw hata
        }
      },
      // Another shop's dispute may be under review as well.
      async () => (reddedilen && belirsiz && (await incelemede())) || undefined,
    )
  }
}
