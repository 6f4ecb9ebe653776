import { useQueryClient } from '@tanstack/react-query'
import { useIsletme } from '@/session'
import { useYazma } from '@/ui'
import { kasaAnahtari } from '../kasa/anahtar'
import { kaporaAnahtari } from './sorgular'

/** A write to a deposit, whose money may stand in the cash book. */
export function useKaporaYazma<Girdi = void, Cevap = unknown>(
  yaz: (girdi: Girdi) => Promise<Cevap>,
  ayar: Parameters<typeof useYazma<Girdi, Cevap>>[2],
) {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(
    async (girdi: Girdi) => {
      try {
        return await yaz(girdi)
      } finally {
        void onbellek.invalidateQueries({ queryKey: kasaAnahtari(id) })
      }
    },
    kaporaAnahtari(id),
    ayar,
  )
}
