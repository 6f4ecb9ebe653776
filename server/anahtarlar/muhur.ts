import { type AadParts, b64, buildAad, createCrypto, type KeyMap } from '@/crypto'

/**
 * Seals the records and files of shops that are set up with a past, in the forms that their phones open.
 * Such a shop has a single key.
 */
export function isletmeMuhru(anahtarlar: KeyMap) {
  const kripto = createCrypto()
  const [anahtar] = anahtarlar
  if (!anahtar) throw new Error('This phone opens no key')
  const [keyVersion, sdk] = anahtar
  const { data, file, bidx } = kripto.deriveShopKeys(sdk)
  const indeks = (tur: 'tc' | 'imei', deger: string) =>
    Buffer.from(kripto.blindIndex(bidx, tur, deger)).toString('hex')
  return {
    muhurle: (yer: AadParts, icerik: object) => ({
      enc: b64.enc(kripto.sealJson(data, keyVersion, icerik, buildAad(yer))),
      keyVersion,
    }),
    ac: (yer: AadParts, enc: string) => kripto.openJson(() => data, b64.dec(enc), buildAad(yer)),
    /** The file's own key stands before it. */
    dosyaMuhurle(yer: AadParts, bayt: Uint8Array): Uint8Array {
      const { wrappedKey, blob } = kripto.encryptFile(file, keyVersion, bayt, buildAad(yer))
      return Buffer.concat([wrappedKey, blob])
    },
    tcIndeks: (tcNo: string) => indeks('tc', tcNo),
    imeiIndeks: (imei: string) => indeks('imei', imei),
  }
}
export type IsletmeMuhru = ReturnType<typeof isletmeMuhru>
