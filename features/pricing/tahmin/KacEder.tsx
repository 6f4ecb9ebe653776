import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { FIYAT_DURUMU_BASLANGIC, type FiyatDurumu, fiyatKosulu } from '@/domain'
import { useMisafirModeller } from '@/features/market'
import { Bekleme, Metin, Sayfa } from '@/ui'
import { DurumFormu } from '../durum/DurumFormu'
import { SecilenTelefon } from '../secim/SecilenTelefon'
import { TelefonBul } from '../secim/TelefonBul'
import { TahminKarti } from './TahminKarti'

/** Guests learn what shops could pay for their phone. Nothing is kept of it. */
export function KacEder() {
  const params = useLocalSearchParams<{ catalogId?: string }>()
  const [secilen, setSecilen] = useState(params.catalogId)
  const [durum, setDurum] = useState<FiyatDurumu>(FIYAT_DURUMU_BASLANGIC)
  const katalog = useMisafirModeller()

  if (!katalog.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[katalog]} />
      </Sayfa>
    )
  }
  const telefon = katalog.data.items.find(({ catalogId }) => catalogId === secilen)
  if (!telefon) {
    return (
      <TelefonBul
        bosID="kac-bos"
        katalog={katalog.data}
        onek="kac"
        sec={({ catalogId }) => setSecilen(catalogId)}
        sonra="Ardından telefonun durumunu seçin."
      />
    )
  }
  return (
    <Sayfa sorgu>
      <SecilenTelefon
        baslik="Telefon"
        degistir={{ baslik: 'Başka telefon', onPress: () => setSecilen(undefined) }}
        onek="kac"
        telefon={telefon}
      />
      <TahminKarti body={{ catalogId: telefon.catalogId, condition: fiyatKosulu(durum) }} />
      <DurumFormu d={durum} setD={setDurum} turSecimi={false} />
      <Metin tur="dipnot">Bilgi amaçlı tahmindir; girdiğiniz bilgiler kaydedilmez.</Metin>
    </Sayfa>
  )
}
