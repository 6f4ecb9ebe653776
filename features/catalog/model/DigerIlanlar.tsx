import { useState } from 'react'
import {
  fmtDate,
  fmtTryKisa,
  hafizaEtiketi,
  renkEsle,
  type SifirIlani,
  type SifirSatiri,
} from '@/domain'
import { useSifirIlanlar } from '@/features/market'
import { Bekleme, Bos, Metin, SatirGrubu, Sayfa, UstSayfa } from '@/ui'
import { tarayicidaAcan } from '../tarayicidaAcan'

/** Leads to everybody who sells the phone; nothing where the cheapest offer is the only one. */
export function DigerIlanlar({ satir }: { satir: SifirSatiri }) {
  const { brand, model, storageGb, modelColors = [] } = satir
  const [acik, setAcik] = useState(false)
  const ilanlar = useSifirIlanlar(satir)
  const { data, isLoadingError, refetch } = ilanlar
  const tekIlan = data && data.items.length < 2
  return (
    <>
      <SatirGrubu
        satirlar={[
          !tekIlan && {
            alt: data
              ? `${data.items.length - 1} ilan daha (mağaza ve pazaryeri satıcıları)`
              : isLoadingError
                ? 'Yüklenemedi, yeniden denemek için dokunun'
                : 'Yükleniyor…',
            baslik: 'Diğer ilanlar',
            onPress: () => (isLoadingError ? void refetch() : setAcik(true)),
            simge: 'list.bullet',
            testID: `sifir-ilanlar-${storageGb}`,
          },
        ]}
      />
      <UstSayfa
        acik={acik}
        alt={`${brand} ${model} · ${hafizaEtiketi(storageGb)}`}
        baslik="Tüm ilanlar"
        kapat={() => setAcik(false)}
        testID="sifir-ilanlar"
      >
        <Sayfa okumalar={[ilanlar]}>
          {data ? (
            <Ilanlar ilanlar={data.items} modelRenkleri={modelColors} />
          ) : (
            <Bekleme okumalar={[ilanlar]} />
          )}
        </Sayfa>
      </UstSayfa>
    </>
  )
}

interface IlanlarProps {
  ilanlar: readonly SifirIlani[]
  modelRenkleri: readonly string[]
}

function Ilanlar({ ilanlar, modelRenkleri }: IlanlarProps) {
  if (!ilanlar.length) {
    return (
      <Bos baslik="İlan yok" simge="storefront" testID="sifir-ilanlar-bos">
        Bu hafızada şu an satış ilanı görmedik.
      </Bos>
    )
  }
  return (
    <SatirGrubu
      not="En ucuzdan. Dokununca ilan açılır; mağazadaki güncel fiyat esastır."
      satirlar={ilanlar.map(({ store, seller, color, priceTry, observedAt, fresh, url }, sira) => ({
        alt: [
          seller && store,
          color && renkEsle(color, modelRenkleri),
          fmtDate(observedAt),
          !fresh && 'eski',
        ]
          .filter(Boolean)
          .join(' · '),
        baslik: seller ?? store,
        onPress: tarayicidaAcan(url),
        sag: <Metin sayi>{fmtTryKisa(priceTry)}</Metin>,
        simge: seller ? 'person.crop.circle' : 'storefront',
        testID: `sifir-ilan-${sira}`,
      }))}
    />
  )
}
