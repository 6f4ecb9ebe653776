import type { KalemGovdesi, ServisKalemi } from '@/domain'
import { useKanal, useYeniKayit } from '@/features/records'
import { yazVeBak, yol } from '@/session'
import { useYazma } from '@/ui'
import { kalemBul, servisAnahtari, useKalemiGoster, useYazilaniGoster } from '../../sorgular'

/** `data` is the item that an earlier attempt left at the server, before the form changed. */
export function useKalemEkle(kayitId: string) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const goster = useKalemiGoster(kayitId)
  return useYeniKayit<KalemGovdesi, ServisKalemi>(
    {
      async gonder(id, govde) {
        await api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem`, { id, ...govde })
        const { usdTry, ...kalem } = govde
        goster({ id, ...kalem })
      },
      bul: (id) => kalemBul(kanal, kayitId, id),
    },
    servisAnahtari(isletmeId),
  )
}

/** Voids an item. Whoever was faster on another phone has done it as well. */
export function useKalemIptal(kayitId: string) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const goster = useYazilaniGoster(kayitId)
  return useYazma(async ({ id }: ServisKalemi) => {
    await yazVeBak(
      async () => {
        await api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem/${id}/iptal`, {})
        return true
      },
      async () => ((await kalemBul(kanal, kayitId, id))?.voidedAt ? true : undefined),
    )
    const voidedAt = new Date().toISOString()
    goster(({ items }) => ({
      items: items.map((kalem) => (kalem.id === id ? { ...kalem, voidedAt } : kalem)),
    }))
  }, servisAnahtari(isletmeId))
}
