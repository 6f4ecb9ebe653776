/**
 * The one door to a shop's keys. Everything that names a customer is sealed and opened inside one
 * call of `anahtarla`: it opens this phone's grants, derives a subkey each for fields, files and
 * blind indexes from every key version, and wipes all of them when the work ends.
 */
import {
  b64,
  CryptoError,
  createCrypto,
  decodePayload,
  KeyflowError,
  type KeyMap,
  wipeAll,
} from '@/crypto'
import type { Istemci } from '@/session'
import { buTelefonDurumu, sdkVeSurumler } from './cihaz'
import { openDocFile, sealDocFile } from './dosyaMuhru'
import { gecerliSurumler } from './surum'

/** Works only inside the call that gave it. */
export interface Anahtarlik {
  /** The key version that seals, which travels beside every value sealed in the same call. */
  readonly surum: number
  /** When a reset last gave keys up. Phones that were recorded before it can't be found by their numbers. */
  readonly sifirlandi: string | null
  /** Whether the value's key version was given up and this phone has no key of it. */
  eskiMi(sifreli: string): boolean
  tcIndeks(tcNo: string): string
  imeiIndeks(imei: string): string
  /** Seals a record; the additional data names its place. */
  muhurle(aad: string, icerik: object): string
  ac<Icerik>(aad: string, sifreli: string): Icerik
  dosyaMuhurle(aad: string, bayt: Uint8Array): Uint8Array
  dosyaAc(aad: string, bayt: Uint8Array): Uint8Array
}

const kripto = createCrypto()

/** Runs work with the shop's keys. Open many rows inside one call, never one call per row. */
export async function anahtarla<Sonuc>(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  is: (anahtarlik: Anahtarlik) => Sonuc | Promise<Sonuc>,
): Promise<Sonuc> {
  const { sdks, surumler } = await sdkVeSurumler(api, kullaniciId, isletmeId)
  const data: KeyMap = new Map()
  const file: KeyMap = new Map()
  const bidx: KeyMap = new Map()
  try {
    const gecerli = gecerliSurumler(surumler)
    // A phone that was passed over after a reset, shut out meanwhile, or is to be approved again. Its user reads what to do.
    if (sdks.size === 0) {
      const durum = await buTelefonDurumu(api, kullaniciId, isletmeId)
      if (durum === 'pending') throw new KeyflowError('device_not_listed')
      throw new KeyflowError(durum === 'approved' ? 'missing_versions' : 'device_revoked', gecerli)
    }
    for (const [surum, sdk] of sdks) {
      const anahtarlar = kripto.deriveShopKeys(sdk)
      data.set(surum, anahtarlar.data)
      file.set(surum, anahtarlar.file)
      bidx.set(surum, anahtarlar.bidx)
    }

    const eksik = gecerli.filter((surum) => !sdks.has(surum))
    const kayip = new Set(surumler.filter(({ lostAt }) => lostAt).map((surum) => surum.keyVersion))
    const sifirlamalar = surumler.flatMap(({ lostAt }) => lostAt ?? []).sort()

    /** A phone that lacks a valid key must not write: others couldn't find or open the record. */
    function muhurSurumu(sira: 0 | -1): number {
      const surum = gecerli.at(sira)
      if (surum === undefined || eksik.length > 0) throw new KeyflowError('missing_versions', eksik)
      return surum
    }
    // Every phone must find the same index for the same value, so the oldest version makes it.
    function indeks(tur: 'tc' | 'imei', deger: string): string {
      return toHex(kripto.blindIndex(anahtar(bidx, muhurSurumu(0)), tur, deger))
    }

    return await is({
      get surum() {
        return muhurSurumu(-1)
      },
      sifirlandi: sifirlamalar.at(-1) ?? null,
      eskiMi(sifreli) {
        try {
          const { keyVersion } = decodePayload(b64.dec(sifreli))
          return kayip.has(keyVersion) && !sdks.has(keyVersion)
        } catch {
          return false
        }
      },
      tcIndeks: (tcNo) => indeks('tc', tcNo),
      imeiIndeks: (imei) => indeks('imei', imei),
      muhurle(aad, icerik) {
        const surum = muhurSurumu(-1)
        return b64.enc(kripto.sealJson(anahtar(data, surum), surum, icerik, aad))
      },
      ac: <Icerik>(aad: string, sifreli: string) =>
        kripto.openJson((surum) => data.get(surum), b64.dec(sifreli), aad) as Icerik,
      dosyaMuhurle(aad, bayt) {
        const surum = muhurSurumu(-1)
        return sealDocFile(kripto, anahtar(file, surum), surum, bayt, aad)
      },
      dosyaAc: (aad, bayt) => openDocFile(kripto, (surum) => file.get(surum), bayt, aad),
    })
  } finally {
    for (const anahtarlar of [sdks, data, file, bidx]) wipeAll(anahtarlar)
  }
}

/** Blind indexes travel and name rows in this form. */
export function toHex(bayt: Uint8Array): string {
  return Array.from(bayt, (b) => b.toString(16).padStart(2, '0')).join('')
}

/** Absent once the call is over: a keyring that was kept finds no keys. */
function anahtar(anahtarlar: KeyMap, surum: number): Uint8Array {
  const bulunan = anahtarlar.get(surum)
  if (!bulunan) throw new CryptoError('unknown_key_version')
  return bulunan
}
