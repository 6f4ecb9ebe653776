import {
  keepPreviousData,
  type QueryClient,
  type QueryKey,
  type UseQueryResult,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query'
import { useCallback, useDebugValue, useEffect, useEffectEvent, useRef } from 'react'
import { useOndeyken } from './useOndeyken'

interface Okuma<Cevap, Veri> {
  queryKey: QueryKey
  queryFn: () => Promise<Cevap>
  select?: (cevap: Cevap) => Veri
  enabled?: boolean
  /** For so many milliseconds an answer counts as new and isn't asked for again. */
  tazelik?: number
  /** While the answer for another key loads, the last one stays. `isPlaceholderData` tells. */
  oncekiKalsin?: boolean
  /** Kept for as long as the app runs, whether anybody looks or not. */
  kalir?: boolean
}

/** What still counts as new is also kept for its next reader. */
const EN_AZ_SAKLAMA_MS = 5 * 60_000

/** A cached read that starts again when the user comes back to its screen, which may stay open for days. */
export function useOkuma<Cevap, Veri = Cevap>({
  tazelik = 0,
  oncekiKalsin = false,
  kalir = false,
  enabled = true,
  ...okuma
}: Okuma<Cevap, Veri>): UseQueryResult<Veri> {
  const sonuc = useQuery({
    ...okuma,
    enabled,
    staleTime: tazelik,
    gcTime: kalir ? Number.POSITIVE_INFINITY : Math.max(tazelik, EN_AZ_SAKLAMA_MS),
    placeholderData: oncekiKalsin ? keepPreviousData : undefined,
  })
  // The query draws a component again only for what was looked at. A list's rows may look at the answer
  // much later than the screen that has asked for it.
  useDebugValue(sonuc.data)
  const onbellek = useQueryClient()
  useDonunceOku(sonuc, () => enabled && eskidi(onbellek, okuma.queryKey, tazelik))
  return sonuc as UseQueryResult<Veri>
}

/**
 * Whether an answer no longer counts as new. The result that a screen holds knows that only for the moment it
 * was drawn, and a screen that nobody looks at isn't drawn.
 */
const eskidi = (onbellek: QueryClient, queryKey: QueryKey, tazelik: number) =>
  onbellek.getQueryCache().find({ queryKey })?.isStaleByTime(tazelik) ?? true

interface Sonuc {
  refetch: (secenekler: { cancelRefetch: boolean }) => unknown
}

/** What `useOkuma` does when the user comes back, for reads of another kind. */
export function useDonunceOku(sonuc: Sonuc, okunur: () => boolean = () => true): void {
  const acildi = useRef(false)
  const yenidenOku = useEffectEvent(() => {
    // The opening screen has just seen to that itself.
    if (!acildi.current || !okunur()) return
    void sonuc.refetch({ cancelRefetch: false })
  })
  useOndeyken(useCallback(() => yenidenOku(), []))
  useEffect(() => {
    acildi.current = true
  }, [])
}
