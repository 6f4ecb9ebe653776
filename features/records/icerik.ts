import { type Anahtarlik, anahtarla } from '@/features/keys'
import type { Istemci } from '@/session'

export interface Acan {
  api: Istemci
  kullaniciId: string
  isletmeId: string
  /** Whether this phone may open sealed records now: `useHatSifre`. */
  sifreAcik: boolean
}

/**
 * Opens the sealed part of every row of a list, all in one keyring call. What doesn't open is null:
 * a list is never lost over it.
 */
export async function icerikleriAc<Icerik, Satir extends { enc?: string | null }>(
  { api, kullaniciId, isletmeId, sifreAcik }: Acan,
  satirlar: readonly Satir[],
  aad: (satir: Satir) => string,
): Promise<(Satir & { ic: Icerik | null })[]> {
  const hepsi = (anahtarlik?: Anahtarlik) =>
    satirlar.map((satir) => ({ ...satir, ic: ac<Icerik>(anahtarlik, satir.enc, () => aad(satir)) }))

  if (!sifreAcik || !satirlar.some(({ enc }) => enc)) return hepsi()
  return anahtarla(api, kullaniciId, isletmeId, hepsi).catch(() => hepsi())
}

function ac<Icerik>(
  anahtarlik: Anahtarlik | undefined,
  enc: string | null | undefined,
  aad: () => string,
): Icerik | null {
  try {
    return anahtarlik && enc ? anahtarlik.ac<Icerik>(aad(), enc) : null
  } catch {
    return null
  }
}
