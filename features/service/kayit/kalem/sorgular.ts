import type { KalemGovdesi, ServisKalemi } from '@/domain'
import { useYeniKayit } from '@/features/records'
import { yazVeBak, yol } from '@/session'
import { useYazma } from '@/ui'
import { servisAnahtari, servisBul, useServisHatti } from '../../sorgular'

/** `data` is the item that an earlier attempt left at the server, before the form changed. */
export function useKalemEkle(kayitId: string) {
  const hat = useServisHatti()
  const { api, isletmeId } = hat
  return useYeniKayit<KalemGovdesi, ServisKalemi>(
    {
      gonder: (id, govde) =>
        api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem`, { id, ...govde }),
      bul: async (id) => (await servisBul(hat, kayitId))?.items.find((kalem) => kalem.id === id),
    },
    servisAnahtari(isletmeId),
  )
}

/** Voids an item. Whoever was faster on another phone has done it as well. */
export function useKalemIptal(kayitId: string) {
  const hat = useServisHatti()
  const { api, isletmeId } = hat
  return useYazma(async ({ id }: ServisKalemi) => {
    await yazVeBak(
      async () => {
        await api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem/${id}/iptal`, {})
        return true
      },
      async () =>
        (await servisBul(hat, kayitId))?.items.some(
          (kalem) => kalem.id === id && kalem.voidedAt !== null,
        ) || undefined,
    )
  }, servisAnahtari(isletmeId))
}
