// The back office's key pair. Phones seal evidence photos to its public half; the private half
// lies in a file, wrapped under a key that Argon2id derives from a passphrase.

import { b64, CryptoError, SODIUM, wipe } from './bicim'
import { createCrypto, type KeyPair } from './kripto'
import { type Sodium, sodium as varsayilan } from './sodyum'

const ADMIN_KEY_MIN_PASSPHRASE = 12

/** Public key for evidence photos, in Base64. Without it the app takes no evidence photos. */
export const ADMIN_EVIDENCE_PUBLIC_KEY: string | null =
  process.env.EXPO_PUBLIC_ADMIN_EVIDENCE_PUBLIC_KEY || null

const BICIM = 'varnocu-admin-key'
// More than this would let a forged file hold the machine for hours.
const EN_COK_ISLEM = 10
const EN_COK_BELLEK = 1024 * 1024 * 1024

interface AdminKeyFile {
  format: typeof BICIM
  v: 1
  publicKey: string
  salt: string
  opslimit: number
  memlimit: number
  wrapped: string
}

export function createAdminKeys(sodium: Sodium = varsayilan) {
  const crypto = createCrypto(sodium)

  function create(passphrase: string): { file: AdminKeyFile; publicKey: Uint8Array } {
    const cift = crypto.deviceKeyPair()
    return { file: yaz(passphrase, cift), publicKey: cift.publicKey }
  }

  function rewrap(oldPassphrase: string, file: unknown, newPassphrase: string): AdminKeyFile {
    return yaz(newPassphrase, open(oldPassphrase, file))
  }

  /** The caller wipes the private key. */
  function open(passphrase: string, file: unknown): KeyPair {
    const { opslimit, memlimit, ...dosya } = oku(file)
    const publicKey = b64.dec(dosya.publicKey)
    const salt = b64.dec(dosya.salt)
    const wrapped = b64.dec(dosya.wrapped)
    if (publicKey.length !== SODIUM.BOX_PUBLICKEYBYTES || salt.length !== SODIUM.PWHASH_SALTBYTES) {
      throw new CryptoError('format')
    }
    const anahtar = paroladan(passphrase.normalize('NFC'), salt, opslimit, memlimit)
    try {
      const privateKey = crypto.openBytes(anahtar, wrapped, dosyaAad(dosya.publicKey))
      const cift = { publicKey, privateKey }
      if (!esMi(cift)) {
        wipe(privateKey)
        throw new CryptoError('decrypt')
      }
      return cift
    } finally {
      wipe(anahtar)
    }
  }

  /** Wipes the private key: from here on only the file holds it. */
  function yaz(passphrase: string, { publicKey, privateKey }: KeyPair): AdminKeyFile {
    let anahtar: Uint8Array | undefined
    try {
      const parola = passphrase.normalize('NFC')
      if (parola.length < ADMIN_KEY_MIN_PASSPHRASE) throw new CryptoError('input')
      const salt = crypto.newSalt()
      const opslimit = SODIUM.PWHASH_OPSLIMIT_MODERATE
      const memlimit = SODIUM.PWHASH_MEMLIMIT_MODERATE
      anahtar = paroladan(parola, salt, opslimit, memlimit)
      const publicKeyMetni = b64.enc(publicKey)
      return {
        format: BICIM,
        v: 1,
        publicKey: publicKeyMetni,
        salt: b64.enc(salt),
        opslimit,
        memlimit,
        wrapped: b64.enc(crypto.sealBytes(anahtar, privateKey, dosyaAad(publicKeyMetni))),
      }
    } finally {
      wipe(anahtar, privateKey)
    }
  }

  function paroladan(
    parola: string,
    salt: Uint8Array,
    opslimit: number,
    memlimit: number,
  ): Uint8Array {
    const baytlar = new TextEncoder().encode(parola)
    try {
      return sodium.crypto_pwhash(
        SODIUM.AEAD_KEYBYTES,
        baytlar,
        salt,
        opslimit,
        memlimit,
        SODIUM.PWHASH_ALG_ARGON2ID13,
      )
    } finally {
      wipe(baytlar)
    }
  }

  function esMi({ publicKey, privateKey }: KeyPair): boolean {
    const deneme = sodium.randombytes_buf(16)
    try {
      const acilan = crypto.openSealed(publicKey, privateKey, crypto.sealTo(publicKey, deneme))
      return b64.enc(acilan) === b64.enc(deneme)
    } catch {
      return false
    }
  }

  return { create, rewrap, open }
}

function dosyaAad(publicKey: string): string {
  return `admin_key:v1:${publicKey}`
}

function oku(file: unknown): AdminKeyFile {
  const dosya = (file ?? {}) as Partial<Record<keyof AdminKeyFile, unknown>>
  const uygun =
    dosya.format === BICIM &&
    dosya.v === 1 &&
    typeof dosya.publicKey === 'string' &&
    typeof dosya.salt === 'string' &&
    typeof dosya.wrapped === 'string' &&
    aradaMi(dosya.opslimit, SODIUM.PWHASH_OPSLIMIT_MODERATE, EN_COK_ISLEM) &&
    aradaMi(dosya.memlimit, SODIUM.PWHASH_MEMLIMIT_MODERATE, EN_COK_BELLEK)
  if (!uygun) throw new CryptoError('format')
  return dosya as AdminKeyFile
}

function aradaMi(deger: unknown, enAz: number, enCok: number): boolean {
  return Number.isInteger(deger) && (deger as number) >= enAz && (deger as number) <= enCok
}
