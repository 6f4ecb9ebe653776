import { useCallback, useRef } from 'react'
import { useOnde } from './useOnde'
import { useOndeyken } from './useOndeyken'

/**
 * Leads away from this screen once it is in front: at once, or when the user comes back to it. The router
 * leaves whatever stands in front, and an answer may come while somebody works in another tab.
 */
export function useDonunce(): (ayril: () => void) => void {
  const onde = useOnde()
  const bekleyen = useRef<() => void>(undefined)
  useOndeyken(
    useCallback(() => {
      bekleyen.current?.()
      bekleyen.current = undefined
    }, []),
  )
  return useCallback(
    (ayril) => {
      if (onde.current) ayril()
      else bekleyen.current = ayril
    },
    [onde],
  )
}
