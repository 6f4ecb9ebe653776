// Seals what names a customer before it leaves the phone. Values and files are sealed with
// XChaCha20-Poly1305, keys travel to other phones in X25519 sealed boxes, and the shop's backup
// is wrapped under a key that Argon2id derives from the recovery phrase.

import {
  buildAad,
  CryptoError,
  decodePayload,
  encodePayload,
  KDF_CONTEXT,
  MAX_FILE_BYTES,
  SEALED_FORMAT,
  SODIUM,
  wipe,
} from './bicim'
import { ENTROPY_BYTES } from './ifade'
import { type Sodium, sodium as varsayilan } from './sodyum'

const BLIND_INDEX_BYTES = 16

/** Finds the key of a key version. */
export type KeyOf = (keyVersion: number) => Uint8Array | null | undefined

export interface KeyPair {
  publicKey: Uint8Array
  privateKey: Uint8Array
}

interface ShopKeys {
  data: Uint8Array
  bidx: Uint8Array
  file: Uint8Array
}

export type Crypto = ReturnType<typeof createCrypto>

export function createCrypto(sodium: Sodium = varsayilan) {
  function randomKey(): Uint8Array {
    return sodium.randombytes_buf(SODIUM.AEAD_KEYBYTES)
  }

  function deriveShopKeys(sdk: Uint8Array): ShopKeys {
    boyuOlmali(sdk, SODIUM.KDF_KEYBYTES)
    const turet = (baglam: string) =>
      sodium.crypto_kdf_derive_from_key(SODIUM.AEAD_KEYBYTES, 1, baglam, sdk)
    return {
      data: turet(KDF_CONTEXT.data),
      bidx: turet(KDF_CONTEXT.bidx),
      file: turet(KDF_CONTEXT.file),
    }
  }

  function seal(
    key: Uint8Array,
    keyVersion: number,
    plaintext: Uint8Array,
    aad: string,
  ): Uint8Array {
    boyuOlmali(key, SODIUM.AEAD_KEYBYTES)
    const nonce = sodium.randombytes_buf(SODIUM.AEAD_NPUBBYTES)
    const ciphertext = sodium.crypto_aead_xchacha20poly1305_ietf_encrypt(
      plaintext,
      aad,
      null,
      nonce,
      key,
    )
    return encodePayload(keyVersion, nonce, ciphertext)
  }

  /** The caller wipes the plaintext. */
  function open(keyOf: KeyOf, payload: Uint8Array, aad: string): Uint8Array {
    const { keyVersion, nonce, ciphertext } = decodePayload(payload)
    const key = keyOf(keyVersion)
    if (!key) throw new CryptoError('unknown_key_version')
    boyuOlmali(key, SODIUM.AEAD_KEYBYTES)
    try {
      return sodium.crypto_aead_xchacha20poly1305_ietf_decrypt(null, ciphertext, aad, nonce, key)
    } catch {
      throw new CryptoError('decrypt')
    }
  }

  function sealJson(key: Uint8Array, keyVersion: number, value: unknown, aad: string): Uint8Array {
    const metin: string | undefined = JSON.stringify(value)
    // Sealing it anyway would make a payload that never opens.
    if (metin === undefined) throw new TypeError('json_yok')
    const plaintext = new TextEncoder().encode(metin)
    try {
      return seal(key, keyVersion, plaintext, aad)
    } finally {
      wipe(plaintext)
    }
  }

  function openJson(keyOf: KeyOf, payload: Uint8Array, aad: string): unknown {
    const plaintext = open(keyOf, payload, aad)
    try {
      return JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(plaintext))
    } catch {
      throw new CryptoError('format')
    } finally {
      wipe(plaintext)
    }
  }

  /** For keys that have no version. */
  function sealBytes(key: Uint8Array, plaintext: Uint8Array, aad: string): Uint8Array {
    return seal(key, 1, plaintext, aad)
  }

  function openBytes(key: Uint8Array, payload: Uint8Array, aad: string): Uint8Array {
    return open(() => key, payload, aad)
  }

  /** Lets the server find a record by a value it can't read. */
  function blindIndex(key: Uint8Array, kind: string, value: string): Uint8Array {
    boyuOlmali(key, SODIUM.AEAD_KEYBYTES)
    if (!value) throw new CryptoError('input')
    return sodium.crypto_generichash(BLIND_INDEX_BYTES, `${kind}:${value}`, key)
  }

  /** Takes more than a second and blocks: draw the waiting state first. */
  function kekFromEntropy(entropy: Uint8Array, salt: Uint8Array): Uint8Array {
    boyuOlmali(entropy, ENTROPY_BYTES)
    boyuOlmali(salt, SODIUM.PWHASH_SALTBYTES)
    return sodium.crypto_pwhash(
      SODIUM.AEAD_KEYBYTES,
      entropy,
      salt,
      SODIUM.PWHASH_OPSLIMIT_MODERATE,
      SODIUM.PWHASH_MEMLIMIT_MODERATE,
      SODIUM.PWHASH_ALG_ARGON2ID13,
    )
  }

  function newSalt(): Uint8Array {
    return sodium.randombytes_buf(SODIUM.PWHASH_SALTBYTES)
  }

  function wrapSdk(
    kek: Uint8Array,
    sdk: Uint8Array,
    shopId: string,
    keyVersion: number,
  ): Uint8Array {
    return seal(kek, keyVersion, sdk, sdkAad(shopId, keyVersion))
  }

  function unwrapSdk(
    kek: Uint8Array,
    wrapped: Uint8Array,
    shopId: string,
  ): { sdk: Uint8Array; sdkVersion: number } {
    const sdkVersion = decodePayload(wrapped).keyVersion
    return { sdk: openBytes(kek, wrapped, sdkAad(shopId, sdkVersion)), sdkVersion }
  }

  function deviceKeyPair(): KeyPair {
    const { publicKey, privateKey } = sodium.crypto_box_keypair()
    return { publicKey, privateKey }
  }

  function sealTo(publicKey: Uint8Array, message: Uint8Array): Uint8Array {
    boyuOlmali(publicKey, SODIUM.BOX_PUBLICKEYBYTES)
    try {
      return sodium.crypto_box_seal(message, publicKey)
    } catch {
      // Some 32-byte values, such as all zeros, are no usable public key.
      throw new CryptoError('input')
    }
  }

  function openSealed(
    publicKey: Uint8Array,
    privateKey: Uint8Array,
    sealed: Uint8Array,
  ): Uint8Array {
    if (sealed.length < SODIUM.BOX_SEALBYTES) throw new CryptoError('format')
    try {
      return sodium.crypto_box_seal_open(sealed, publicKey, privateKey)
    } catch {
      throw new CryptoError('decrypt')
    }
  }

  /** Not even the phone that sealed the file can open it again. */
  function sealFileTo(publicKey: Uint8Array, bytes: Uint8Array): Uint8Array {
    if (bytes.length > MAX_FILE_BYTES) throw new CryptoError('file_too_large')
    const kutu = sealTo(publicKey, bytes)
    const dosya = new Uint8Array(1 + kutu.length)
    dosya[0] = SEALED_FORMAT
    dosya.set(kutu, 1)
    return dosya
  }

  function openSealedFile(
    publicKey: Uint8Array,
    privateKey: Uint8Array,
    data: Uint8Array,
  ): Uint8Array {
    const enKisa = 1 + SODIUM.BOX_SEALBYTES + 1
    if (data.length < enKisa || data[0] !== SEALED_FORMAT) throw new CryptoError('format')
    return openSealed(publicKey, privateKey, data.subarray(1))
  }

  /** Each file has a key of its own, which travels with it, sealed under the shop's file key. */
  function encryptFile(
    masterKey: Uint8Array,
    keyVersion: number,
    bytes: Uint8Array,
    aad: string,
  ): { blob: Uint8Array; wrappedKey: Uint8Array } {
    if (bytes.length > MAX_FILE_BYTES) throw new CryptoError('file_too_large')
    const fileKey = randomKey()
    try {
      return {
        blob: seal(fileKey, keyVersion, bytes, `file:${aad}`),
        wrappedKey: seal(masterKey, keyVersion, fileKey, `filekey:${aad}`),
      }
    } finally {
      wipe(fileKey)
    }
  }

  function decryptFile(
    keyOf: KeyOf,
    blob: Uint8Array,
    wrappedKey: Uint8Array,
    aad: string,
  ): Uint8Array {
    const fileKey = open(keyOf, wrappedKey, `filekey:${aad}`)
    try {
      return openBytes(fileKey, blob, `file:${aad}`)
    } finally {
      wipe(fileKey)
    }
  }

  return {
    randomKey,
    deriveShopKeys,
    seal,
    open,
    sealJson,
    openJson,
    sealBytes,
    openBytes,
    blindIndex,
    kekFromEntropy,
    newSalt,
    wrapSdk,
    unwrapSdk,
    deviceKeyPair,
    sealTo,
    openSealed,
    sealFileTo,
    openSealedFile,
    encryptFile,
    decryptFile,
  }
}

function boyuOlmali(baytlar: Uint8Array, boy: number): void {
  if (baytlar.length !== boy) throw new CryptoError('input')
}

// The version is part of the seal, so a wrap can't pass for another version's.
function sdkAad(shopId: string, keyVersion: number): string {
  return buildAad({ table: 'shop_keys', rowId: `v${keyVersion}`, shopId, schemaVersion: 1 })
}
