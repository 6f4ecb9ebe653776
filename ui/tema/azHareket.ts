import { AccessibilityInfo } from 'react-native'

let istendi = false

function degisti(deger: boolean) {
  istendi = deger
}

/** The system answers late, so this is asked before anything moves. */
export function hareketTercihiniIzle() {
  void AccessibilityInfo.isReduceMotionEnabled().then(degisti)
  AccessibilityInfo.addEventListener('reduceMotionChanged', degisti)
}

/** Whether the system asks for reduced motion right now. */
export function azHareket(): boolean {
  return istendi
}
