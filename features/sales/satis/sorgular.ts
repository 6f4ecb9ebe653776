import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import type { SatisGovdesi, SatisGunu, SatisKaydi } from '@/domain'
import { kasaAnahtari, type kayitGonderici, type Nobet, stokAnahtari } from '@/features/records'
import { useIsletme, useOturum, yazVeBak, yoksaNull, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

/** Every read of the shop's receipts lies under this key. */
export const satisAnahtari = (isletmeId: string) => ['shop', isletmeId, 'satis'] as const

/** A receipt moves products and money, so all that shows them is read again. */
export function satisSonrasi(onbellek: QueryClient, isletmeId: string): void {
  for (const anahtar of [satisAnahtari, stokAnahtari, kasaAnahtari]) {
    void onbellek.invalidateQueries({ queryKey: anahtar(isletmeId) })
  }
}

export function useSatisGunu(gun: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...satisAnahtari(id), 'gun', gun],
    queryFn: () => api.get<SatisGunu>(yol`/shops/${id}/satis/gun/${gun}`),
  })
}

export function useFis(fisId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...satisAnahtari(id), 'fis', fisId],
    queryFn: () => api.get<SatisKaydi>(yol`/shops/${id}/satis/${fisId}`),
  })
}

export interface KesilecekFis {
  /** Keeps the sale's id through all its attempts. */
  dene: ReturnType<typeof kayitGonderici>
  govde: Omit<SatisGovdesi, 'id'>
}

/**
 * `data` is the receipt that an earlier attempt left at the server, before the cart changed. With people
 * waiting, nobody waits until the products have been read again.
 */
export function useFisKes({ nobette }: Nobet) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(async ({ dene, govde }: KesilecekFis) => {
    try {
      return await nobette(() =>
        dene(govde, {
          gonder: (id) => api.post(yol`/shops/${isletmeId}/satis`, { id, ...govde }),
          bul: (id) => yoksaNull(api.get<SatisKaydi>(yol`/shops/${isletmeId}/satis/${id}`)),
        }),
      )
    } finally {
      satisSonrasi(onbellek, isletmeId)
    }
  })
}

/** Whoever was faster on another phone has cancelled it as well. */
export function useFisIptal(fisId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(
    async (reason: string) => {
      await yazVeBak(
        () => api.post<SatisKaydi>(yol`/shops/${id}/satis/${fisId}/iptal`, { reason }),
        async () => {
          const fis = await api.get<SatisKaydi>(yol`/shops/${id}/satis/${fisId}`)
          return fis.canceledAt ? fis : undefined
        },
      )
      satisSonrasi(onbellek, id)
    },
    satisAnahtari(id),
    { konu: `fis iptal ${fisId}` },
  )
}
