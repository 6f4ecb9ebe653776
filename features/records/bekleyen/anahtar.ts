import { b64, createCrypto, SODIUM } from '@/crypto'
import { dizinEksik, gizli } from '@/session'

// The keys of waiting records: one for each user and shop, which never leaves this phone.

const ON_EK = 'vr.bekleyen.'

const anahtarAdi = (kullaniciId: string, isletmeId: string) => `${ON_EK}${kullaniciId}.${isletmeId}`

/** A damaged key opens nothing any more: the next record gets a new one. */
async function oku(ad: string): Promise<Uint8Array | null> {
  const metin = await gizli.oku(ad, true)
  try {
    const anahtar = b64.dec(metin ?? '')
    return anahtar.length === SODIUM.AEAD_KEYBYTES ? anahtar : null
  } catch {
    return null
  }
}

/** The user's key, made for their first record. */
export async function yazmaAnahtari(kullaniciId: string, isletmeId: string): Promise<Uint8Array> {
  const ad = anahtarAdi(kullaniciId, isletmeId)
  const kayitli = await oku(ad)
  if (kayitli) return kayitli
  const yeni = createCrypto().randomKey()
  await gizli.yaz(ad, b64.enc(yeni), true)
  return yeni
}

/** By user id, the keys of all who have kept records of this shop here; the given user's comes first. */
export async function okumaAnahtarlari(
  kullaniciId: string,
  isletmeId: string,
): Promise<Map<string, Uint8Array>> {
  const sonEk = `.${isletmeId}`
  const digerleri = (await gizli.adlar()).flatMap((ad) =>
    ad.startsWith(ON_EK) && ad.endsWith(sonEk) ? [ad.slice(ON_EK.length, -sonEk.length)] : [],
  )
  const anahtarlar = new Map<string, Uint8Array>()
  for (const id of new Set([kullaniciId, ...digerleri])) {
    const anahtar = await oku(anahtarAdi(id, isletmeId))
    if (anahtar) anahtarlar.set(id, anahtar)
  }
  return anahtarlar
}

/** Whether others than these may have kept records here. */
export const baskasiOlabilir = async () => dizinEksik(await gizli.adlar())

/** The shops whose records this phone may keep. */
export async function anahtarliIsletmeler(): Promise<string[]> {
  const adlar = (await gizli.adlar()).filter((ad) => ad.startsWith(ON_EK))
  return [...new Set(adlar.map((ad) => ad.slice(ad.lastIndexOf('.') + 1)))]
}
