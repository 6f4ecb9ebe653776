import { useCallback, useEffectEvent } from 'react'
import { useOndeyken } from './useOndeyken'

/** Does something again and again while it is wanted and its screen is in front. */
export function useArada(istenir: boolean, araMs: number, yap: () => void): void {
  const simdiYap = useEffectEvent(() => yap())
  useOndeyken(
    useCallback(() => {
      if (!istenir) return
      const saat = setInterval(() => simdiYap(), araMs)
      return () => clearInterval(saat)
    }, [istenir, araMs]),
  )
}
