import { bildirebilir, type Isletme } from '@/domain'

/** The network takes reports of verified shops only. */
export function kayipAcabilir(isletme: Isletme): boolean {
  return isletme.verification === 'verified' && bildirebilir(isletme)
}
