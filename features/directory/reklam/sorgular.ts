import type { ReklamKaydi } from '@/domain'
import { israrla, useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

const reklamAnahtari = (isletmeId: string) => ['reklam', isletmeId] as const

export function useReklam() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: reklamAnahtari(id),
    queryFn: () => api.get<ReklamKaydi>(yol`/shops/${id}/reklam`),
  })
}

export function useReklamDurumu() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (paused: boolean) => israrla(() => api.put(yol`/shops/${id}/reklam/durum`, { paused })),
    reklamAnahtari(id),
  )
}
