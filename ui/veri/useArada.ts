import { useFocusEffect } from 'expo-router'
import { useCallback, useEffectEvent } from 'react'

/** Does something again and again while it is wanted and its screen is in front. */
export function useArada(istenir: boolean, araMs: number, yap: () => void): void {
  const simdiYap = useEffectEvent(() => yap())
  useFocusEffect(
    useCallback(() => {
      if (!istenir) return
      const saat = setInterval(() => simdiYap(), araMs)
      return () => clearInterval(saat)
    }, [istenir, araMs]),
  )
}
