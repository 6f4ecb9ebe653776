/** Short touch signals. A phone that can't give them stays still. */
import * as Haptics from 'expo-haptics'

export function secim(): void {
  Haptics.selectionAsync().catch(() => {})
}

export function basari(): void {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success).catch(() => {})
}

export function uyari(): void {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning).catch(() => {})
}

export function hata(): void {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error).catch(() => {})
}
