import { AccessibilityInfo } from 'react-native'

/** Has the screen reader say what has been done, where the screen shows it by its looks alone. */
export function duyur(metin: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions(metin, { queue: true })
}
