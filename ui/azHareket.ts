import { AccessibilityInfo } from 'react-native'

let istendi = false
void AccessibilityInfo.isReduceMotionEnabled().then(duyuldu)
AccessibilityInfo.addEventListener('reduceMotionChanged', duyuldu)

function duyuldu(deger: boolean) {
  istendi = deger
}

/** Whether the system asks for reduced motion right now. */
export function azHareket(): boolean {
  return istendi
}
