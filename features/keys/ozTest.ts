/**
 * Whether a build of the crypto library gives what stored records depend on. Phones have another one
 * than browsers and servers, and all of them must read the same records.
 */
import { buildAad, createCrypto, type Sodium } from '@/crypto'
import { toHex } from './anahtarlik'

const VEKTOR = {
  bidx: 'bc3cb491600f89b55972081036507ba9',
  payload:
    '01000121ab2434cf4c2936e8150ec94acc23ed2533907542de2a7e809411b2687a5f3d3904e70730641210a043c0a837910de3b1fa3f6c24ce59c83b6db403819670eca707674b0e8f9b657cdd6b563dd223b242f2d03e4bc132',
  pub: '78b99feb00ac5a6934f49293b27ab1733cad369f200f660b5e33876de090e950',
  priv: 'cbcb9cd0052bd4a8ced9e15c4901d0a9d7296d0f22690a6262db91dd3ca57473',
  sealed:
    '43345f642642a2e1cca572c655bfa93ebf86fc415ce318caede422c5b12c556554dba13fb66d900d77951620232684bf34f9ad72bd4f0b',
  kek: 'cb11ea40d2896d232a8cdbb540a754f234ecade90b32c20dc843209572baee6a',
  wrapped:
    '010001825cb550ccd0cf8896213993f8cf1a60db1b713115438b15539baa61ce9c2ae561c78661a7644f30d492be8dcf060147102a443a9e459f27f59aa63ade1e96a032f7684f51377896',
} as const

type OzTestSonucu = { ad: string; ok: boolean; hata?: string }

const SDK = sirali(32, 1)
const ENTROPI = sirali(16, 0xa0)
const TUZ = sirali(16, 0x10)
const ISLETME = '0f7c1a52-6d3e-4b8a-9c21-5e4d3b2a1f60'
const AAD = buildAad({ table: 'customers', rowId: 'oztest', shopId: ISLETME, schemaVersion: 1 })
const IMEI = '356938035643809'
const ICERIK = { ad: 'Ayşe Gül Öztürk', il: 'Diyarbakır' }
const KUTUDAKI = 'varnocu'

export function ozTest(sodium: Sodium): OzTestSonucu[] {
  const kripto = createCrypto(sodium)
  const { data, bidx } = kripto.deriveShopKeys(SDK)
  const ayniIcerik = (payload: Uint8Array) =>
    JSON.stringify(kripto.openJson(() => data, payload, AAD)) === JSON.stringify(ICERIK)

  return [
    dene('kör indeks', () => toHex(kripto.blindIndex(bidx, 'imei', IMEI)) === VEKTOR.bidx),
    dene('AEAD açma + Türkçe metin', () => ayniIcerik(bayt(VEKTOR.payload))),
    dene('AEAD gidiş-dönüş', () => ayniIcerik(kripto.sealJson(data, 1, ICERIK, AAD))),
    dene('mühürlü kutu açma', () => {
      const acilan = kripto.openSealed(bayt(VEKTOR.pub), bayt(VEKTOR.priv), bayt(VEKTOR.sealed))
      return new TextDecoder().decode(acilan) === KUTUDAKI
    }),
    dene('kurtarma KEK (Argon2id) + SDK sarmalı', () => {
      const kek = kripto.kekFromEntropy(ENTROPI, TUZ)
      const { sdk, sdkVersion } = kripto.unwrapSdk(kek, bayt(VEKTOR.wrapped), ISLETME)
      return toHex(kek) === VEKTOR.kek && toHex(sdk) === toHex(SDK) && sdkVersion === 1
    }),
    dene('rastgele anahtar', () => {
      const [ilk, ikinci] = [kripto.randomKey(), kripto.randomKey()]
      return ilk.length === 32 && ikinci.length === 32 && toHex(ilk) !== toHex(ikinci)
    }),
  ]
}

function dene(ad: string, kontrol: () => boolean): OzTestSonucu {
  try {
    return { ad, ok: kontrol() }
  } catch (hata) {
    return {
      ad,
      ok: false,
      hata: hata instanceof Error ? `${hata.name}: ${hata.message}` : String(hata),
    }
  }
}

function sirali(boy: number, ilk: number): Uint8Array {
  return Uint8Array.from({ length: boy }, (_, sira) => ilk + sira)
}

function bayt(onaltilik: string): Uint8Array {
  return Uint8Array.from(onaltilik.match(/../g) ?? [], (cift) => Number.parseInt(cift, 16))
}
