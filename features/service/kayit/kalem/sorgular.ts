import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { AlinanParca, KalemGovdesi, ServisKalemi, StokUrunu } from '@/domain'
import {
  kayitGonderici,
  stokAnahtari,
  useGonderimNobeti,
  useKanal,
  useYeniKayit,
} from '@/features/records'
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

/**
 * Takes a part from stock. Gives how many are left, or the item that an earlier attempt had put on the bill
 * before another part was chosen.
 */
export function useStoktanEkle(kayitId: string, usdTry: string | undefined) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const onbellek = useQueryClient()
  const goster = useKalemiGoster(kayitId)
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  const nobette = useGonderimNobeti()
  return useYazma(async ({ id: productId, name: label, sellTry, buyTry }: StokUrunu) => {
    let alinan: AlinanParca | undefined
    const onceki = await nobette(() =>
      dene(productId, {
        async gonder(id) {
          const govde = { id, ticketId: kayitId, usdTry, qty: 1 }
          alinan = await api.post<AlinanParca>(
            yol`/shops/${isletmeId}/stok/urun/${productId}/servis`,
            govde,
          )
          const tutarlar = { unitPriceTry: sellTry, unitCostTry: buyTry }
          goster({ id, kind: 'parca', label, qty: 1, ...tutarlar, productId })
        },
        bul: (id) => kalemBul(kanal, kayitId, id),
      }),
    )
    void onbellek.invalidateQueries({ queryKey: stokAnahtari(isletmeId) })
    return { onceki, alinan }
  }, servisAnahtari(isletmeId))
}

/** Voids an item. Whoever was faster on another phone has done it as well. */
export function useKalemIptal(kayitId: string) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(kayitId)
  return useYazma(async ({ id, productId }: ServisKalemi) => {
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
    if (productId) void onbellek.invalidateQueries({ queryKey: stokAnahtari(isletmeId) })
  }, servisAnahtari(isletmeId))
}
