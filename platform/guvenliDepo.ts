/**
 * The phone's secure key-value store. An entry is readable after the first unlock since the phone
 * started or, in the strict class (`kati`), only while the phone is unlocked. Nothing leaves this
 * device with a backup.
 */
import * as SecureStore from 'expo-secure-store'

const sinif = (kati: boolean): SecureStore.SecureStoreOptions => ({
  keychainAccessible: kati
    ? SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY
    : SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
})

export function oku(ad: string, kati = false): Promise<string | null> {
  return SecureStore.getItemAsync(ad, sinif(kati))
}

const YOK = 'vr.yok'

export async function yaz(ad: string, deger: string, kati = false): Promise<void> {
  await SecureStore.setItemAsync(ad, deger, sinif(kati))
  // On a full disk Android keeps the entry only until the app ends, and says so only when asked to delete one.
  await SecureStore.deleteItemAsync(YOK)
}

export function sil(ad: string, kati = false): Promise<void> {
  return SecureStore.deleteItemAsync(ad, sinif(kati))
}
