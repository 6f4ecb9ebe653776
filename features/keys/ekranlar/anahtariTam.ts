import type { KayitliCihaz } from '@/domain'
import { benimCihazim } from '../cihaz'
import type { SifreBilgisi } from '../useSifre'

/** The device holds every key in force, and can hand them on. */
export function anahtariTam(cihaz: KayitliCihaz | null | undefined): boolean {
  return cihaz?.status === 'approved' && !cihaz.missingKey
}

/** None of the owner's own devices can hand the keys on, and no one else's may. */
export function yalnizIfadeAcar({ cihazlar }: SifreBilgisi): boolean {
  return !cihazlar.some((cihaz) => cihaz.mine && anahtariTam(cihaz))
}

/** This phone as the server lists it. */
export function buCihaz({ yerel, cihazlar }: SifreBilgisi): KayitliCihaz | null | undefined {
  return yerel && benimCihazim(cihazlar, yerel.deviceId)
}
