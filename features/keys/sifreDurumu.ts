import type { KayitliCihaz } from '@/domain'
import { benimCihazim } from './cihaz'

/** Where this phone stands with the shop's encryption. */
export type SifreDurumu =
  /** The shop hasn't set it up. */
  | 'kurulmamis'
  /** The phone may open the shop's records. */
  | 'yetkili'
  /** Another device has yet to approve the phone. */
  | 'bekliyor'
  /** The phone's approval was taken away. */
  | 'iptal'
  | 'cihazYok'

export function sifreDurumu(
  encryptionReady: boolean,
  deviceId: string | null,
  cihazlar: readonly KayitliCihaz[],
): SifreDurumu {
  if (!encryptionReady) return 'kurulmamis'
  const cihaz = deviceId && benimCihazim(cihazlar, deviceId)
  if (!cihaz) return 'cihazYok'
  if (cihaz.status === 'approved') return 'yetkili'
  return cihaz.status === 'pending' ? 'bekliyor' : 'iptal'
}
