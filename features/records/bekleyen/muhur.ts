import { bekleyenAc, bekleyenMuhurle, sodium } from '@/crypto'

/** A record's body, or the attachment of that name. */
type Parca = 'kayit' | `ek-${string}`

export type KayitMuhru = ReturnType<typeof kayitMuhru>

/** Seals and opens a record's files under the key of the user who keeps it, each in its own place only. */
export function kayitMuhru(
  anahtar: Uint8Array,
  kullaniciId: string,
  isletmeId: string,
  id: string,
) {
  const aad = (parca: Parca) => `vr-bekleyen|v1|${kullaniciId}|${isletmeId}|${id}|${parca}`
  return {
    muhurle: (parca: Parca, bayt: Uint8Array): Uint8Array =>
      bekleyenMuhurle(sodium, anahtar, aad(parca), bayt),

    /** Null for what is damaged or somebody else's. */
    ac(parca: Parca, muhurlu: Uint8Array): Uint8Array | null {
      try {
        return bekleyenAc(sodium, anahtar, aad(parca), muhurlu)
      } catch {
        return null
      }
    },
  }
}
