import { type QueryKey, type UseQueryResult, useQuery } from '@tanstack/react-query'
import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'

type Okuma<Cevap, Veri> = {
  queryKey: QueryKey
  queryFn: () => Promise<Cevap>
  select?: (cevap: Cevap) => Veri
  enabled?: boolean
}

/** A cached read that starts again when the user comes back to its screen, which may stay open for days. */
export function useOkuma<Cevap, Veri = Cevap>(okuma: Okuma<Cevap, Veri>): UseQueryResult<Veri> {
  const { enabled = true } = okuma
  const sonuc = useQuery(okuma)
  const { refetch } = sonuc
  useFocusEffect(
    useCallback(() => {
      // Joins the read that the opening screen has started itself.
      if (enabled) void refetch({ cancelRefetch: false })
    }, [enabled, refetch]),
  )
  return sonuc
}
