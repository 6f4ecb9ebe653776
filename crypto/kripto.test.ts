import { expect, it } from 'vitest'
import { b64, buildAad, decodePayload, encodePayload, MAX_FILE_BYTES } from './bicim'
import { createCrypto } from './kripto'
import { hazirla, type Sodium, sodium } from './sodyum'

await hazirla()

const crypto = createCrypto()
const isletme = '6f1c2f0e-7a51-4c9b-9f6e-2d0a4b8c1e57'
const aad = buildAad({ table: 'customers', rowId: 'kayit/1', shopId: isletme, schemaVersion: 1 })
const musteri = { ad: 'Çağrı Işık', not: 'ğüşiöç' }
const sdk = sirali(32, 0)
const anahtarlar = crypto.deriveShopKeys(sdk)

function sirali(boy: number, ilk: number): Uint8Array {
  return Uint8Array.from({ length: boy }, (_, sira) => ilk + sira)
}

function hex(baytlar: Uint8Array): string {
  return Buffer.from(baytlar).toString('hex')
}

function bayt(onaltilik: string): Uint8Array {
  return new Uint8Array(Buffer.from(onaltilik, 'hex'))
}

function degisik(baytlar: Uint8Array, yer: number, bayt: number): Uint8Array {
  return Uint8Array.from(baytlar, (eski, sira) => (sira === yer ? bayt : eski))
}

/** Draws the given bytes instead of random ones. */
function cekilenlerle(...cekilenler: Uint8Array[]): Sodium {
  return { ...sodium, randombytes_buf: () => cekilenler.shift() ?? new Uint8Array() }
}

// Made with other implementations of the same primitives: stored records must stay readable.
const VEKTOR = {
  data: 'bf762ddd880c024bdcb9c0f6839c8116b537e1d3ba3e23e01c2baff31f899377',
  bidx: '2430ba163d6025a761e005e42eed6b7e28d9e9532390df99f8a8304be606e6c4',
  file: '30c9315cfd0edaacadcb0dcd95de5f29d89358f4cbcba91337d007dd8d4d3fed',
  imei: 'adfe5b8020a3a3a686cfed3e634f5e07',
  musteri:
    '0101026465666768696a6b6c6d6e6f707172737475767778797a7bba63e88d147fc31d7f56ebe6e5f5980927e1410fc8a66e8066e15ca8c1dcd2bea7c12501e03cd8055fd5282eba42396b4d053b809092911ac11b407b',
  gizliAnahtar: '32333435363738393a3b3c3d3e3f404142434445464748494a4b4c4d4e4f5051',
  acikAnahtar: 'e05b1ae322024838095ffdefd865468ddb77b14b2dd275175ea0ab4294fa6d7a',
  kutu: '08264ae690b411d8e3ede40f87192585ea114a082744a776105aac05eab1052e5686051b56720e80b2643b80a937b05e2e153b6e290388f2b7a6be5b0b2eac8eba9022b088118e2c18fa4215d1d85c44',
  kek: 'fec55c4fb8a2a47aef6a584ea26fd758960f1627b8c26d39584ab2b992d3eea9',
  sarmal:
    '0100076465666768696a6b6c6d6e6f707172737475767778797a7b7ec9962c1184051db768296a09f1eeb0a52fb69e6fb0860af61797f3cfe8ca0ac1549a953d5210ff314b1671ed33bbc9',
  dosya:
    '0100033c3d3e3f404142434445464748494a4b4c4d4e4f50515253b4f6d63e9e5de76cc1e8da92b4fd3677cd7cf58126f5749e4d37b6e34692af1e0b187b531172dde24a8ef5bc82300e6a0100031e1f202122232425262728292a2b2c2d2e2f3031323334357a370417d3ee340b9c7f9b9f8ef579bd797ea56370',
}

it('keeps the format of sealed records and blind indexes', () => {
  expect(hex(anahtarlar.data)).toBe(VEKTOR.data)
  expect(hex(anahtarlar.bidx)).toBe(VEKTOR.bidx)
  expect(hex(anahtarlar.file)).toBe(VEKTOR.file)
  expect(hex(crypto.blindIndex(anahtarlar.bidx, 'imei', '356938035643809'))).toBe(VEKTOR.imei)

  const sabit = createCrypto(cekilenlerle(sirali(24, 100)))
  expect(hex(sabit.sealJson(anahtarlar.data, 258, musteri, aad))).toBe(VEKTOR.musteri)
  const surumden = (surum: number) => (surum === 258 ? anahtarlar.data : null)
  expect(crypto.openJson(surumden, bayt(VEKTOR.musteri), aad)).toEqual(musteri)
})

it('keeps the format of grants, recovery wraps and files', () => {
  const [acik, gizli] = [bayt(VEKTOR.acikAnahtar), bayt(VEKTOR.gizliAnahtar)]
  expect(crypto.openSealed(acik, gizli, bayt(VEKTOR.kutu))).toEqual(sdk)

  const kek = crypto.kekFromEntropy(sirali(16, 200), sirali(16, 10))
  expect(hex(kek)).toBe(VEKTOR.kek)
  expect(crypto.unwrapSdk(kek, bayt(VEKTOR.sarmal), isletme)).toEqual({ sdk, sdkVersion: 7 })

  const sabit = createCrypto(cekilenlerle(sirali(32, 5), sirali(24, 30), sirali(24, 60)))
  const dosyaAad = `trade_documents.file:b1/pdf:${isletme}:1`
  const icerik = new TextEncoder().encode('dosya')
  const { blob, wrappedKey } = sabit.encryptFile(anahtarlar.file, 3, icerik, dosyaAad)
  expect(hex(wrappedKey) + hex(blob)).toBe(VEKTOR.dosya)
  expect(crypto.decryptFile(() => anahtarlar.file, blob, wrappedKey, dosyaAad)).toEqual(icerik)
})

it('opens a sealed value only with its key, whole and in its place', () => {
  const muhurlu = bayt(VEKTOR.musteri)
  const bozuk = (yer: number) => degisik(muhurlu, yer, (muhurlu[yer] ?? 0) ^ 1)
  const ac = (payload: Uint8Array, anahtar: Uint8Array | null, yer = aad) => {
    return () => crypto.openJson(() => anahtar, payload, yer)
  }
  expect(ac(muhurlu, anahtarlar.file)).toThrow('decrypt')
  expect(ac(muhurlu, anahtarlar.data, aad.replace('kayit/1', 'kayit/2'))).toThrow('decrypt')
  expect(ac(bozuk(3), anahtarlar.data)).toThrow('decrypt')
  expect(ac(bozuk(40), anahtarlar.data)).toThrow('decrypt')
  expect(ac(muhurlu.subarray(0, -1), anahtarlar.data)).toThrow('decrypt')
  expect(ac(muhurlu.subarray(0, 42), anahtarlar.data)).toThrow('format')
  expect(ac(degisik(muhurlu, 0, 2), anahtarlar.data)).toThrow('format')
  expect(ac(muhurlu, null)).toThrow('unknown_key_version')
  expect(ac(muhurlu, anahtarlar.data.subarray(16))).toThrow('input')
})

it('seals an empty content and never twice alike', () => {
  const bos = new Uint8Array()
  const ilk = crypto.sealBytes(anahtarlar.data, bos, aad)
  expect(ilk).toHaveLength(43)
  expect(crypto.openBytes(anahtarlar.data, ilk, aad)).toEqual(bos)
  expect(crypto.sealBytes(anahtarlar.data, bos, aad)).not.toEqual(ilk)
})

it.each([
  ['broken UTF-8', [0x22, 0xff, 0x22]],
  ['no JSON', [0x7b]],
])('refuses a content with %s', (_, baytlar) => {
  const payload = crypto.sealBytes(anahtarlar.data, Uint8Array.from(baytlar), aad)
  expect(() => crypto.openJson(() => anahtarlar.data, payload, aad)).toThrow('format')
})

it('refuses a value that has no JSON text instead of sealing nothing', () => {
  expect(() => crypto.sealJson(anahtarlar.data, 1, undefined, aad)).toThrow(TypeError)
})

it('writes key versions of two bytes and refuses others', () => {
  const nonce = new Uint8Array(24)
  const payload = encodePayload(65535, nonce, new Uint8Array(16))
  expect([...payload.subarray(0, 3)]).toEqual([1, 255, 255])
  expect(decodePayload(payload).keyVersion).toBe(65535)
  for (const surum of [-1, 65536, 1.5]) {
    expect(() => encodePayload(surum, nonce, new Uint8Array(16))).toThrow('input')
  }
})

it.each([{ rowId: 'a:b' }, { shopId: '' }, { schemaVersion: 0 }])(
  'refuses a place that another one could spell: %j',
  (fark) => {
    const yer = { table: 'customers', rowId: '1', shopId: isletme, schemaVersion: 1 }
    expect(() => buildAad({ ...yer, ...fark })).toThrow('input')
  },
)

it('names a place alike in whichever letters a server writes its ids', () => {
  const shopId = isletme.toUpperCase()
  const yer = { table: 'customers', rowId: 'KAYIT/1', shopId, schemaVersion: 1 }
  expect(buildAad(yer)).toBe(aad)
})

it('binds a recovery wrap to its version and shop', () => {
  const kek = bayt(VEKTOR.kek)
  const sarmal = bayt(VEKTOR.sarmal)
  expect(() => crypto.unwrapSdk(kek, degisik(sarmal, 2, 8), isletme)).toThrow('decrypt')
  expect(() => crypto.unwrapSdk(kek, sarmal, 'baska-isletme')).toThrow('decrypt')
})

it('opens a sealed box only with its own key pair', () => {
  const cift = crypto.deviceKeyPair()
  const baska = crypto.deviceKeyPair()
  const kutu = crypto.sealTo(cift.publicKey, sdk)
  expect(kutu).toHaveLength(80)
  expect(crypto.openSealed(cift.publicKey, cift.privateKey, kutu)).toEqual(sdk)
  expect(() => crypto.openSealed(baska.publicKey, baska.privateKey, kutu)).toThrow('decrypt')
  expect(() => crypto.openSealed(cift.publicKey, cift.privateKey, kutu.subarray(33))).toThrow(
    'format',
  )
  expect(() => crypto.sealTo(new Uint8Array(32), sdk)).toThrow('input')
})

it('seals files of up to 5 MiB', () => {
  const enBuyuk = new Uint8Array(MAX_FILE_BYTES).fill(7)
  const fazla = new Uint8Array(MAX_FILE_BYTES + 1)
  const { publicKey, privateKey } = crypto.deviceKeyPair()

  const kanit = crypto.sealFileTo(publicKey, enBuyuk)
  expect(kanit[0]).toBe(2)
  expect(b64.enc(crypto.openSealedFile(publicKey, privateKey, kanit))).toBe(b64.enc(enBuyuk))
  expect(() => crypto.openSealedFile(publicKey, privateKey, degisik(kanit, 0, 9))).toThrow('format')
  expect(() => crypto.sealFileTo(new Uint8Array(), fazla)).toThrow('file_too_large')

  expect(crypto.encryptFile(anahtarlar.file, 1, enBuyuk, aad).blob).toHaveLength(5242923)
  expect(() => crypto.encryptFile(anahtarlar.file, 1, fazla, aad)).toThrow('file_too_large')
})

it("doesn't open a file with another file's key", () => {
  const muhurle = (bayt: number) => {
    return crypto.encryptFile(anahtarlar.file, 1, Uint8Array.of(bayt), aad)
  }
  const { wrappedKey } = muhurle(1)
  const { blob } = muhurle(2)
  expect(() => crypto.decryptFile(() => anahtarlar.file, blob, wrappedKey, aad)).toThrow('decrypt')
})

it('leaves no key and no plain content behind, also on failure', () => {
  const gorulen: Uint8Array[] = []
  const gor = (baytlar: Uint8Array) => {
    gorulen.push(baytlar)
    return baytlar
  }
  const izlenen = createCrypto({
    ...sodium,
    crypto_aead_xchacha20poly1305_ietf_encrypt: (ileti, ...kalan) =>
      sodium.crypto_aead_xchacha20poly1305_ietf_encrypt(gor(ileti), ...kalan),
    crypto_aead_xchacha20poly1305_ietf_decrypt: (...hepsi) =>
      gor(sodium.crypto_aead_xchacha20poly1305_ietf_decrypt(...hepsi)),
  })
  const { data } = anahtarlar

  izlenen.openJson(() => data, izlenen.sealJson(data, 1, musteri, aad), aad)
  expect(() => izlenen.sealJson(data, -1, musteri, aad)).toThrow('input')

  const dosya = new Uint8Array()
  const { blob, wrappedKey } = izlenen.encryptFile(data, 1, dosya, aad)
  expect(() =>
    izlenen.decryptFile(() => data, degisik(blob, 30, (blob[30] ?? 0) ^ 1), wrappedKey, aad),
  ).toThrow()

  expect(gorulen).toHaveLength(6)
  expect(gorulen.every((baytlar) => baytlar.every((bayt) => bayt === 0))).toBe(true)
})

it.each(['QQ', ' QQ==', 'QQ==\n', 'QR==', '-_=='])('refuses the Base64 text %j', (metin) => {
  expect(() => b64.dec(metin)).toThrow('format')
})
