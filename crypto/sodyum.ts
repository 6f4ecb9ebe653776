/**
 * The functions of libsodium that the app uses, under libsodium's own names.
 * Additional data is text, because the phone's library takes nothing else.
 */
export interface Sodium {
  randombytes_buf(uzunluk: number): Uint8Array
  crypto_aead_xchacha20poly1305_ietf_encrypt(
    ileti: Uint8Array,
    ekVeri: string,
    gizliNonce: null,
    nonce: Uint8Array,
    anahtar: Uint8Array,
  ): Uint8Array
  crypto_aead_xchacha20poly1305_ietf_decrypt(
    gizliNonce: null,
    sifreli: Uint8Array,
    ekVeri: string,
    nonce: Uint8Array,
    anahtar: Uint8Array,
  ): Uint8Array
  crypto_kdf_derive_from_key(
    uzunluk: number,
    sira: number,
    baglam: string,
    anahtar: Uint8Array,
  ): Uint8Array
  crypto_generichash(uzunluk: number, ileti: Uint8Array | string, anahtar: Uint8Array): Uint8Array
  crypto_pwhash(
    uzunluk: number,
    parola: Uint8Array,
    tuz: Uint8Array,
    islemSiniri: number,
    bellekSiniri: number,
    algoritma: number,
  ): Uint8Array
  crypto_box_keypair(): { publicKey: Uint8Array; privateKey: Uint8Array }
  crypto_box_seal(ileti: Uint8Array, acikAnahtar: Uint8Array): Uint8Array
  crypto_box_seal_open(
    kutu: Uint8Array,
    acikAnahtar: Uint8Array,
    gizliAnahtar: Uint8Array,
  ): Uint8Array
  to_base64(baytlar: Uint8Array, tur: number): string
  from_base64(metin: string, tur: number): Uint8Array
}

/**
 * For browsers and Node, where the library is large and takes its time. Only random bytes are there
 * from the start, since guests make ids too; all else is there once `hazirla` is done.
 */
export const sodium = {
  randombytes_buf: (uzunluk) => crypto.getRandomValues(new Uint8Array(uzunluk)),
} as Sodium

async function yukle(): Promise<void> {
  const { default: kutuphane } = await import('libsodium-wrappers-sumo')
  await kutuphane.ready
  Object.assign(sodium, kutuphane)
}

let hazir: Promise<void> | undefined

/** Loads the library. The server, tests and whatever part of the app seals records await this. */
export function hazirla(): Promise<void> {
  hazir ??= yukle()
  return hazir
}
