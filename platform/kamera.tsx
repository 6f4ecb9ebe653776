/** The camera as a part of a screen, which reads codes. */
import { Camera } from 'expo-camera'

export {
  type Fotografci,
  Kamera,
  type KodTuru,
} from './kameraGoruntusu'

export type KameraIzni = {
  verildi: boolean
  /** The system would still ask the user; otherwise only its settings help. */
  sorulabilir: boolean
}

export async function kameraIzni(): Promise<KameraIzni> {
  const { granted, canAskAgain } = await Camera.getCameraPermissionsAsync()
  return { verildi: granted, sorulabilir: canAskAgain }
}
