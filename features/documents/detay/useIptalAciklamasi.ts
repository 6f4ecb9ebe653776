import { iptalAciklamasi, stoktaBul, type TradeDevice } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { type Kagit, topluMu } from '../kagitlar'

/** What is told before a paper is cancelled. `cihazlar` is null where it doesn't open on this phone. */
export function useIptalAciklamasi(kagit: Kagit, cihazlar: readonly TradeDevice[] | null): string {
  const { kind, status } = kagit
  const aranir = kind === 'purchase' && status === 'issued' && cihazlar !== null
  const { data: stok } = useStokCihazlari(aranir)
  const acilan = aranir && stok?.every(({ c }) => c !== null) && stok
  return iptalAciklamasi({
    kind,
    toplu: topluMu(kagit) ? kagit.deviceCount : undefined,
    acik: cihazlar !== null,
    giden: acilan ? cihazlar.filter((cihaz) => !stoktaBul(acilan, cihaz)).length : null,
  })
}
