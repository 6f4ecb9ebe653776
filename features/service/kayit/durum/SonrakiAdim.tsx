import { servisHedefleri, servisSonrakiAdim } from '@/domain'
import { Dugme } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { DurumFormu } from './DurumFormu'
import type { DurumAkisi } from './useDurumAkisi'

type Props = { kayit: AcilanServis; akis: DurumAkisi }

/** What mostly comes next, with one touch. */
export function SonrakiAdim({ kayit, akis }: Props) {
  const { status, approval } = kayit
  const adim = servisSonrakiAdim(status, approval)
  if (!adim) return null
  const { hedef, etiket } = adim
  // The customer may answer while the form is being filled in.
  const acik = servisHedefleri(status).find((biri) => akis.acikMi(biri, 'adim'))
  return (
    <>
      <Dugme
        baslik={etiket}
        devreDisi={akis.mesgul}
        onPress={() => akis.sec(hedef, 'adim')}
        simge={hedef === 'teslim_edildi' ? 'checkmark.seal' : 'arrow.right.circle'}
        testID="servis-sonraki"
      />
      {acik && <DurumFormu akis={akis} hedef={acik} kayit={kayit} key={acik} />}
    </>
  )
}
