import { useMemo } from 'react'
import { servisTakvimCumlesi, servisTakvimOzeti } from '@/domain'
import { SatirGrubu } from '@/ui'
import type { AcilanServis } from '../sorgular'

type Props = {
  kayitlar: readonly AcilanServis[]
  simdi: number
  /** Lists only those; none while they are listed. */
  sec?: () => void
}

/** What needs the shop's attention today, in one sentence. */
export function TeslimTakvimi({ kayitlar, simdi, sec }: Props) {
  const cumle = useMemo(
    () => servisTakvimCumlesi(servisTakvimOzeti(kayitlar, simdi)),
    [kayitlar, simdi],
  )
  return (
    <SatirGrubu
      baslik="Teslim takvimi"
      satirlar={[
        cumle !== null && {
          alt: sec && 'Dokunun, yalnız bunlar listelensin',
          baslik: cumle,
          onPress: sec,
          simge: 'clock',
          testID: 'servis-takvim',
        },
      ]}
    />
  )
}
