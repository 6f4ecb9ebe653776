import { fmtPhone } from '../temel/bicim'
import type { Isletme, IsletmeUyesi } from './cevaplar'

/** How the owner reads of a person in the shop's records; without one they have left the shop. */
export function gunSonuKisi(uye: IsletmeUyesi | undefined): string {
  if (!uye) return 'Ayrılan personel'
  if (uye.role === 'owner') return 'Siz'
  return uye.displayName || (uye.phone && fmtPhone(uye.phone)) || uye.email || 'Personel'
}

/** Whom the owner lets report phones, and answer for the reports there are. */
export function bildirebilir({ role, canReport }: Pick<Isletme, 'role' | 'canReport'>): boolean {
  return role === 'owner' || canReport
}
