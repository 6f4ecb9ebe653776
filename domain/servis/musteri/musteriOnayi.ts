import { fmtAn, fmtTry } from '../../temel/bicim'
import type { DurumTonu } from '../../temel/etiket'
import { type Gelen, tablodan } from '../../temel/gelen'
import type { Zaman } from '../../temel/istanbul'
import { type ServisDurumu, servisAcik, servisGecisi } from '../durum'
import type { MusteriOnayi } from '../kayit'

/** How the shop reads what its customer said to the price; null while nothing was said. */
export function musteriOnayiEtiketi(
  onay: MusteriOnayi | null,
  durum: Gelen<ServisDurumu>,
  simdi?: Zaman,
): { ad: string; alt: string; ton: DurumTonu } | null {
  if (!onay) return null
  const alt = `${fmtTry(onay.totalTry)} · ${fmtAn(onay.at, simdi)}`
  if (!onay.valid) {
    return {
      ad: 'Müşterinin eski kararı',
      alt: [alt, 'ücret ya da onay isteği değişti', yenidenSorma(durum)]
        .filter(Boolean)
        .join(' · '),
      ton: 'neutral',
    }
  }
  return {
    alt,
    ...tablodan(KARARLAR, onay.decision, { ad: 'Müşteri karar verdi', ton: 'neutral' }),
  }
}

/** Nobody asks the customer again by itself: what the shop has to do for that. */
function yenidenSorma(durum: Gelen<ServisDurumu>): string | null {
  if (durum === 'onay_bekliyor') return 'müşteriye haber verip yeniden sorun'
  if (servisGecisi(durum, 'onay_bekliyor')) {
    return 'yeniden sormak için durumu “Fiyat onayı bekleniyor” yapın'
  }
  return servisAcik(durum) ? 'teslimden önce müşteriyle konuşun' : null
}

const KARARLAR = {
  approved: { ad: 'Müşteri onayladı', ton: 'success' },
  rejected: { ad: 'Müşteri onaylamadı', ton: 'warning' },
} as const
