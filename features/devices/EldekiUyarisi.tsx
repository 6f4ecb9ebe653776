import { type CihazImeileri, fmtDate, stoktaBul } from '@/domain'
import { Uyari } from '@/ui'
import { useStokCihazlari } from './useStokCihazlari'

type Props = { ad?: string; imeiler: CihazImeileri }

/** For a phone that is being bought: the shop may have paid for it already. */
export function EldekiUyarisi({ ad = 'Bu cihaz', imeiler }: Props) {
  const { data } = useStokCihazlari()
  const eldeki = data && stoktaBul(data, imeiler)
  if (!eldeki) return null
  const { acquiredAt } = eldeki.s
  return (
    <Uyari
      baslik={`${ad} zaten elinizde`}
      simge="exclamationmark.triangle"
      testID="alim-zaten-elde"
      ton="warning"
    >
      {`${acquiredAt ? `${fmtDate(acquiredAt)} tarihinde stoğa girmiş. ` : ''}İkinci bir alım belgesi parasını kasadan bir kez daha çıkarır.`}
    </Uyari>
  )
}
