import { useState } from 'react'
import type { SimgeAdi, Ton } from '@/design'
import { anaGrupla } from '@/domain'
import { type EkranYolu, useAcikYol, useGit } from '@/shell'
import { Grup, Satir, SatirGrubu, Sayfa } from '@/ui'
import { Kilitli } from '../ana/Kilitli'
import { OnayRozeti } from '../ana/OnayRozeti'
import { type AnaIs, grupAdi } from '../anaIsler/isListesi'
import { useAnaIsler } from '../anaIsler/useAnaIsler'

type RafSatiri = { yol: EkranYolu; baslik: string; alt?: string; simge: SimgeAdi; ton: Ton }

const RAFLAR: readonly { baslik: string; satirlar: readonly RafSatiri[] }[] = [
  {
    baslik: 'Raf',
    satirlar: [
      {
        yol: '/elimdeki-cihazlar',
        baslik: 'Elimdeki cihazlar',
        alt: 'Stoktaki cihazlar, etiket, ilan',
        simge: 'iphone',
        ton: 'blue',
      },
      {
        yol: '/stok',
        baslik: 'Aksesuar stoku',
        alt: 'Ürünler ve adet',
        simge: 'shippingbox',
        ton: 'brown',
      },
      {
        yol: '/tamir-fiyat',
        baslik: 'Tamir fiyat listesi',
        alt: 'Model ve işleme göre ücret',
        simge: 'list.bullet',
        ton: 'orange',
      },
      {
        yol: '/fiyat/sifir',
        baslik: 'Sıfır fiyatlar',
        alt: 'Mağazalardaki sıfır fiyatı',
        simge: 'turkishlirasign.circle',
        ton: 'red',
      },
      {
        yol: '/fiyat',
        baslik: 'İkinci el fiyat sor',
        alt: 'Alış ve satış aralığı',
        simge: 'turkishlirasign.circle',
        ton: 'red',
      },
    ],
  },
  {
    baslik: 'Vitrin',
    satirlar: [
      {
        yol: '/harita',
        baslik: 'Haritada dükkânlar',
        alt: 'Dükkânınız müşteriye böyle görünür',
        simge: 'map',
        ton: 'teal',
      },
      { yol: '/ayarlar/davet', baslik: 'Müşteri daveti', simge: 'person.2', ton: 'purple' },
      { yol: '/ayarlar/reklam', baslik: 'Reklam kredisi', simge: 'star', ton: 'yellow' },
    ],
  },
  {
    baslik: 'Dükkân',
    satirlar: [
      {
        yol: '/ayarlar/isletme',
        baslik: 'İşletme bilgileri',
        alt: 'Ad, adres, logo, yaptığınız işler',
        simge: 'building.2',
        ton: 'gray',
      },
      {
        yol: '/ayarlar/personel',
        baslik: 'Ekip',
        alt: 'Personel ve izinler',
        simge: 'person.2',
        ton: 'gray',
      },
      {
        yol: '/ayarlar/moduller',
        baslik: 'Modüller',
        alt: 'Özellik aç / kapat',
        simge: 'square.grid.2x2.fill',
        ton: 'gray',
      },
      {
        yol: '/ayarlar/tum',
        baslik: 'Ayarlar',
        alt: 'Yazıcı, bildirim, kilit, görünüm, hesap',
        simge: 'gearshape',
        ton: 'gray',
      },
    ],
  },
]

/** The shop page of the new layout: its shelves, its settings and the way to every job. */
export function Dukkanim() {
  const { isler, ac } = useAnaIsler()
  const acikYol = useAcikYol()
  const git = useGit()

  function rafAc(yol: EkranYolu) {
    // Opened as a job, so that it counts among the most used ones.
    const is = isler.find((is) => is.yol === yol)
    if (is) ac(is)
    else git(yol)
  }
  return (
    <Sayfa>
      <OnayRozeti />
      {RAFLAR.map(({ baslik, satirlar }) => (
        <SatirGrubu
          baslik={baslik}
          key={baslik}
          satirlar={satirlar
            .filter(({ yol }) => acikYol(yol))
            .map(({ yol, ...satir }) => ({
              ...satir,
              onPress: () => rafAc(yol),
              testID: `dukkan-${yol.slice(1).replaceAll('/', '-')}`,
            }))}
        />
      ))}
      <TumOzellikler ac={ac} isler={isler} />
      <Kilitli />
    </Sayfa>
  )
}

function TumOzellikler({ isler, ac }: { isler: AnaIs[]; ac: (is: AnaIs) => void }) {
  const [acik, setAcik] = useState(false)
  if (!isler.length) return null
  return (
    <>
      <Grup>
        <Satir
          acilir={acik}
          alt={`${isler.length} iş, gruplu`}
          baslik="Tüm özellikler"
          onPress={() => setAcik(!acik)}
          simge="square.grid.2x2.fill"
          son
          testID="dukkan-tumu"
          ton="gray"
        />
      </Grup>
      {acik &&
        anaGrupla(isler).map(({ grup, isler }) => (
          <SatirGrubu
            baslik={grupAdi(grup)}
            key={grup}
            satirlar={isler.map((is) => ({
              alt: is.alt,
              baslik: is.baslik,
              onPress: () => ac(is),
              simge: is.simge,
              testID: `dukkan-is-${is.id}`,
              ton: is.ton,
            }))}
          />
        ))}
    </>
  )
}
