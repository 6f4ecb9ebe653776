import type { ServisKalemi, TamirFiyatGovdesi, TamirFiyati } from '@/domain'
import { useKanal, useYeniKayit } from '@/features/records'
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

/** Without an id the price is a new one. */
export function useFiyatYaz(fiyatId: string | undefined) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(async (govde: TamirFiyatGovdesi) => {
    const yazilan = (fiyat: TamirFiyati) =>
      fiyatId ? fiyat.id === fiyatId && ayniFiyat(fiyat, govde) : ayniFiyat(fiyat, govde)
    await yazVeBak<unknown>(
      () => api.post(yol`/shops/${id}/tamir-fiyat`, { id: fiyatId, ...govde }),
      async () => (await listeyiOku(api, id)).find(yazilan),
    )
  }, tamirAnahtari(id))
}

const ayniFiyat = (fiyat: TamirFiyati, govde: TamirFiyatGovdesi) =>
  (['model', 'work', 'kind', 'priceTry', 'costTry'] as const).every(
    (alan) => fiyat[alan] === govde[alan],
  )

export function useFiyatKaldir(fiyatId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(async () => {
    await yazVeBak<unknown>(
      () => api.post(yol`/shops/${id}/tamir-fiyat/${fiyatId}/kaldir`),
      async () => (await listeyiOku(api, id)).every((fiyat) => fiyat.id !== fiyatId) || undefined,
    )
  }, tamirAnahtari(id))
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
