/** The splash screen, which stays up until the app has something to show. */
import * as SplashScreen from 'expo-splash-screen'

export function acilisEkraniniTut(): void {
  SplashScreen.preventAutoHideAsync().catch(() => {})
}

export function acilisEkraniniGizle(): void {
  SplashScreen.hide()
}
