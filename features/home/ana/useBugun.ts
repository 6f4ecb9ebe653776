import { useSyncExternalStore } from 'react'
import { bugun } from '@/domain'
import { durumDinle } from '@/platform/uygulamaDurumu'

const gun = () => bugun()

/** Today's business day, also on a screen that has stayed open overnight. */
export function useBugun(): string {
  return useSyncExternalStore(durumDinle, gun, gun)
}
