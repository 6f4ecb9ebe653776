import { Platform } from 'react-native'

/** Where the phone's own screen lock is set. */
export const PAROLA_YERI =
  Platform.OS === 'android' ? 'Ayarlar → Güvenlik' : 'Ayarlar → Face ID ve Parola'
