import type { GestureResponderEvent, PointerEvent } from 'react-native'
import { birakti, dokundu, kaydirdi, type Yer } from './ciftDokunus'

const yeri = ({ nativeEvent }: PointerEvent): Yer => {
  const { timeStamp, clientX, clientY } = nativeEvent as unknown as MouseEvent
  return { an: timeStamp, x: clientX, y: clientY }
}

export const ekranDokunuslari = {
  onPointerDown: (olay: PointerEvent) => dokundu(yeri(olay)),
  onPointerUp: (olay: PointerEvent) => birakti(yeri(olay)),
  onPointerCancel: kaydirdi,
}

/** For a key, browsers report a click that nobody has clicked. */
export const parmaklaMi = ({ nativeEvent }: GestureResponderEvent): boolean =>
  (nativeEvent as unknown as MouseEvent).detail > 0
