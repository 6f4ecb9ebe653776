import { Fragment } from 'react'
import { SERVIS_DURUM_ADI, servisHedefleri } from '@/domain'
import { Grup, Satir } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { DurumFormu } from './DurumFormu'
import type { DurumAkisi } from './useDurumAkisi'

type Props = { kayit: AcilanServis; akis: DurumAkisi }

/** Every way that is open to a repair. */
export function DurumuDegistir({ kayit, akis }: Props) {
  const hedefler = servisHedefleri(kayit.status)
  if (!hedefler.length) return null
  return (
    <Grup baslik="Durumu değiştir">
      {hedefler.map((hedef, sira) => {
        const acik = akis.acikMi(hedef, 'liste')
        return (
          <Fragment key={hedef}>
            <Satir
              acilir={acik}
              baslik={SERVIS_DURUM_ADI[hedef]}
              devreDisi={akis.mesgul}
              onPress={() => akis.sec(hedef, 'liste')}
              son={acik || sira === hedefler.length - 1}
              testID={`durum-${hedef}`}
            />
            {acik && <DurumFormu akis={akis} hedef={hedef} kayit={kayit} />}
          </Fragment>
        )
      })}
    </Grup>
  )
}
