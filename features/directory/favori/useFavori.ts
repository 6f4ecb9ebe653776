import type { PlaceStatus, TekYer } from '@/domain'
import { useOturum } from '@/session'
import { useGiriseGit } from '../giris'
import { useDukkan, useDukkanDurumu, useDukkanIslemleri } from '../sorgular'

/** A place's favourite switch, where nothing else of the place is read. */
export function useFavori(yerId: string) {
  const { data: yer } = useDukkan(yerId)
  const { data: durum, isLoading } = useDukkanDurumu(yerId)
  return useFavoriTusu(yerId, { yer, durum, bekler: isLoading })
}

interface Bilinen {
  yer: TekYer | undefined
  durum: PlaceStatus | undefined
  /** Whether it is a favourite isn't known yet. */
  bekler: boolean
}

export function useFavoriTusu(yerId: string, { yer, durum, bekler }: Bilinen) {
  const giriseGit = useGiriseGit()
  const girisli = useOturum().durum === 'acik'
  const { favori: yazma } = useDukkanIslemleri(yerId)
  const favori = durum?.favorite ?? false
  return {
    favori,
    /** How many people have it; unknown until the place has been read. */
    sayi: yer?.favoriteCount,
    // Without an answer it may have worked all the same.
    hata: yazma.variables === favori ? null : yazma.error,
    degistir() {
      if (!girisli) giriseGit(yerId)
      else if (!yazma.isPending && !bekler) yazma.mutate(!favori)
    },
  }
}
