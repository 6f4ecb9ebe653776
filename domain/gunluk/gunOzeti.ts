import { fmtTryKisa, type TlTutar } from '../temel/bicim'

/** What a day left in the cash register: "+1.250 ₺", "-300 ₺", "0 ₺". */
export function kasaNetMetni(tutar: TlTutar): string {
  const metin = fmtTryKisa(tutar)
  return metin.startsWith('-') || metin === '0 ₺' ? metin : `+${metin}`
}
