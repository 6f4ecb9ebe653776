import { useLocalSearchParams, useRouter } from 'expo-router'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import type { IslemYonu } from '@/domain'
import { useKanal } from '@/features/records'
import { Bos, HataDurumu, Sayfa, useYazma, Yukleniyor } from '@/ui'
import { BelgeKapisi } from '../BelgeKapisi'
import { useKesildi } from '../kesim'
import { KesimKapisi } from '../sihirbaz'
import { BelgeFormu } from './BelgeFormu'
import { type Baslangic, bekleyendenDevam, yeniBelge, yerineBelge } from './baslangic'

export function BelgeAlim() {
  return (
    <BelgeKapisi>
      <Sihirbaz tur="purchase" />
    </BelgeKapisi>
  )
}

export function BelgeSatis() {
  return (
    <BelgeKapisi>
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
  const [{ sira, istek }, setBelge] = useState({ sira: 0, istek: istekOku(params) })

  function yeni() {
    setBelge({ sira: sira + 1, istek: {} })
    // Or coming back to this address would bring the old document back.
    router.setParams({ bekleyen: undefined, imei: undefined, yerine: undefined })
  }

  return (
    <KesimKapisi key={sira}>
      {(bilgi) => (
        <Baslatici istek={istek} tur={tur}>
          {(baslangic) => <BelgeFormu baslangic={baslangic} bilgi={bilgi} yeni={yeni} />}
        </Baslatici>
      )}
    </KesimKapisi>
  )
}

/** A link may say anything, and the same thing twice. */
function istekOku({ yerine, bekleyen, imei }: Record<string, unknown>): Istek {
  const metin = (deger: unknown) => (typeof deger === 'string' ? deger : undefined)
  return { yerine: metin(yerine), bekleyen: metin(bekleyen), imei: metin(imei) }
}

type BaslaticiProps = {
  tur: IslemYonu
  istek: Istek
  children: (baslangic: Baslangic) => ReactNode
}

/** Gets ready what the document begins with. It is read once: from then on the form has it. */
function Baslatici({ tur, istek: { bekleyen, yerine, imei }, children }: BaslaticiProps) {
  const kanal = useKanal()
  const kesildi = useKesildi()
  const [hazir] = useState(() => (bekleyen || yerine ? null : yeniBelge(tur, imei)))

  const hazirlik = useYazma(async () => {
    if (!bekleyen) return yerineBelge(kanal, tur, yerine ?? '')
    const devam = await bekleyendenDevam(kanal, tur, bekleyen)
    if (devam?.kesilen) await kesildi([devam.taslak], bekleyen)
    return devam
  })
  const basla = useEffectEvent(() => {
    if (!hazir && hazirlik.isIdle) hazirlik.mutate()
  })
  useEffect(() => basla(), [])

  const baslangic = hazir ?? hazirlik.data
  if (baslangic) return children(baslangic)
  return (
    <Sayfa>
      {baslangic === null ? (
        <Bos baslik="Kayıt bulunamadı" simge="tray.and.arrow.up" testID="bekleyen-yok">
          Bekleyen belge bu telefonda yok: gönderilmiş, silinmiş ya da süresi dolmuş olabilir.
        </Bos>
      ) : hazirlik.isError ? (
        <HataDurumu hata={hazirlik.error} yeniden={() => hazirlik.mutate()} />
      ) : (
        <Yukleniyor />
      )}
    </Sayfa>
  )
}
