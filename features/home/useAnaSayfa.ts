import { useQueryClient } from '@tanstack/react-query'
import { useNavigation } from 'expo-router'
import { useEffect } from 'react'
import { useBekleyenSozlesmeler } from '@/features/account'
import { useIsletme, useIsletmeBaglami, useIsletmeGorunumu } from '@/session'
import { bugunAnahtari } from './Bugun'

/** Puts the shop's name into the header. */
export function useDukkanAdi() {
  const { name } = useIsletme()
  const navigation = useNavigation()
  // After the gate around the screen, which titles it by its route.
  useEffect(() => navigation.setOptions({ title: name }), [navigation, name])
}

/** What both layouts of the home rest on. */
export function useAnaSayfa() {
  const { id } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const gorunum = useIsletmeGorunumu(id)
  const sozlesmeler = useBekleyenSozlesmeler()
  const onbellek = useQueryClient()
  useDukkanAdi()
  return {
    gorunum: gorunum.data,
    modulAcik: (modul: string) => !!ui?.modules.some(({ id }) => id === modul),
    yenileniyor: gorunum.isRefetching,
    yenile: () => {
      void gorunum.refetch()
      void sozlesmeler.refetch()
      void onbellek.invalidateQueries({ queryKey: bugunAnahtari(id) })
    },
  }
}
