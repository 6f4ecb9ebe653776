import { fmtAn, fmtTry } from '../../temel/bicim'
import type { DurumTonu } from '../../temel/etiket'
import { tablodan } from '../../temel/gelen'
import type { Zaman } from '../../temel/istanbul'
import type { MusteriOnayi } from '../kayit'

/** How the shop reads what its customer said to the price; null while nothing was said. */
export function musteriOnayiEtiketi(
  onay: MusteriOnayi | null,
  simdi?: Zaman,
): { ad: string; alt: string; ton: DurumTonu } | null {
  if (!onay) return null
  const alt = `${fmtTry(onay.totalTry)} · ${fmtAn(onay.at, simdi)}`
  if (!onay.valid) {
    return {
      ad: 'Müşterinin eski kararı',
      alt: `${alt} · ücret ya da onay isteği değişti, müşteriye yeniden sorulur`,
      ton: 'neutral',
    }
  }
  return {
    alt,
    ...tablodan(KARARLAR, onay.decision, { ad: 'Müşteri karar verdi', ton: 'neutral' }),
  }
}

const KARARLAR = {
  approved: { ad: 'Müşteri onayladı', ton: 'success' },
  rejected: { ad: 'Müşteri onaylamadı', ton: 'warning' },
} as const
