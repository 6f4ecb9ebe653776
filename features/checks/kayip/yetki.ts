import type { Isletme } from '@/domain'

/** Whom the owner lets report phones, and answer for the reports there are. */
export function bildirebilir({ role, canReport }: Pick<Isletme, 'role' | 'canReport'>): boolean {
  return role === 'owner' || canReport
}

/** The network takes reports of verified shops only. */
export function kayipAcabilir(isletme: Isletme): boolean {
  return isletme.verification === 'verified' && bildirebilir(isletme)
}
