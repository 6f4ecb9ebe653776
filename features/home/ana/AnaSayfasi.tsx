import { useQueryClient } from '@tanstack/react-query'
import { type PropsWithChildren, useEffect } from 'react'
import { gununIsiAnahtari } from '@/features/records'
import { useBekleyenSozlesmeler } from '@/features/user'
import { gorunumAnahtari, useIsletme, useIsletmeBaglami, useIsletmeGorunumu } from '@/session'
import { Sayfa, useDonunceOku, useSayfaAdi } from '@/ui'
import { IlkOkumayiBekle } from './IlkOkumayiBekle'
import { Kilitli } from './Kilitli'

/**
 * The page of both layouts of the home. What it reads changes several times while the app starts, and what
 * stands on it needn't be drawn anew for that: so it is given from outside.
 */
export function AnaSayfasi({ children }: PropsWithChildren) {
  const { id, name, verification } = useIsletme()
  const { tazele } = useIsletmeBaglami()
  const gorunum = useIsletmeGorunumu(id)
  // Others decide about the shop.
  useDonunceOku(gorunum, gorunumAnahtari(id), { yazilanaDek: 0 })
  const sozlesmeler = useBekleyenSozlesmeler()
  const onbellek = useQueryClient()
  useSayfaAdi(name)

  const karar = gorunum.data?.verification
  useEffect(() => {
    // The shop has been reviewed since the list of shops was read.
    if (karar && karar !== verification) tazele()
  }, [karar, verification, tazele])

  function yenile() {
    void gorunum.refetch()
    void sozlesmeler.refetch()
    void onbellek.invalidateQueries({ queryKey: gununIsiAnahtari(id) })
  }

  return (
    <Sayfa yenile={yenile} yenileniyor={gorunum.isRefetching}>
      <IlkOkumayiBekle son={<Kilitli />}>{children}</IlkOkumayiBekle>
    </Sayfa>
  )
}
