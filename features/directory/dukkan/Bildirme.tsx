import { useState } from 'react'
import { PLACE_REPORT_LABELS, PLACE_REPORT_REASONS } from '@/contract/metinler'
import { Dugme, FormHatasi, SatirGrubu, Uyari, Yukleniyor } from '@/ui'
import { useDukkanIslemleri } from '../sorgular'

/** Anybody may say that a record is wrong or unwanted, without an account. */
export function Bildirme({ yerId }: { yerId: string }) {
  const [acik, setAcik] = useState(false)
  const { bildir } = useDukkanIslemleri(yerId)
  if (bildir.isSuccess) {
    return (
      <Uyari baslik="Teşekkürler" simge="checkmark.circle" testID="bildirildi" ton="success">
        İletiniz incelemeye alındı.
      </Uyari>
    )
  }
  if (bildir.isPending) return <Yukleniyor />
  if (!acik) {
    return (
      <Dugme
        baslik="Bilgi yanlış / kaldırılsın"
        onPress={() => setAcik(true)}
        simge="flag"
        testID="dukkan-bildir"
        tur="sade"
      />
    )
  }
  return (
    <>
      <SatirGrubu
        baslik="Bu kayıtta sorun mu var?"
        satirlar={PLACE_REPORT_REASONS.map((neden) => ({
          baslik: PLACE_REPORT_LABELS[neden],
          onPress: () => bildir.mutate(neden),
          testID: `bildir-${neden}`,
        }))}
      />
      <FormHatasi hata={bildir.error} />
    </>
  )
}
