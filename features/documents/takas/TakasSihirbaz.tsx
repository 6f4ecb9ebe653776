import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi } from '../sihirbaz'
import { kayittanTakas, yeniTakas } from './baslangic'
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
  const router = useRouter()
  const kanal = useKanal()
  const kesildi = useKesildi()
  const { bekleyen } = useLocalSearchParams<{ bekleyen?: string }>()
  const [{ sira, kayitId }, setTakas] = useState({ sira: 0, kayitId: bekleyen })

  async function oku() {
    const devam = await kayittanTakas(kanal, kayitId ?? '')
    if (devam?.kesilen) await kesildi([devam.alim, devam.satis], kayitId)
    return devam
  }

  function yeni() {
    setTakas({ sira: sira + 1, kayitId: undefined })
    router.setParams({ bekleyen: undefined })
  }

  return (
    <KesimKapisi key={sira}>
      {(bilgi) => (
        <Hazirlik ilk={() => (kayitId ? null : yeniTakas())} kayitId={kayitId} oku={oku}>
          {(baslangic) => <TakasFormu baslangic={baslangic} bilgi={bilgi} yeni={yeni} />}
        </Hazirlik>
      )}
    </KesimKapisi>
  )
}
