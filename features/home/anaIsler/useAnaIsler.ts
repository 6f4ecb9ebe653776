import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useMemo } from 'react'
import {
  ANA_TERCIH_BOS,
  type AnaTercih,
  anaDondur,
  anaDuzen,
  anaSabitle,
  anaSayacArtir,
  anaTasi,
  anaTercihleriCoz,
} from '@/domain'
import { tercih as tercihDeposu, useIsletme, useIsletmeBaglami } from '@/session'
import { useGit } from '@/shell'
import { useBugun, useOkuma } from '@/ui'
import { useYenilik } from '../ana/yenilik'
import { type AnaIs, anaIsListesi } from './isListesi'

const TERCIH_ANAHTARI = ['tercih', 'anaIsler'] as const

type AnaTercihleri = Record<string, AnaTercih>

/** This phone's counts and pins of one shop. All shops share one stored entry. */
function useAnaTercih(shopId: string) {
  const onbellek = useQueryClient()
  const { data, isFetched } = useOkuma({
    queryKey: TERCIH_ANAHTARI,
    queryFn: async (): Promise<AnaTercihleri> =>
      anaTercihleriCoz(await tercihDeposu.oku('anaIsler')),
    // Only this hook writes the entry, so what it holds is never older than the store.
    tazelik: Number.POSITIVE_INFINITY,
  })

  function degistir(islem: (tercih: AnaTercih) => AnaTercih) {
    const tercihler = onbellek.getQueryData<AnaTercihleri>(TERCIH_ANAHTARI)
    // Written over an entry that couldn't be read, this one would take all counts and pins with it.
    if (!tercihler) return
    const yeni = { ...tercihler, [shopId]: islem(tercihler[shopId] ?? ANA_TERCIH_BOS) }
    onbellek.setQueryData(TERCIH_ANAHTARI, yeni)
    // What can't be stored still holds for this run.
    tercihDeposu.yaz('anaIsler', JSON.stringify(yeni)).catch(() => {})
  }

  return { okundu: data !== undefined, denendi: isFetched, kayitli: data?.[shopId], degistir }
}

/** The jobs of the chosen shop, their order on this phone, and the way to open them. */
export function useAnaIsler() {
  const { id, role } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const { acildi } = useYenilik()
  const git = useGit()
  const bugun = useBugun()
  const { okundu, denendi, kayitli = ANA_TERCIH_BOS, degistir } = useAnaTercih(id)

  const isler = useMemo(() => (ui ? anaIsListesi(ui, role === 'owner') : []), [ui, role])
  const tercih = useMemo(
    () => (okundu ? anaDondur(isler, kayitli, bugun) : kayitli),
    [okundu, isler, kayitli, bugun],
  )
  const duzen = useMemo(() => anaDuzen(isler, tercih), [isler, tercih])

  const gunuDondur = useEffectEvent(() => degistir((eski) => anaDondur(isler, eski, bugun)))
  const yeniGun = tercih !== kayitli
  useEffect(() => {
    if (yeniGun) gunuDondur()
  }, [yeniGun])

  return {
    /** Both the jobs and their order of today are known, the order as far as it can be. */
    hazir: ui !== undefined && denendi && !yeniGun,
    isler,
    tercih,
    duzen,
    ac: ({ id, modul, yol }: AnaIs) => {
      if (modul) acildi(modul)
      degistir((eski) => anaSayacArtir(eski, id))
      git(yol)
    },
    /** Pins the top to a list of jobs, or lets it follow use again. */
    sabitle: (idler: readonly string[] | null) => degistir((eski) => anaSabitle(eski, idler)),
    tasi: (nereden: number, nereye: number) =>
      degistir((eski) =>
        anaTasi(
          eski,
          duzen.ust.map(({ id }) => id),
          nereden,
          nereye,
        ),
      ),
  }
}
