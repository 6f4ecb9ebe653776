import {
  keepPreviousData,
  type QueryClient,
  type QueryKey,
  type UseQueryResult,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query'
import { useCallback, useDebugValue, useEffect, useEffectEvent, useRef } from 'react'
import { cevapYeni, yazidanSonraOkundu, yazilanaDek as yazilanaDekYeni } from '@/session'
import { useOndeyken } from './useOndeyken'

interface Okuma<Cevap, Veri> {
  queryKey: QueryKey
  /** Who takes the signal is given up once nobody looks any more: for what is large. */
  queryFn: (baglam: { signal: AbortSignal }) => Promise<Cevap>
  select?: (cevap: Cevap) => Veri
  enabled?: boolean
  /** For so many milliseconds an answer counts as new and isn't asked for again, whatever is written meanwhile. */
  tazelik?: number
  /**
   * The same, but only until this phone writes something. Without either, only what was read again after a write
   * counts as new, for some seconds and for who comes back to its screen.
   */
  yazilanaDek?: number
  /** While the answer for another key loads, the last one stays. `isPlaceholderData` tells. */
  oncekiKalsin?: boolean
  /** Kept for as long as the app runs, whether anybody looks or not. */
  kalir?: boolean
  /** Kept for so many milliseconds after somebody has looked. Left out: as long as it counts as new. */
  saklama?: number
}

/** What still counts as new is also kept for its next reader. */
const EN_AZ_SAKLAMA_MS = 5 * 60_000

/** A cached read that starts again when the user comes back to its screen, which may stay open for days. */
export function useOkuma<Cevap, Veri = Cevap>({
  tazelik,
  yazilanaDek,
  oncekiKalsin = false,
  kalir = false,
  saklama = Math.max(tazelik ?? 0, EN_AZ_SAKLAMA_MS),
  enabled = true,
  ...okuma
}: Okuma<Cevap, Veri>): UseQueryResult<Veri> {
  const sonuc = useQuery({
    ...okuma,
    enabled,
    ...tazelikKurali({ tazelik, yazilanaDek }),
    gcTime: kalir ? Number.POSITIVE_INFINITY : saklama,
    placeholderData: oncekiKalsin ? keepPreviousData : undefined,
  })
  // The query draws a component again only for what was looked at. A list's rows may look at the answer
  // much later than the screen that has asked for it.
  useDebugValue(sonuc.data)
  useDonunceOku(sonuc, okuma.queryKey, { tazelik, yazilanaDek, enabled })
  return sonuc as UseQueryResult<Veri>
}

interface Sonuc {
  refetch: (secenekler: { cancelRefetch: boolean }) => unknown
}

type Donus = Pick<Okuma<unknown, unknown>, 'tazelik' | 'yazilanaDek' | 'enabled'>

/** What `useOkuma` does when the user comes back, for reads of another kind. */
export function useDonunceOku(sonuc: Sonuc, queryKey: QueryKey, donus: Donus = {}): void {
  const acildi = useRef(false)
  const onbellek = useQueryClient()
  const yenidenOku = useEffectEvent(() => {
    // The opening screen has just seen to that itself.
    if (!acildi.current || donus.enabled === false || !eskidi(onbellek, queryKey, donus)) return
    void sonuc.refetch({ cancelRefetch: false })
  })
  useOndeyken(useCallback(() => yenidenOku(), []))
  useEffect(() => {
    acildi.current = true
  }, [])
}

function tazelikKurali({ tazelik, yazilanaDek }: Donus) {
  if (tazelik !== undefined) return { staleTime: tazelik }
  if (yazilanaDek === undefined) return {}
  // Whoever takes the phone up again sees what holds now.
  return { staleTime: yazilanaDekYeni(yazilanaDek), refetchOnWindowFocus: 'always' } as const
}

/**
 * Whether an answer no longer counts as new. The result that a screen holds knows that only for the moment it
 * was drawn, and a screen that nobody looks at isn't drawn.
 */
function eskidi(
  onbellek: QueryClient,
  queryKey: QueryKey,
  { tazelik, yazilanaDek }: Donus,
): boolean {
  const sorgu = onbellek.getQueryCache().find({ queryKey })
  if (!sorgu) return true
  if (tazelik !== undefined) return sorgu.isStaleByTime(tazelik)
  if (yazilanaDek !== undefined) return !cevapYeni(sorgu, yazilanaDek)
  return !yazidanSonraOkundu(sorgu)
}
