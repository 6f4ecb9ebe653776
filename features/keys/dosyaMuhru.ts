/**
 * The layout of a sealed file: a key of its own, wrapped under the shop's file key, and after it the
 * content, encrypted under that key. Both halves are bound to the file's place.
 */
import { type Crypto, type KeyOf, MAX_FILE_BYTES } from '@/crypto'

const WRAPPED_FILE_KEY_BYTES = 75

const EN_BUYUK_DOSYA = MAX_FILE_BYTES - WRAPPED_FILE_KEY_BYTES - 64

/** Its message is for the user. */
export class DocFileTooLarge extends Error {
  override readonly name = 'DocFileTooLarge'

  constructor() {
    super("Dosya 5 MB'tan büyük. Daha düşük çözünürlükte çekin.")
  }
}

/** Asked before anybody relies on a file that couldn't be sealed. */
export function dosyaSigmali(bytes: Uint8Array): void {
  if (bytes.length > EN_BUYUK_DOSYA) throw new DocFileTooLarge()
}

export function sealDocFile(
  crypto: Crypto,
  fileKey: Uint8Array,
  keyVersion: number,
  bytes: Uint8Array,
  aad: string,
): Uint8Array {
  dosyaSigmali(bytes)
  const { wrappedKey, blob } = crypto.encryptFile(fileKey, keyVersion, bytes, aad)
  const dosya = new Uint8Array(wrappedKey.length + blob.length)
  dosya.set(wrappedKey)
  dosya.set(blob, wrappedKey.length)
  return dosya
}

export function openDocFile(
  crypto: Crypto,
  keyOf: KeyOf,
  bytes: Uint8Array,
  aad: string,
): Uint8Array {
  if (bytes.length <= WRAPPED_FILE_KEY_BYTES || bytes[0] !== 1) throw new Error('dosya_bicimi')
  return crypto.decryptFile(
    keyOf,
    bytes.subarray(WRAPPED_FILE_KEY_BYTES),
    bytes.subarray(0, WRAPPED_FILE_KEY_BYTES),
    aad,
  )
}
