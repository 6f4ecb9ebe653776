/** Keeps secrets on the screen out of screenshots, recordings and the app switcher. */
import * as ScreenCapture from 'expo-screen-capture'

/** Blocks screen capture until the same key is given back. */
export function goruntuyuEngelle(anahtar: string): Promise<void> {
  return ScreenCapture.preventScreenCaptureAsync(anahtar)
}

export function goruntuyeIzinVer(anahtar: string): Promise<void> {
  return ScreenCapture.allowScreenCaptureAsync(anahtar)
}

/** Hears screenshots; gives the operation that ends it. */
export function goruntuDinle(alindi: () => void): () => void {
  const abonelik = ScreenCapture.addScreenshotListener(alindi)
  return () => abonelik.remove()
}

/** Blurs the app in the app switcher, from 0 to 1. */
export function gecisteBulaniklastir(siddet: number): Promise<void> {
  return ScreenCapture.enableAppSwitcherProtectionAsync(siddet)
}

export function gecisteGoster(): Promise<void> {
  return ScreenCapture.disableAppSwitcherProtectionAsync()
}
