import { type RefObject, useCallback, useRef } from 'react'
import { useOndeyken } from './useOndeyken'

/**
 * Whether this screen is the one that the user looks at: neither covered by another nor in a tab behind. To be
 * asked when something comes up by itself. For what is drawn, the router's `useIsFocused` says the same.
 */
export function useOnde(): Readonly<RefObject<boolean>> {
  const onde = useRef(false)
  useOndeyken(
    useCallback(() => {
      onde.current = true
      return () => {
        onde.current = false
      }
    }, []),
  )
  return onde
}
