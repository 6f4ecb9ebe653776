import { useState } from 'react'
import type { TamirFiyatGovdesi, TamirFiyati } from '@/domain'
import { formuEkle, kaydiDegistir, kaydiSil, useYeniKayit } from '@/features/records'
import {
  type Istemci,
  useIsletme,
  useIsletmeBaglami,
  useOturum,
  usePermission,
  yol,
} from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { servisAnahtari } from '../sorgular'
import type { KalemGonderici } from '../useKalemGonderici'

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

interface YazilanFiyat {
  /** As the form shows it. */
  govde: TamirFiyatGovdesi
  /** What of it was changed here. */
  degisen: Partial<TamirFiyati>
}

/** Changes a price of the list, or adds one. */
export function useFiyatYaz(fiyatId?: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const [ekle] = useState(() => formuEkle(fiyatListesi(api, id)))
  const yeni = useYeniKayit(({ govde }: YazilanFiyat) => ekle(govde), tamirAnahtari(id))
  const degisim = useYazma(
    ({ govde, degisen }: YazilanFiyat) =>
      kaydiDegistir<TamirFiyati>(degisen, {
        oku: async () => (await listeyiOku(api, id)).find((duran) => duran.id === fiyatId),
        yaz: (fiyat) => api.post(yol`/shops/${id}/tamir-fiyat`, { ...fiyat, usdTry: govde.usdTry }),
      }),
    tamirAnahtari(id),
    { konu: fiyatId ?? null },
  )
  return fiyatId ? degisim : yeni
}

export function useFiyatKaldir(fiyatId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(() => kaydiSil(fiyatListesi(api, id), fiyatId), tamirAnahtari(id), {
    konu: fiyatId,
    is: 'kaldir',
  })
}

/**
 * Puts a price of the list on a repair's bill, where it becomes an item like any other. `data` is the one
 * that an earlier attempt left there, before something else was chosen.
 */
export function useFiyattanEkle(ekle: KalemGonderici, kayitId: string, usdTry: string | undefined) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    ({ id: fiyatId, work: label, kind, priceTry, costTry }: TamirFiyati) =>
      ekle({
        kalem: {
          kind,
          label,
          qty: 1,
          unitPriceTry: priceTry,
          unitCostTry: costTry,
          productId: null,
        },
        listeden: fiyatId,
        gonder: () =>
          api.post(yol`/shops/${id}/tamir-fiyat/${fiyatId}/servis`, { ticketId: kayitId, usdTry }),
      }),
    servisAnahtari(id),
    { gosterir: true, konu: null },
  )
}
