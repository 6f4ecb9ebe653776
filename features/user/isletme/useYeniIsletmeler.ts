import { useState } from 'react'
import { isletmeleriOku, useIsletmeBaglami, useOturum } from '@/session'

/** Asks for the shops that have come to the user's list since the screen opened. */
export function useYeniIsletmeler() {
  const { api } = useOturum()
  const { isletmeler } = useIsletmeBaglami()
  const [eskiler] = useState(isletmeler)
  return async () => {
    // Without the earlier list nobody can tell which ones are new.
    if (!eskiler) return []
    const { shops } = await isletmeleriOku(api)
    return shops.filter(({ id }) => !eskiler.some((eski) => eski.id === id))
  }
}
