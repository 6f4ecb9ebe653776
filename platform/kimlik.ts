/** The phone's own check of its user: fingerprint, face or the device passcode. */
import * as LocalAuthentication from 'expo-local-authentication'

export type DogrulamaSonucu = { tamam: true } | { tamam: false; kod: string }

type DogrulamaMetinleri = { mesaj: string; vazgec: string; parola: string }

/** 0 when the phone has no screen lock, 1 with a passcode, above that with biometrics. */
export function guvenlikSeviyesi(): Promise<number> {
  return LocalAuthentication.getEnrolledLevelAsync()
}

/** Asks the user to unlock; the device passcode always serves as well. */
export async function kimlikSor({
  mesaj,
  vazgec,
  parola,
}: DogrulamaMetinleri): Promise<DogrulamaSonucu> {
  const sonuc = await LocalAuthentication.authenticateAsync({
    promptMessage: mesaj,
    cancelLabel: vazgec,
    fallbackLabel: parola,
    disableDeviceFallback: false,
  })
  return sonuc.success ? { tamam: true } : { tamam: false, kod: sonuc.error }
}

/** Takes the running prompt away. */
export function kimlikSormayiBirak(): Promise<void> {
  return LocalAuthentication.cancelAuthenticate()
}
