import { type RefObject, useEffect, useRef } from 'react'

/**
 * Whether what has asked for an answer is still open, in front or behind other screens. Whoever wants to show
 * something asks `useOnde`.
 */
export function useKapanmadi(): Readonly<RefObject<boolean>> {
  const kapanmadi = useRef(false)
  useEffect(() => {
    kapanmadi.current = true
    return () => {
      kapanmadi.current = false
    }
  }, [])
  return kapanmadi
}
