import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import type { IslemYonu } from '@/domain'
import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi } from '../sihirbaz'
import { kayittanToplu, type TopluBaslangici, topluTaslaklari, yeniToplu } from './baslangic'
import { TopluFormu } from './TopluFormu'
import { YerineOku } from './YerineOku'

/** Buys several phones from one person. */
export const BelgeTopluAlim = () => <TopluSihirbaz tur="purchase" />

/** Sells several phones to one person. */
export const BelgeTopluSatis = () => <TopluSihirbaz tur="sale" />

function TopluSihirbaz({ tur }: { tur: IslemYonu }) {
  const router = useRouter()
  const kanal = useKanal()
  const kesildi = useKesildi()
  const { yerine, bekleyen } = useLocalSearchParams<{ yerine?: string; bekleyen?: string }>()
  const [baslangic, setBaslangic] = useState(() => (yerine || bekleyen ? null : yeniToplu(tur)))

  function yeni() {
    router.setParams({ bekleyen: undefined, yerine: undefined })
    setBaslangic(yeniToplu(tur))
  }

  async function oku() {
    const devam = await kayittanToplu(kanal, tur, bekleyen ?? '')
    if (devam?.kesilen) await kesildi(topluTaslaklari(devam.toplu), bekleyen)
    return devam
  }

  return (
    <BelgeKapisi yeni>
      <KesimKapisi>
        {(bilgi) => {
          const form = (hazir: TopluBaslangici) => (
            <TopluFormu baslangic={hazir} bilgi={bilgi} key={hazir.batchId} yeni={yeni} />
          )
          if (baslangic) return form(baslangic)
          if (bekleyen)
            return (
              <Hazirlik ilk={() => null} kayitId={bekleyen} oku={oku}>
                {form}
              </Hazirlik>
            )
          return (
            <YerineOku
              id={yerine ?? ''}
              okundu={(eskisi) => setBaslangic(yeniToplu(tur, eskisi ?? undefined))}
              tur={tur}
            />
          )
        }}
      </KesimKapisi>
    </BelgeKapisi>
  )
}
