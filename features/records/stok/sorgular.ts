import type { StokKatalogu, StokUrunu } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** Every read of the shop's products lies under this key. Whatever moves them invalidates it. */
export const stokAnahtari = (isletmeId: string) => ['shop', isletmeId, 'stock'] as const

export function useStokKatalog(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...stokAnahtari(id), 'katalog'],
    queryFn: () => api.get<StokKatalogu>(yol`/shops/${id}/stok/katalog`),
    enabled,
  })
}

/** All products, also those off sale. */
export function useStokUrunleri(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...stokAnahtari(id), 'urunler'],
    queryFn: () => api.get<StokUrunu[]>(yol`/shops/${id}/stok/urunler`),
    enabled,
  })
}
