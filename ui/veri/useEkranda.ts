import { type RefObject, useEffect, useRef } from 'react'

/** Whether what has asked for an answer is still there to show it: a screen that was left isn't. */
export function useEkranda(): Readonly<RefObject<boolean>> {
  const ekranda = useRef(false)
  useEffect(() => {
    ekranda.current = true
    return () => {
      ekranda.current = false
    }
  }, [])
  return ekranda
}
