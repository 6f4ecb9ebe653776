import {
  keepPreviousData,
  type QueryKey,
  type UseQueryResult,
  useQuery,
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
}

/** What still counts as new is also kept for its next reader. */
const EN_AZ_SAKLAMA_MS = 5 * 60_000

/** A cached read that starts again when the user comes back to its screen, which may stay open for days. */
export function useOkuma<Cevap, Veri = Cevap>({
  tazelik = 0,
  oncekiKalsin = false,
  ...okuma
}: Okuma<Cevap, Veri>): UseQueryResult<Veri> {
  const sonuc = useQuery({
    ...okuma,
    staleTime: tazelik,
    gcTime: Math.max(tazelik, EN_AZ_SAKLAMA_MS),
    placeholderData: oncekiKalsin ? keepPreviousData : undefined,
  })
  // The query draws a component again only for what was looked at. A list's rows may look at the answer
  // much later than the screen that has asked for it.
  useDebugValue(sonuc.data)
  useDonunceOku(sonuc, okuma.enabled)
  return sonuc as UseQueryResult<Veri>
}

interface Sonuc {
  isStale: boolean
  refetch: (secenekler: { cancelRefetch: boolean }) => unknown
}

/** What `useOkuma` does when the user comes back, for reads of another kind. */
export function useDonunceOku(sonuc: Sonuc, enabled = true): void {
  const acildi = useRef(false)
  const yenidenOku = useEffectEvent(() => {
    // The opening screen has just seen to that itself.
    if (!acildi.current || !enabled || !sonuc.isStale) return
    void sonuc.refetch({ cancelRefetch: false })
  })
  useOndeyken(useCallback(() => yenidenOku(), []))
  useEffect(() => {
    acildi.current = true
  }, [])
}
