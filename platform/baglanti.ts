/** Links that open the app. */
import * as Linking from 'expo-linking'

/** The link that started the app, or has brought it back after the phone had closed it. */
export function ilkBaglanti(): string | null {
  return Linking.getLinkingURL()
}

/** An app that is started anew finds no link any more. */
export function ilkBaglantiyiUnut(): void {
  Linking.clearInitialURL()
}

/** Hears the links that reach the running app; gives the operation that ends it. */
export function baglantiDinle(geldi: (adres: string) => void): () => void {
  const abonelik = Linking.addEventListener('url', ({ url }) => geldi(url))
  return () => abonelik.remove()
}
