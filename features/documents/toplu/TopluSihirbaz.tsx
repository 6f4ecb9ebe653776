import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import { bosToplu, type IslemYonu } from '@/domain'
import { BelgeKapisi } from '../BelgeKapisi'
import { KesimKapisi } from '../sihirbaz'
import { type TopluBaslangici, TopluFormu } from './TopluFormu'
import { YerineOku } from './YerineOku'

/** Buys several phones from one person. */
export const BelgeTopluAlim = () => <TopluSihirbaz tur="purchase" />

/** Sells several phones to one person. */
export const BelgeTopluSatis = () => <TopluSihirbaz tur="sale" />

function TopluSihirbaz({ tur }: { tur: IslemYonu }) {
  const router = useRouter()
  const { yerine } = useLocalSearchParams<{ yerine?: string }>()
  const bos = (): TopluBaslangici => ({ batchId: yeniKimlik(), toplu: bosToplu(tur) })
  const [baslangic, setBaslangic] = useState(yerine ? null : bos)

  return (
    <BelgeKapisi>
      <KesimKapisi>
        {(bilgi) =>
          baslangic ? (
            <TopluFormu
              baslangic={baslangic}
              bilgi={bilgi}
              key={baslangic.batchId}
              yeni={() => {
                router.setParams({ yerine: undefined })
                setBaslangic(bos)
              }}
            />
          ) : (
            <YerineOku
              id={yerine ?? ''}
              okundu={(toplu) => setBaslangic({ ...bos(), ...toplu })}
              tur={tur}
            />
          )
        }
      </KesimKapisi>
    </BelgeKapisi>
  )
}
