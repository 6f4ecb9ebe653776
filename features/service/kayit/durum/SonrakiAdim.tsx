import { servisSonrakiAdim } from '@/domain'
import { Dugme } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { DurumFormu } from './DurumFormu'
import type { DurumAkisi } from './useDurumAkisi'

type Props = { kayit: AcilanServis; akis: DurumAkisi }

/** What mostly comes next, with one touch. */
export function SonrakiAdim({ kayit, akis }: Props) {
  const adim = servisSonrakiAdim(kayit.status)
  if (!adim) return null
  const { hedef, etiket } = adim
  return (
    <>
      <Dugme
        baslik={etiket}
        devreDisi={akis.mesgul}
        onPress={() => akis.sec(hedef, 'adim')}
        simge={hedef === 'teslim_edildi' ? 'checkmark.seal' : 'arrow.right.circle'}
        testID="servis-sonraki"
      />
      {akis.acikMi(hedef, 'adim') && <DurumFormu akis={akis} hedef={hedef} kayit={kayit} />}
    </>
  )
}
