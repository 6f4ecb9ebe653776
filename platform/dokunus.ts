import type { GestureResponderEvent, NativeTouchEvent } from 'react-native'
import { birakti, dokundu, kaydirdi, type Yer } from './ciftDokunus'

// iPhones count a page's places from the upper edge of its own window, so they tell the screen's as well.
type Dokunan = NativeTouchEvent & { screenX?: number; screenY?: number }

const yeri = ({ nativeEvent }: GestureResponderEvent): Yer => {
  const { timestamp, pageX, pageY, screenX = pageX, screenY = pageY }: Dokunan = nativeEvent
  return { an: timestamp, x: screenX, y: screenY }
}

/** Stands around the whole app and hears every touch, also in windows over it. */
export const ekranDokunuslari = {
  onTouchStartCapture: (olay: GestureResponderEvent) => dokundu(yeri(olay)),
  onTouchEndCapture: (olay: GestureResponderEvent) => birakti(yeri(olay)),
  onTouchCancelCapture: kaydirdi,
}

/** Screen readers and keyboards press without touching anything. */
export const parmaklaMi = ({ nativeEvent }: GestureResponderEvent): boolean =>
  'touches' in nativeEvent
