import { expect, it } from 'vitest'
import { b64 } from './bicim'
import { createCrypto } from './kripto'
import { hazirla, sodium } from './sodyum'
import { createAdminKeys } from './yoneticiAnahtari'

await hazirla()

// The real limits take seconds. The cheap ones still depend on what the file says.
const yonetici = createAdminKeys({
  ...sodium,
  crypto_pwhash: (uzunluk, parola, tuz, islem, bellek, algoritma) =>
    sodium.crypto_pwhash(uzunluk, parola, tuz, islem, bellek / 2 ** 15, algoritma),
})
const parola = 'on iki harften uzun'
const { file, publicKey } = yonetici.create(parola)

it('keeps the same key pair when the passphrase changes', () => {
  const yeni = yonetici.rewrap(parola, file, 'şimdi başka bir parola')
  expect(yeni.publicKey).toBe(b64.enc(publicKey))
  expect(yeni.salt).not.toBe(file.salt)
  expect(() => yonetici.open(parola, yeni)).toThrow('decrypt')

  const cift = yonetici.open('şimdi başka bir parola'.normalize('NFD'), yeni)
  const crypto = createCrypto()
  const kanit = crypto.sealFileTo(publicKey, Uint8Array.of(1, 2, 3))
  expect(crypto.openSealedFile(cift.publicKey, cift.privateKey, kanit)).toEqual(
    Uint8Array.of(1, 2, 3),
  )
})

it.each([
  [null, 'format'],
  [{ ...file, v: 2 }, 'format'],
  [{ ...file, opslimit: 11 }, 'format'],
  [{ ...file, memlimit: 2 ** 30 + 1 }, 'format'],
  [{ ...file, salt: file.publicKey }, 'format'],
  [{ ...file, wrapped: 'AQ==' }, 'format'],
  [{ ...file, opslimit: 4 }, 'decrypt'],
  [{ ...file, publicKey: b64.enc(createCrypto().deviceKeyPair().publicKey) }, 'decrypt'],
])('refuses a file that was changed (%#)', (dosya, kod) => {
  expect(() => yonetici.open(parola, dosya)).toThrow(kod)
})

it('refuses a passphrase of fewer than 12 characters', () => {
  expect(() => yonetici.create('on bir harf')).toThrow('input')
})
