import type { ServisKaydi } from '@/domain'
import type { Kanal } from '@/features/records'
import { birKez, yol } from '@/session'

/** Voids an item, once. Whoever was faster on another phone has done it as well. */
export function kalemIptalEt(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  kayitId: string,
  kalemId: string,
): Promise<unknown> {
  return birKez<unknown>(
    () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem/${kalemId}/iptal`),
    async () => {
      const { items } = await api.get<ServisKaydi>(yol`/shops/${isletmeId}/servis/${kayitId}`)
      return items.find(({ id }) => id === kalemId)?.voidedAt ?? undefined
    },
  )
}
