import { useSegments } from 'expo-router'

/**
 * Whether an account screen is open. Somebody who registers a shop there has more to do once the shop
 * exists, so the rest of the app waits with what it has for shops.
 */
export function useHesapEkrani(): boolean {
  return (useSegments()[0] as string) === '(hesap)'
}
