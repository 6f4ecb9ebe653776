import { createContext, type PropsWithChildren, useCallback, useState } from 'react'
import { useOndeyken } from '../veri/useOndeyken'

/** Of the screen around: whether it is in front, and whether anything has been pressed or typed there since. */
export const EkranEylemi = createContext({ onde: true, yapildi: false })

/** Stands around each screen, so that what its user brings up there is told from what it shows by itself. */
export function EylemIzi({ children }: PropsWithChildren) {
  const [eylem] = useState(() => ({ onde: true, yapildi: false }))
  useOndeyken(
    useCallback(() => {
      eylem.onde = true
      return () => {
        eylem.onde = false
        eylem.yapildi = false
      }
    }, [eylem]),
  )
  return <EkranEylemi value={eylem}>{children}</EkranEylemi>
}
