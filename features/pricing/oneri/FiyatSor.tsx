import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { type CatalogEntry, FIYAT_DURUMU_BASLANGIC, type FiyatDurumu, fiyatKosulu } from '@/domain'
import { modelSayfasi, telefonYigini } from '@/features/market'
import { useGit } from '@/shell'
import { Metin, Sayfa } from '@/ui'
import { DurumFormu } from '../durum/DurumFormu'
import { SecilenTelefon } from '../secim/SecilenTelefon'
import { ModelAra } from './ModelAra'
import { Sonuc } from './Sonuc'

type Params = { catalogId?: string; marka?: string; model?: string; gb?: string; ara?: string }

/** A shop asks what a phone is worth. Nothing is kept of it. */
export function FiyatSor() {
  const git = useGit()
  const params = useLocalSearchParams<Params>()
  const [telefon, setTelefon] = useState(() => acilanTelefon(params))
  const [ara, setAra] = useState(params.ara ?? '')
  const [durum, setDurum] = useState<FiyatDurumu>(FIYAT_DURUMU_BASLANGIC)

  if (!telefon) {
    return (
      <ModelAra
        ara={ara}
        sec={(secilen) => {
          setTelefon(secilen)
          setAra('')
        }}
        setAra={setAra}
      />
    )
  }
  const { storageGb: gb } = telefon
  return (
    <Sayfa sorgu>
      <SecilenTelefon
        baslik="Model"
        degistir={{ baslik: 'Başka model', onPress: () => setTelefon(null) }}
        onek="fiyat"
        ozellik={() =>
          git(modelSayfasi(telefonYigini('/fiyat'), telefon, { gb, bolum: 'ozellik' }))
        }
        telefon={telefon}
      />
      <Sonuc body={{ catalogId: telefon.id, condition: fiyatKosulu(durum) }} />
      <DurumFormu d={durum} setD={setDurum} />
      <Metin tur="dipnot">
        Öneri bilgi amaçlıdır; son fiyatı siz verirsiniz. Belge kesmek için Belgeler sekmesini
        kullanın.
      </Metin>
    </Sayfa>
  )
}

type SorulanTelefon = Pick<CatalogEntry, 'id' | 'brand' | 'model' | 'storageGb'>

/** The phone that another screen asks about. */
function acilanTelefon({ catalogId, marka, model, gb }: Params): SorulanTelefon | null {
  if (!catalogId || !marka || !model) return null
  return { id: catalogId, brand: marka, model, storageGb: Number(gb) || 0 }
}
