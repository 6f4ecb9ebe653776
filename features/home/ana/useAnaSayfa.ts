import { useQueryClient } from '@tanstack/react-query'
import { useBekleyenSozlesmeler } from '@/features/user'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { useSayfaAdi } from '@/ui'
import { useModulAcik } from '../moduller/modulSorgulari'
import { bugunAnahtari } from './Bugun'

/** What both layouts of the home rest on. */
export function useAnaSayfa() {
  const { id, name } = useIsletme()
  const gorunum = useIsletmeGorunumu(id)
  const sozlesmeler = useBekleyenSozlesmeler()
  const onbellek = useQueryClient()
  useSayfaAdi(name)
  return {
    gorunum: gorunum.data,
    modulAcik: useModulAcik(),
    yenileniyor: gorunum.isRefetching,
    yenile: () => {
      void gorunum.refetch()
      void sozlesmeler.refetch()
      void onbellek.invalidateQueries({ queryKey: bugunAnahtari(id) })
    },
  }
}
