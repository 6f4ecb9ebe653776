// The seal of what waits on this phone. Its key never leaves the phone, so it has no versions.

import { SODIUM } from './bicim'
import type { Sodium } from './sodyum'

const BICIM = 1
const BASLIK_BOYU = 1 + SODIUM.AEAD_NPUBBYTES

export function bekleyenMuhurle(
  sodium: Sodium,
  key: Uint8Array,
  aad: string,
  bytes: Uint8Array,
): Uint8Array {
  const nonce = sodium.randombytes_buf(SODIUM.AEAD_NPUBBYTES)
  const sifreli = sodium.crypto_aead_xchacha20poly1305_ietf_encrypt(bytes, aad, null, nonce, key)
  const muhurlu = new Uint8Array(BASLIK_BOYU + sifreli.length)
  muhurlu[0] = BICIM
  muhurlu.set(nonce, 1)
  muhurlu.set(sifreli, BASLIK_BOYU)
  return muhurlu
}

export function bekleyenAc(
  sodium: Sodium,
  key: Uint8Array,
  aad: string,
  muhurlu: Uint8Array,
): Uint8Array {
  if (muhurlu.length < BASLIK_BOYU + SODIUM.AEAD_ABYTES || muhurlu[0] !== BICIM) {
    throw new Error('bekleyen_bicim')
  }
  return sodium.crypto_aead_xchacha20poly1305_ietf_decrypt(
    null,
    muhurlu.subarray(BASLIK_BOYU),
    aad,
    muhurlu.subarray(1, BASLIK_BOYU),
    key,
  )
}
