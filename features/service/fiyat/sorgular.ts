import { useState } from 'react'
import type { ServisKalemi, TamirFiyatGovdesi, TamirFiyati } from '@/domain'
import { formuEkle, kaydiSil, useKanal, useYeniKayit } from '@/features/records'
import {
  type Istemci,
  useIsletme,
  useIsletmeBaglami,
  useOturum,
  usePermission,
  yazVeBak,
  yol,
} from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { kalemBul, servisAnahtari, useKalemiGoster } from '../sorgular'

/** Every read of the shop's price list lies under this key. */
const tamirAnahtari = (isletmeId: string) => ['shop', isletmeId, 'repair'] as const

const ayniFiyat = (fiyat: TamirFiyati, govde: TamirFiyatGovdesi) =>
  (['model', 'work', 'kind', 'priceTry', 'costTry'] as const).every(
    (alan) => fiyat[alan] === govde[alan],
  )

const listeyiOku = (api: Istemci, isletmeId: string) =>
  api.get<TamirFiyati[]>(yol`/shops/${isletmeId}/tamir-fiyat`)

export function useTamirListesi(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...tamirAnahtari(id), 'liste'],
    queryFn: () => listeyiOku(api, id),
    enabled,
  })
}

/** Whether this member may look prices up. */
export function useTamirAcik(): boolean {
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('repair.use') ?? false
  return izinli && (ui?.menu.some(({ moduleId }) => moduleId === 'repair') ?? false)
}

const fiyatListesi = (api: Istemci, isletmeId: string) => ({
  oku: () => listeyiOku(api, isletmeId),
  ekle: (govde: TamirFiyatGovdesi) => api.post(yol`/shops/${isletmeId}/tamir-fiyat`, govde),
  sil: (fiyatId: string) => api.post(yol`/shops/${isletmeId}/tamir-fiyat/${fiyatId}/kaldir`),
  ayni: ayniFiyat,
})

/** Without an id the price is a new one. */
export function useFiyatYaz(fiyatId: string | undefined) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const [ekle] = useState(() => formuEkle(fiyatListesi(api, id)))
  return useYazma(async (govde: TamirFiyatGovdesi) => {
    if (!fiyatId) return ekle(govde)
    await yazVeBak<unknown>(
      () => api.post(yol`/shops/${id}/tamir-fiyat`, { id: fiyatId, ...govde }),
      async () =>
        (await listeyiOku(api, id)).find(
          (fiyat) => fiyat.id === fiyatId && ayniFiyat(fiyat, govde),
        ),
    )
  }, tamirAnahtari(id))
}

export function useFiyatKaldir(fiyatId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(() => kaydiSil(fiyatListesi(api, id), fiyatId), tamirAnahtari(id))
}

/**
 * Puts a price of the list on a repair's bill, where it becomes an item like any other. `data` is the one
 * that an earlier attempt left there, before another price was chosen.
 */
export function useFiyattanEkle(kayitId: string, usdTry: string | undefined) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const goster = useKalemiGoster(kayitId)
  return useYeniKayit<TamirFiyati, ServisKalemi>(
    {
      async gonder(id, { id: fiyatId, work: label, kind, priceTry, costTry }) {
        const govde = { ticketId: kayitId, usdTry, id }
        await api.post(yol`/shops/${isletmeId}/tamir-fiyat/${fiyatId}/servis`, govde)
        goster({ id, kind, label, qty: 1, unitPriceTry: priceTry, unitCostTry: costTry })
      },
      bul: (id) => kalemBul(kanal, kayitId, id),
    },
    servisAnahtari(isletmeId),
  )
}
