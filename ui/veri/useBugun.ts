import { useSyncExternalStore } from 'react'
import { bugun } from '@/domain'
import { durumDinle } from '@/platform/uygulamaDurumu'

const gun = () => bugun()

const BAKMA_MS = 20_000

function gunuDinle(degisti: () => void): () => void {
  const birak = durumDinle(degisti)
  const saat = setInterval(degisti, BAKMA_MS)
  return () => {
    birak()
    clearInterval(saat)
  }
}

/** Today's business day, for what is drawn: midnight may pass over an open screen. */
export function useBugun(): string {
  return useSyncExternalStore(gunuDinle, gun, gun)
}
