import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useBekleyenSozlesmeler } from '@/features/user'
import { useIsletme, useIsletmeBaglami, useIsletmeGorunumu } from '@/session'
import { useDonunceOku, useSayfaAdi } from '@/ui'
import { useModulAcik } from '../moduller/modulSorgulari'
import { bugunAnahtari } from './Bugun'

/** What both layouts of the home rest on. */
export function useAnaSayfa() {
  const { id, name, verification } = useIsletme()
  const { tazele } = useIsletmeBaglami()
  const gorunum = useIsletmeGorunumu(id)
  useDonunceOku(gorunum)
  const sozlesmeler = useBekleyenSozlesmeler()
  const onbellek = useQueryClient()
  useSayfaAdi(name)

  const karar = gorunum.data?.verification
  useEffect(() => {
    // The shop has been reviewed since the list of shops was read.
    if (karar && karar !== verification) tazele()
  }, [karar, verification, tazele])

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
