import { AccessibilityInfo, type HostInstance } from 'react-native'

/** Whoever tells of something and the notice that shows it follow each other this closely. */
const AYNI_ANDA_MS = 300

let sonuncu = { metin: '', an: 0 }

/** Has the screen reader say what has been done, where the screen shows it by its looks alone. */
export function duyur(metin: string): void {
  const an = performance.now()
  if (an - sonuncu.an < AYNI_ANDA_MS && sonuncu.metin.includes(metin)) return
  sonuncu = { metin, an }
  AccessibilityInfo.announceForAccessibilityWithOptions(metin, { queue: true })
}

/** Phones don't read an alert aloud by themselves. */
export const hataDuyur = duyur

/** Leads the screen reader to what has just come up, as its `ref`: it reads a screen from the top, and may be late. */
export function okuyucuyuGetir(oge: HostInstance | null): void {
  if (oge) AccessibilityInfo.sendAccessibilityEvent(oge, 'focus')
}
