import * as kutuphane from 'react-native-libsodium'
import type { Sodium } from './sodyum'

/** For phones: the library compiled into the app. */
export const sodium: Sodium = kutuphane

export function hazirla(): Promise<void> {
  return kutuphane.ready
}
