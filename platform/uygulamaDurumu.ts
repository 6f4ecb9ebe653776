/** Whether the app is in front ("active"), in the background, or on its way between the two. */
import { requireOptionalNativeModule } from 'expo'
import { AppState, type AppStateStatus } from 'react-native'

export type UygulamaDurumu = AppStateStatus

/** Hears every change; gives the operation that ends it. */
export function durumDinle(degisti: (durum: UygulamaDurumu) => void): () => void {
  const abonelik = AppState.addEventListener('change', degisti)
  return () => abonelik.remove()
}

type CikisModulu = {
  addListener(ad: 'cikti', dinleyici: (olay: { neden: string }) => void): { remove(): void }
}

// Of the app's own making, and not in every build.
const cikisModulu = requireOptionalNativeModule<CikisModulu>('UygulamaCikis')

/** Hears why the app is being left, earlier than its state tells; gives the operation that ends it. */
export function cikisDinle(cikti: (neden: string) => void): () => void {
  const abonelik = cikisModulu?.addListener('cikti', ({ neden }) => cikti(neden))
  return () => abonelik?.remove()
}
