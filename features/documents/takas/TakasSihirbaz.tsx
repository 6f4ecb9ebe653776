import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi, useFormIstegi } from '../sihirbaz'
import { kayittanTakas, yeniTakas } from './formBaslangici'
import { TakasFormu } from './TakasFormu'

/** The customer gives one phone and takes another. */
export function BelgeTakas() {
  return (
    <BelgeKapisi yeni>
      <TakasSihirbaz />
    </BelgeKapisi>
  )
}

/** Issues trade-ins, one after the other. */
function TakasSihirbaz() {
  const kanal = useKanal()
  const kesildi = useKesildi()
  const { sira, bekleyen, yeni } = useFormIstegi()

  async function oku() {
    const devam = await kayittanTakas(kanal, bekleyen ?? '')
    if (devam?.kesilen) await kesildi([devam.alim, devam.satis], bekleyen)
    return devam
  }

  return (
    <KesimKapisi key={sira}>
      {(bilgi) => (
        <Hazirlik ilk={() => (bekleyen ? null : yeniTakas())} kayitId={bekleyen} oku={oku}>
          {(baslangic) => <TakasFormu baslangic={baslangic} bilgi={bilgi} yeni={yeni} />}
        </Hazirlik>
      )}
    </KesimKapisi>
  )
}
