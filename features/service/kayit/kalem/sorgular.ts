import { useQueryClient } from '@tanstack/react-query'
import type { AlinanParca, KalemGovdesi, ServisKalemi, StokUrunu } from '@/domain'
import { suAnIso } from '@/domain'
import { stokAnahtari, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useYazma } from '@/ui'
import { servisAnahtari, useYazilaniGoster } from '../../sorgular'
import type { KalemGonderici } from '../../useKalemGonderici'
import { kalemIptalEt } from './kalemIptalEt'

/** `data` is the item that an earlier attempt left at the server, before the form changed. */
export function useKalemEkle(ekle: KalemGonderici, kayitId: string) {
  const { api, isletmeId } = useKanal()
  return useYazma(
    (govde: KalemGovdesi) => {
      const { usdTry, ...kalem } = govde
      return ekle({
        kalem: { ...kalem, productId: null },
        gonder: () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/kalem`, govde),
      })
    },
    servisAnahtari(isletmeId),
    { gosterir: true, konu: null },
  )
}

/**
 * Takes a part from stock. Gives how many are left, or the item that an earlier attempt had put on the bill
 * before something else was chosen.
 */
export function useStoktanEkle(ekle: KalemGonderici, kayitId: string, usdTry: string | undefined) {
  const { api, isletmeId } = useKanal()
  const onbellek = useQueryClient()

  /** The answer that says so may have got lost. */
  async function kalan(urunId: string): Promise<AlinanParca | undefined> {
    const urunler = await api.get<StokUrunu[]>(yol`/shops/${isletmeId}/stok/urunler`)
    const urun = urunler.find(({ id }) => id === urunId)
    return urun && { label: urun.name, stockQty: urun.qty, minQty: urun.minQty }
  }

  return useYazma(
    async ({ id: productId, name: label, sellTry, buyTry }: StokUrunu) => {
      let alinan: AlinanParca | undefined
      const onceki = await ekle({
        kalem: {
          kind: 'parca',
          label,
          qty: 1,
          unitPriceTry: sellTry,
          unitCostTry: buyTry,
          productId,
        },
        listeden: productId,
        async gonder() {
          const govde = { ticketId: kayitId, usdTry, qty: 1 }
          const adres = yol`/shops/${isletmeId}/stok/urun/${productId}/servis`
          alinan = await api.post<AlinanParca>(adres, govde)
        },
      })
      if (!onceki) alinan ??= await kalan(productId).catch(() => undefined)
      void onbellek.invalidateQueries({ queryKey: stokAnahtari(isletmeId) })
      return { onceki, alinan }
    },
    servisAnahtari(isletmeId),
    { gosterir: true, konu: null },
  )
}

export function useKalemIptal(kayitId: string) {
  const kanal = useKanal()
  const { isletmeId } = kanal
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(kayitId)
  return useYazma(
    async ({ id, productId }: ServisKalemi) => {
      await kalemIptalEt(kanal, kayitId, id)
      const voidedAt = suAnIso()
      goster(({ items }) => ({
        items: items.map((kalem) => (kalem.id === id ? { ...kalem, voidedAt } : kalem)),
      }))
      if (productId) void onbellek.invalidateQueries({ queryKey: stokAnahtari(isletmeId) })
    },
    servisAnahtari(isletmeId),
    { gorunur: true, gosterir: true, konu: `kalem iptal ${kayitId}`, hangi: ({ id }) => id },
  )
}
