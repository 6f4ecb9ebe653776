import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import type { IslemYonu } from '@/domain'
import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi } from '../sihirbaz'
import { BelgeFormu } from './BelgeFormu'
import { kayittanDevam, yeniBelge, yerineBelge } from './baslangic'

export function BelgeAlim() {
  return (
    <BelgeKapisi yeni>
      <Sihirbaz tur="purchase" />
    </BelgeKapisi>
  )
}

export function BelgeSatis() {
  return (
    <BelgeKapisi yeni>
      <Sihirbaz tur="sale" />
    </BelgeKapisi>
  )
}

type Istek = {
  /** A cancelled document to be written anew. */
  yerine?: string
  /** One that waits on this phone. */
  bekleyen?: string
  /** A phone that another screen has read. */
  imei?: string
}

/** Issues documents, one after the other. */
function Sihirbaz({ tur }: { tur: IslemYonu }) {
  const router = useRouter()
  const params = useLocalSearchParams()
  const kanal = useKanal()
  const kesildi = useKesildi()
  const [{ sira, istek }, setBelge] = useState({ sira: 0, istek: istekOku(params) })
  const { bekleyen, yerine, imei } = istek

  function yeni() {
    setBelge({ sira: sira + 1, istek: {} })
    // Or coming back to this address would bring the old document back.
    router.setParams({ bekleyen: undefined, imei: undefined, yerine: undefined })
  }

  async function oku() {
    if (!bekleyen) return yerineBelge(kanal, tur, yerine ?? '')
    const devam = await kayittanDevam(kanal, tur, bekleyen)
    if (devam?.kesilen) await kesildi([devam.taslak], bekleyen)
    return devam
  }

  return (
    <KesimKapisi key={sira}>
      {(bilgi) => (
        <Hazirlik
          ilk={() => (bekleyen || yerine ? null : yeniBelge(tur, imei))}
          kayitId={bekleyen}
          oku={oku}
        >
          {(baslangic) => <BelgeFormu baslangic={baslangic} bilgi={bilgi} yeni={yeni} />}
        </Hazirlik>
      )}
    </KesimKapisi>
  )
}

/** A link may say anything, and the same thing twice. */
function istekOku({ yerine, bekleyen, imei }: Record<string, unknown>): Istek {
  const metin = (deger: unknown) => (typeof deger === 'string' ? deger : undefined)
  return { yerine: metin(yerine), bekleyen: metin(bekleyen), imei: metin(imei) }
}
