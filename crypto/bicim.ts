// The byte formats of sealed values. Stored records depend on every number here.

import { sodium } from './sodyum'

/** First byte of every sealed field and of both halves of a sealed file. */
const ENC_FORMAT = 1
/** First byte of a file sealed to a public key. */
export const SEALED_FORMAT = 2
export const MAX_FILE_BYTES = 5 * 1024 * 1024
export const KDF_CONTEXT = { data: 'VRNCdata', bidx: 'VRNCbidx', file: 'VRNCfile' } as const

export const SODIUM = {
  AEAD_KEYBYTES: 32,
  AEAD_NPUBBYTES: 24,
  AEAD_ABYTES: 16,
  PWHASH_SALTBYTES: 16,
  PWHASH_OPSLIMIT_MODERATE: 3,
  PWHASH_MEMLIMIT_MODERATE: 256 * 1024 * 1024,
  PWHASH_ALG_ARGON2ID13: 2,
  BOX_PUBLICKEYBYTES: 32,
  BOX_SEALBYTES: 48,
  KDF_KEYBYTES: 32,
} as const

const BASLIK_BOYU = 1 + 2 + SODIUM.AEAD_NPUBBYTES
const BASE64_STANDART = 1

type CryptoErrorCode = 'input' | 'format' | 'unknown_key_version' | 'decrypt' | 'file_too_large'

export class CryptoError extends Error {
  override readonly name = 'CryptoError'

  constructor(readonly code: CryptoErrorCode) {
    super(code)
  }
}

interface Payload {
  keyVersion: number
  nonce: Uint8Array
  ciphertext: Uint8Array
}

export function encodePayload(
  keyVersion: number,
  nonce: Uint8Array,
  ciphertext: Uint8Array,
): Uint8Array {
  if (!Number.isInteger(keyVersion) || keyVersion < 0 || keyVersion > 0xffff) {
    throw new CryptoError('input')
  }
  if (nonce.length !== SODIUM.AEAD_NPUBBYTES) throw new CryptoError('input')
  const payload = new Uint8Array(BASLIK_BOYU + ciphertext.length)
  payload.set([ENC_FORMAT, keyVersion >> 8, keyVersion & 0xff])
  payload.set(nonce, 3)
  payload.set(ciphertext, BASLIK_BOYU)
  return payload
}

/** The nonce and the ciphertext are views into the given bytes. */
export function decodePayload(payload: Uint8Array): Payload {
  const [bicim, ust = 0, alt = 0] = payload
  if (payload.length < BASLIK_BOYU + SODIUM.AEAD_ABYTES || bicim !== ENC_FORMAT) {
    throw new CryptoError('format')
  }
  return {
    keyVersion: (ust << 8) | alt,
    nonce: payload.subarray(3, BASLIK_BOYU),
    ciphertext: payload.subarray(BASLIK_BOYU),
  }
}

export interface AadParts {
  table: string
  rowId: string
  shopId: string
  schemaVersion: number
}

/**
 * Names the place of a sealed value, so that it won't open in another row, table or shop. Phones make ids in
 * small letters, and some servers give them back in capitals.
 */
export function buildAad({ table, rowId, shopId, schemaVersion }: AadParts): string {
  const adlar = [table, rowId, shopId]
  if (adlar.some((ad) => !ad || ad.includes(':'))) throw new CryptoError('input')
  if (!Number.isInteger(schemaVersion) || schemaVersion < 1) throw new CryptoError('input')
  return [...adlar, schemaVersion].join(':').toLowerCase()
}

/** Zero-fills keys and plain contents that are no longer needed. */
export function wipe(...baytlar: (Uint8Array | null | undefined)[]): void {
  for (const bayt of baytlar) bayt?.fill(0)
}

/** Standard Base64 with its closing "=" signs; anything else is refused. */
export const b64 = {
  enc: (baytlar: Uint8Array): string => sodium.to_base64(baytlar, BASE64_STANDART),
  dec(metin: string): Uint8Array {
    try {
      return sodium.from_base64(metin, BASE64_STANDART)
    } catch {
      throw new CryptoError('format')
    }
  },
}
