// How a shop's keys come to be, reach its phones and are brought back by the recovery phrase.
// The server keeps each key only wrapped under the phrase's key and sealed to approved phones.
// Nothing here is stored or sent, and every secret made on the way is wiped before it returns.

import { sha256 } from '@noble/hashes/sha2'
import { b64, CryptoError, wipe } from './bicim'
import { generatePhrase, phraseToEntropy } from './ifade'
import { createCrypto, type KeyPair } from './kripto'
import { type Sodium, sodium as varsayilan } from './sodyum'

/** Shop data keys by key version. Whoever gets one releases it with `wipeAll`. */
export type KeyMap = Map<number, Uint8Array>

/** A shop data key as the server keeps it for the phrase. */
interface RecoveryItem {
  keyVersion: number
  recoverySalt: string
  recoveryWrapped: string
  active?: boolean
}

/** A shop data key sealed to one phone. */
export interface Grant {
  keyVersion: number
  wrappedKey: string
}

type KeyflowErrorCode =
  'no_material' | 'wrong_phrase' | 'missing_versions' | 'device_not_listed' | 'device_revoked'

export class KeyflowError extends Error {
  override readonly name = 'KeyflowError'

  constructor(
    readonly code: KeyflowErrorCode,
    /** The missing key versions. */
    readonly versions: readonly number[] = [],
  ) {
    super(code)
  }
}

export function sha256Bytes(baytlar: Uint8Array): Uint8Array {
  return sha256(baytlar)
}

/** What two screens show, so that an owner can see that both mean the same phone. */
export function fingerprint(publicKeyBase64: string): string {
  const ozet = sha256Bytes(b64.dec(publicKeyBase64)).subarray(0, 6)
  return Array.from(ozet, (bayt) => bayt.toString(16).padStart(2, '0'))
    .join(' ')
    .toUpperCase()
}

export function wipeAll(anahtarlar: Map<unknown, Uint8Array> | null | undefined): void {
  if (!anahtarlar) return
  wipe(...anahtarlar.values())
  anahtarlar.clear()
}

type Keyflow = ReturnType<typeof createKeyflow>

export function createKeyflow(sodium: Sodium = varsayilan) {
  const crypto = createCrypto(sodium)

  function newPhrase(): string[] {
    return generatePhrase(sodium.randombytes_buf, sha256Bytes)
  }

  /** Finds a mistyped word before anything slow starts. */
  function checkPhrase(words: readonly string[]): void {
    wipe(phraseToEntropy(words, sha256Bytes))
  }

  function setup(
    shopId: string,
    deviceId: string,
    devicePublicKey: string,
    words: readonly string[],
  ) {
    return { deviceId, ...yeniAnahtar(shopId, 1, devicePublicKey, words) }
  }

  function reset(
    shopId: string,
    newVersion: number,
    deviceId: string,
    devicePublicKey: string,
    words: readonly string[],
  ) {
    return { deviceId, newVersion, ...yeniAnahtar(shopId, newVersion, devicePublicKey, words) }
  }

  function openGrants(
    deviceKeys: KeyPair,
    grants: readonly Grant[],
    required: readonly number[] = [],
  ): KeyMap {
    return topla((ekle, acilan) => {
      for (const { keyVersion, wrappedKey } of grants) {
        const { publicKey, privateKey } = deviceKeys
        ekle(keyVersion, crypto.openSealed(publicKey, privateKey, b64.dec(wrappedKey)))
      }
      const eksik = required.filter((surum) => !acilan.has(surum))
      if (eksik.length > 0) throw new KeyflowError('missing_versions', eksik)
    })
  }

  function unlockWithPhrase(
    shopId: string,
    words: readonly string[],
    items: readonly RecoveryItem[],
  ): KeyMap {
    return kekle(words, (kekOf) => kilitleriAc(shopId, items, kekOf))
  }

  function grantsFor(keys: KeyMap, devicePublicKey: string): Grant[] {
    const publicKey = b64.dec(devicePublicKey)
    return surumSirasiyla(keys).map(([keyVersion, sdk]) => ({
      keyVersion,
      wrappedKey: b64.enc(crypto.sealTo(publicKey, sdk)),
    }))
  }

  function renew(shopId: string, keys: KeyMap, words: readonly string[]) {
    return kekle(words, (kekOf) => {
      const recoverySalt = b64.enc(crypto.newSalt())
      const kek = kekOf(recoverySalt)
      const items = surumSirasiyla(keys).map(([keyVersion, sdk]) => ({
        keyVersion,
        recoveryWrapped: b64.enc(crypto.wrapSdk(kek, sdk, shopId, keyVersion)),
        recoverySalt,
      }))
      return { items }
    })
  }

  /** The new key reaches this phone too as a grant from the server. */
  function rotate(
    shopId: string,
    words: readonly string[],
    items: readonly RecoveryItem[],
    devices: readonly { id: string; publicKey: string }[],
    deviceId: string,
  ) {
    if (!devices.some((cihaz) => cihaz.id === deviceId)) throw new KeyflowError('device_not_listed')
    const dayanak = items.find((item) => item.active) ?? items.at(-1)
    if (!dayanak) throw new KeyflowError('no_material')
    const newVersion = Math.max(...items.map((item) => item.keyVersion)) + 1
    return kekle(words, (kekOf) => {
      // Opening the current key proves that these are the shop's words.
      wipeAll(kilitleriAc(shopId, [dayanak], kekOf))
      const { recoverySalt } = dayanak
      const sdk = crypto.randomKey()
      try {
        return {
          newVersion,
          recoveryWrapped: b64.enc(crypto.wrapSdk(kekOf(recoverySalt), sdk, shopId, newVersion)),
          recoverySalt,
          grants: devices.map(({ id, publicKey }) => ({
            deviceId: id,
            wrappedKey: b64.enc(crypto.sealTo(b64.dec(publicKey), sdk)),
          })),
        }
      } finally {
        wipe(sdk)
      }
    })
  }

  function yeniAnahtar(
    shopId: string,
    keyVersion: number,
    devicePublicKey: string,
    words: readonly string[],
  ) {
    return kekle(words, (kekOf) => {
      const recoverySalt = b64.enc(crypto.newSalt())
      const sdk = crypto.randomKey()
      try {
        return {
          recoveryWrapped: b64.enc(crypto.wrapSdk(kekOf(recoverySalt), sdk, shopId, keyVersion)),
          recoverySalt,
          wrappedKey: b64.enc(crypto.sealTo(b64.dec(devicePublicKey), sdk)),
        }
      } finally {
        wipe(sdk)
      }
    })
  }

  /**
   * Runs work with the phrase's keys and wipes them afterwards. Deriving one takes more than a
   * second, so each salt is derived once.
   */
  function kekle<T>(
    words: readonly string[],
    calistir: (kekOf: (salt: string) => Uint8Array) => T,
  ): T {
    const entropy = phraseToEntropy(words, sha256Bytes)
    const kekler = new Map<string, Uint8Array>()
    try {
      return calistir((salt) => {
        const kek = kekler.get(salt) ?? crypto.kekFromEntropy(entropy, b64.dec(salt))
        kekler.set(salt, kek)
        return kek
      })
    } finally {
      wipe(entropy)
      wipeAll(kekler)
    }
  }

  function kilitleriAc(
    shopId: string,
    items: readonly RecoveryItem[],
    kekOf: (salt: string) => Uint8Array,
  ): KeyMap {
    if (items.length === 0) throw new KeyflowError('no_material')
    return topla((ekle) => {
      for (const { keyVersion, recoverySalt, recoveryWrapped } of items) {
        const { sdk, sdkVersion } = sarmaliAc(kekOf(recoverySalt), b64.dec(recoveryWrapped), shopId)
        ekle(keyVersion, sdk)
        if (sdkVersion !== keyVersion) throw new CryptoError('format')
      }
    })
  }

  function sarmaliAc(kek: Uint8Array, wrapped: Uint8Array, shopId: string) {
    try {
      return crypto.unwrapSdk(kek, wrapped, shopId)
    } catch (hata) {
      if (hata instanceof CryptoError && hata.code === 'decrypt') {
        throw new KeyflowError('wrong_phrase')
      }
      throw hata
    }
  }

  return {
    newPhrase,
    checkPhrase,
    setup,
    reset,
    openGrants,
    unlockWithPhrase,
    grantsFor,
    renew,
    rotate,
  }
}

/** Gathers opened keys; when a step fails, those already open are wiped. */
function topla(
  doldur: (ekle: (surum: number, anahtar: Uint8Array) => void, acilan: KeyMap) => void,
): KeyMap {
  const acilan: KeyMap = new Map()
  try {
    doldur((surum, anahtar) => {
      wipe(acilan.get(surum))
      acilan.set(surum, anahtar)
    }, acilan)
    return acilan
  } catch (hata) {
    wipeAll(acilan)
    throw hata
  }
}

function surumSirasiyla(keys: KeyMap): [number, Uint8Array][] {
  return [...keys].sort(([a], [b]) => a - b)
}

/** The key flow that every screen uses. */
export const anahtarAkisi: Keyflow = createKeyflow()
