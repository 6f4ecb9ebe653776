import type { GestureResponderEvent } from 'react-native'

const CIFT_DOKUNUS_MS = 350

let sonuncu = Number.NEGATIVE_INFINITY

/** Whether a press is the second of two quick taps. The phone tells when it was touched, however busy the app was. */
export function ikinciDokunus({ nativeEvent: { timestamp } }: GestureResponderEvent): boolean {
  const ara = timestamp - sonuncu
  sonuncu = timestamp
  return ara >= 0 && ara < CIFT_DOKUNUS_MS
}
