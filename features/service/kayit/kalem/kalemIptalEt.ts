import type { ServisKaydi } from '@/domain'
import type { Kanal } from '@/features/records'
import { birKez, yol } from '@/session'

/** Voids an item, once. Whoever was faster on another phone has done it as well. */
export function kalemIptalEt(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  kayitId: string,
  kalemId: string,
): Promise<unknown> {
  const kayit = yol`/shops/${isletmeId}/servis/${kayitId}`
  return birKez<unknown>(
    async () => (await api.post(`${kayit}${yol`/kalem/${kalemId}/iptal`}`)) ?? null,
    async () => {
      const { items } = await api.get<ServisKaydi>(kayit)
      return items.find(({ id }) => id === kalemId)?.voidedAt ?? undefined
    },
  )
}
