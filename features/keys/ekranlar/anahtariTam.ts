import type { KayitliCihaz } from '@/domain'
import { benimCihazim } from '../cihaz'
import type { SifreBilgisi } from '../useSifre'

/** The device holds every key in force, and can hand them on. */
export function anahtariTam(cihaz: KayitliCihaz | null | undefined): boolean {
  return cihaz?.status === 'approved' && !cihaz.missingKey
}

/** This phone as the server lists it. */
export function buCihaz({ yerel, cihazlar }: SifreBilgisi): KayitliCihaz | null | undefined {
  return yerel && benimCihazim(cihazlar, yerel.deviceId)
}
