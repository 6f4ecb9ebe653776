/*
 * Decides what a batch form starts from: an empty batch, one kept on this phone, or a cancelled
 * one to be replaced. The last two have to be read first, and the form mounts once its starting
 * values are there.
 */
import { useState } from 'react'
import type { IslemYonu } from '@/domain'
import { useKanal } from '@/features/records'
import { beklenenFotoyuKoy } from '../adimlar'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { Hazirlik, KesimKapisi, useFormIstegi } from '../sihirbaz'
import { kayittanToplu, type TopluBaslangici, topluTaslaklari, yeniToplu } from './formBaslangici'
import { TopluFormu } from './TopluFormu'
import { YerineOku } from './YerineOku'

/** Buys several phones from one person. */
export const BelgeTopluAlim = () => (
  <BelgeKapisi yeni>
    <TopluSihirbaz tur="purchase" />
  </BelgeKapisi>
)

/** Sells several phones to one person. */
export const BelgeTopluSatis = () => (
  <BelgeKapisi yeni>
    <TopluSihirbaz tur="sale" />
  </BelgeKapisi>
)

function TopluSihirbaz({ tur }: { tur: IslemYonu }) {
  const kanal = useKanal()
  const kesildi = useKesildi()
  const { yerine, bekleyen, yeni } = useFormIstegi()
  // Stays null while something must be read first.
  const [baslangic, setBaslangic] = useState(() => (yerine || bekleyen ? null : yeniToplu(tur)))

  function sonraki() {
    yeni()
    setBaslangic(yeniToplu(tur))
  }

  async function oku() {
    const devam = await kayittanToplu(kanal, tur, bekleyen ?? '')
    if (!devam) return null
    // Awaited before the form is shown, for a batch that an earlier attempt did issue.
    if (devam.kesilen) await kesildi(topluTaslaklari(devam.toplu), bekleyen)
    const satirlar = await beklenenFotoyuKoy(devam.toplu.satirlar)
    return { ...devam, toplu: { ...devam.toplu, satirlar } }
  }

  return (
    <KesimKapisi>
      {(bilgi) => {
        // The batch id as key makes the next batch mount a fresh form, with none of the previous
        // one's state.
        const form = (hazir: TopluBaslangici) => (
          <TopluFormu baslangic={hazir} bilgi={bilgi} key={hazir.batchId} yeni={sonraki} />
        )
        // Comes first, so a batch begun by `sonraki` wins over the requests below.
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
  )
}
