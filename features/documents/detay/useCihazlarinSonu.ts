import { stoktaBul, type TradeDevice } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { type Kagit, topluMu } from '../kagitlar'

/** What becomes of phones with their paper. Those that were bought may have been sold on since. */
export function useCihazlarinSonu(kagit: Kagit, cihazlar: readonly TradeDevice[]): string {
  const { kind, status } = kagit
  const toplu = topluMu(kagit)
  const alinan = kind === 'purchase' && status === 'issued' && cihazlar.length > 0
  const { data: stok } = useStokCihazlari(alinan)
  const hepsi = toplu ? 'Cihazlar' : 'Cihaz'
  if (kind === 'sale') return `${hepsi} stoğa döner.`
  const acilan = alinan && stok?.every(({ c }) => c !== null) && stok
  const giden = acilan ? cihazlar.filter((cihaz) => !stoktaBul(acilan, cihaz)).length : 0
  if (!giden) return `${hepsi} stoktan çıkar.`
  const duran = cihazlar.length - giden
  const kalan = duran ? ` ${duran > 1 ? 'Diğerleri' : 'Diğeri'} stoktan çıkar.` : ''
  return `${toplu ? `${giden} cihaz` : 'Cihaz'} artık stokta değil; satıldıysa o satış geçerli kalır.${kalan}`
}
