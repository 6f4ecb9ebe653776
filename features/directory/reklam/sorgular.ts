import { useQueryClient } from '@tanstack/react-query'
import type { ReklamKaydi } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { listelerdeTazele } from '../sorgular'

const reklamAnahtari = (isletmeId: string) => ['reklam', isletmeId] as const

export function useReklam() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: reklamAnahtari(id),
    queryFn: () => api.get<ReklamKaydi>(yol`/shops/${id}/reklam`),
  })
}

/** Pauses the ads of these places, or goes on with them. */
export function useReklamDurumu(yerler: ReklamKaydi['places']) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(
    async (paused: boolean) => {
      await api.put(yol`/shops/${id}/reklam/durum`, { paused })
      await Promise.all(yerler.map((yer) => listelerdeTazele(onbellek, api, yer.id)))
    },
    reklamAnahtari(id),
    { gorunur: true, konu: `reklam ${id}` },
  )
}
