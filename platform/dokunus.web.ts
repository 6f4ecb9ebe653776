import type { GestureResponderEvent } from 'react-native'

/** A browser counts them itself. */
export function ikinciDokunus({ nativeEvent }: GestureResponderEvent): boolean {
  return (nativeEvent as unknown as MouseEvent).detail > 1
}
