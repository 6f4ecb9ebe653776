import { useQueryClient } from '@tanstack/react-query'
import type { IsletmeGorunumu } from '@/domain'
import {
  gorunumAnahtari,
  type Istemci,
  isletmelerAnahtari,
  useIsletme,
  useOturum,
  yol,
} from '@/session'
import { useYazma } from '@/ui'

/** What each part of the shop's page is drawn from. */
export type IsletmeProps = { gorunum: IsletmeGorunumu; sahip: boolean }

/**
 * Writes about the shop itself, which answer with all of it. `ne` names what is written, and `is` the kind of write
 * where there are several.
 */
export function useIsletmeYazma<Girdi = void>(
  ne: string,
  yaz: (api: Istemci, adres: string, girdi: Girdi) => Promise<IsletmeGorunumu>,
  is?: string,
) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const queryKey = gorunumAnahtari(id)
  return useYazma(
    async (girdi: Girdi) => {
      try {
        const gorunum = await yaz(api, yol`/shops/${id}`, girdi)
        onbellek.setQueryData(queryKey, gorunum)
        return gorunum
      } finally {
        void onbellek.invalidateQueries({ queryKey: isletmelerAnahtari })
      }
    },
    // Also after an answer: those to two writes may come in the wrong order.
    queryKey,
    { konu: `${ne} ${id}`, is },
  )
}
