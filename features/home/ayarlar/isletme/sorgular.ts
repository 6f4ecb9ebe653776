import { useQueryClient } from '@tanstack/react-query'
import type { IsletmeGorunumu } from '@/domain'
import {
  gorunumAnahtari,
  type Istemci,
  isletmelerAnahtari,
  israrla,
  useIsletme,
  useOturum,
  yol,
} from '@/session'
import { useYazma } from '@/ui'

/** What each part of the shop's page is drawn from. */
export type IsletmeProps = { gorunum: IsletmeGorunumu; sahip: boolean }

/** Writes about the shop itself, which answer with all of it. Sent twice, they change nothing more. */
export function useIsletmeYazma<Girdi = void>(
  yaz: (api: Istemci, adres: string, girdi: Girdi) => Promise<IsletmeGorunumu>,
) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const queryKey = gorunumAnahtari(id)
  return useYazma(async (girdi: Girdi) => {
    try {
      const gorunum = await israrla(() => yaz(api, yol`/shops/${id}`, girdi))
      // A read that began before would bring the old record back.
      await onbellek.cancelQueries({ queryKey })
      onbellek.setQueryData(queryKey, gorunum)
      return gorunum
    } catch (hata) {
      void onbellek.invalidateQueries({ queryKey })
      throw hata
    }
  }, isletmelerAnahtari)
}
