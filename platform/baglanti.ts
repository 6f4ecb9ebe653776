/** Links that open the app. */
import * as Linking from 'expo-linking'

/** The link that started the app. */
export function ilkBaglanti(): Promise<string | null> {
  return Linking.getInitialURL()
}

/** Hears the links that reach the running app; gives the operation that ends it. */
export function baglantiDinle(geldi: (adres: string) => void): () => void {
  const abonelik = Linking.addEventListener('url', ({ url }) => geldi(url))
  return () => abonelik.remove()
}
