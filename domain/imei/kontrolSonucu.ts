import type { Registration } from '../fiyat/cihazDurumu'
import { kirp } from '../temel/metin'
import type { ImeiLookup } from './cevaplar'
import type { EdevletSonucu } from './edevletYaniti'
import { checkSummary, type KontrolOzeti } from './kontrolOzeti'

/** What a phone is looked up for. */
export type SorguBaglami = 'purchase' | 'sale' | 'manual'

/** The numbers of one phone, which has a second one for its second SIM. */
export interface CihazImeileri {
  imei1: string
  imei2: string | null
}

export interface SorulanCihaz extends CihazImeileri {
  lookup: ImeiLookup
}

/** A finished check. Trade documents rest on it. */
export interface ImeiCheckResult extends SorulanCihaz {
  /** What the register says, as accepted by the user. The note describes the result "other". */
  edevlet: { result: Registration; checkedAt: string; note: string | null } | null
  ozet: KontrolOzeti
  /** The summary's warnings were read and confirmed. */
  onay: boolean
}

/** What the user says to the answers. */
export interface KontrolKarari {
  edevlet: { result: Registration; checkedAt: string } | null
  /** Null while nothing was typed. */
  not: string | null
  /** How many warnings stood there when the user confirmed them. */
  onaylanan: number
}

export const KARARSIZ: KontrolKarari = { edevlet: null, not: null, onaylanan: 0 }

const EN_UZUN_NOT = 500

/** The description to begin with: where the portal's answer is of no known kind, its own words. */
export function edevletNotu(yanit: EdevletSonucu | null): string {
  if (!yanit || (yanit.oneri && yanit.oneri !== 'other')) return ''
  const soz = yanit.okunmali ? yanit.metin : (yanit.durum ?? yanit.metin)
  return kirp((soz ?? '').replaceAll('\n', ' · '), EN_UZUN_NOT)
}

/** Puts together what the network and the register (null: no usable answer) say of a phone, and its user. */
export function kontrolSonucu(
  { imei1, imei2, lookup }: SorulanCihaz,
  yanit: EdevletSonucu | null,
  karar: KontrolKarari,
): ImeiCheckResult {
  const yanittan = yanit?.oneri ? { result: yanit.oneri, checkedAt: yanit.an } : null
  const secilen = karar.edevlet ?? yanittan
  const not = (karar.not ?? edevletNotu(yanit)).trim()
  const edevlet = secilen && { ...secilen, note: secilen.result === 'other' ? not : null }
  const ozet = checkSummary({ tac: lookup.tac, lookup, edevlet })
  const uyarilar = uyariSayisi({ ozet, edevlet })
  // Nobody has confirmed a warning that came after the tick.
  const onay = uyarilar > 0 && karar.onaylanan >= uyarilar
  return { imei1, imei2, lookup, edevlet, ozet, onay }
}

/** What there is to confirm: a report in the network, and a phone that the register has closed. */
export function uyariSayisi({ ozet, edevlet }: Pick<ImeiCheckResult, 'ozet' | 'edevlet'>): number {
  const uyarilar = [ozet.networkResult === 'match', edevlet?.result === 'closed_lost_stolen']
  return uyarilar.filter(Boolean).length
}
