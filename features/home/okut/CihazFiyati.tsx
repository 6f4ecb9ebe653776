import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  FIYAT_DURUMU_BASLANGIC,
  fiyatKosulu,
  fmtGb,
  hafizaGrupla,
  type ImeiLookup,
  markaModel,
  okutModelSec,
} from '@/domain'
import { useKatalogAra } from '@/features/market'
import { Sonuc } from '@/features/pricing'
import { Metin, Secim } from '@/ui'

/** What the phone is worth, of the model that its IMEI names. Nothing while that can't be told. */
export function CihazFiyati({ tac }: { tac: NonNullable<ImeiLookup['tac']> }) {
  const { brand, model, catalogId } = tac
  const items = useKatalogAra(markaModel(tac)).data?.items
  const [secilen, setSecilen] = useState<string>()
  const grup = useMemo(() => {
    const gruplar = hafizaGrupla(items ?? [])
    const bilinen = gruplar.find(({ satirlar }) => satirlar.some(({ id }) => id === catalogId))
    return bilinen ?? okutModelSec(gruplar, brand, model)
  }, [items, brand, model, catalogId])
  if (!grup) return null

  const bul = (id: string | null | undefined) => grup.satirlar.find((satir) => satir.id === id)
  const satir = bul(secilen) ?? bul(catalogId) ?? grup.satirlar[0]
  if (!satir) return null
  return (
    <View style={{ gap: space[2] }}>
      <Metin role="heading" tur="baslik">
        {`${markaModel(grup)} fiyatı`}
      </Metin>
      {grup.satirlar.length > 1 && (
        <Secim
          sorgu
          deger={satir.id}
          etiket="Hafıza"
          sec={setSecilen}
          secenekler={grup.satirlar.map(({ id, storageGb }) => ({
            id,
            ad: fmtGb(storageGb),
            testID: `cihaz-gb-${storageGb}`,
          }))}
        />
      )}
      <Sonuc body={{ catalogId: satir.id, condition: KUTUSUZ }} />
      <Metin tur="dipnot">
        Temiz, kutusuz, garantisiz ikinci el için öneri; son fiyatı siz verirsiniz.
      </Metin>
    </View>
  )
}

/** Who is asked for a price at the counter seldom has the box. */
const KUTUSUZ = fiyatKosulu({ ...FIYAT_DURUMU_BASLANGIC, kutu: false })
