import { fmtPhone } from '../temel/bicim'
import type { IsletmeUyesi } from './cevaplar'

/** How the owner reads of a person in the shop's records; without one they have left the shop. */
export function gunSonuKisi(uye: IsletmeUyesi | undefined): string {
  if (!uye) return 'Ayrılan personel'
  if (uye.role === 'owner') return 'Siz'
  return uye.displayName || (uye.phone && fmtPhone(uye.phone)) || uye.email || 'Personel'
}
