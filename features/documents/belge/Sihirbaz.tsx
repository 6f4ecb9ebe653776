import type { IslemYonu } from '@/domain'
import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi, useFormIstegi } from '../sihirbaz'
import { BelgeFormu } from './BelgeFormu'
import { kayittanDevam, yeniBelge, yerineBelge } from './formBaslangici'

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

/** Issues documents, one after the other. */
function Sihirbaz({ tur }: { tur: IslemYonu }) {
  const kanal = useKanal()
  const kesildi = useKesildi()
  const { sira, bekleyen, yerine, imei, yeni } = useFormIstegi()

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
