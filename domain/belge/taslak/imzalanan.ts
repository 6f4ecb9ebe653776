import { adimlar, eksik } from './adimlar'
import { belgeAlanlari, belgeIcerigi } from './kesim'
import type { Taslak } from './taslak'

/**
 * All that a customer signs for, as the documents of these drafts would say it now. Null while one of them
 * lacks something. When the phone was looked up, and what the price was measured by, is nobody's statement.
 */
export function imzalanan(taslaklar: readonly Taslak[], bugun: string): string | null {
  const belgeler = taslaklar.map((taslak) => {
    const sorgulandi = taslak.imei?.zaman ?? 0
    const eksikli = adimlar(taslak).some(
      (adim) => adim !== 'imza' && eksik(adim, taslak, bugun, sorgulandi),
    )
    if (eksikli) return null
    const bilgi = { usdTry: '', legal: {} }
    const { lookupId, edevletCheckedAt, ...alanlar } = belgeAlanlari(
      { ...taslak, oneri: null },
      bugun,
      bilgi,
    )
    return { alanlar, icerik: belgeIcerigi(taslak, bugun, null) }
  })
  return belgeler.includes(null) ? null : JSON.stringify(belgeler)
}
