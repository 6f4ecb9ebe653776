import { fmtTryKisa, type TlTutar } from '../temel/bicim'
import type { GunSonuVerisi } from './cevaplar'

/** Whether a day has nothing to tell of. */
export function gunSonuBos({
  purchases,
  sales,
  cashNetTry,
  serviceDelivered,
  staff,
}: GunSonuVerisi): boolean {
  return (
    staff.length === 0 &&
    [purchases.count, sales.count, serviceDelivered, cashNetTry].every((miktar) => !Number(miktar))
  )
}

/** What a day left in the cash register: "+1.250 ₺", "-300 ₺", "0 ₺". */
export function kasaNetMetni(tutar: TlTutar): string {
  const metin = fmtTryKisa(tutar)
  return metin.startsWith('-') || metin === '0 ₺' ? metin : `+${metin}`
}

/** "07:00" */
export const gunSonuSaati = (saat: number) => `${String(saat).padStart(2, '0')}:00`
