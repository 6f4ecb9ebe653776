import { useState } from 'react'
import type { SahipGorunumu } from '@/domain'
import { Dugme, duyur, FormHatasi, Kart, Metin, SatirGrubu } from '@/ui'
import { useBaglantiyiKaldir } from './sorgular'

interface Props {
  yer: SahipGorunumu
  /** Leads back to the place's own page. This goes as soon as the place is known to be given up. */
  don: () => void
}

/** Gives up a place that was claimed by mistake, or has been sold. */
export function Baglanti({ yer: { id, name }, don }: Props) {
  const [acik, setAcik] = useState(false)
  const { kaldirma, unut } = useBaglantiyiKaldir(id)
  if (!acik) {
    return (
      <SatirGrubu
        baslik="Bağlantı"
        not="Yanlış dükkânı sahiplendiyseniz ya da dükkânı devrettiyseniz bağlantınızı kaldırın."
        satirlar={[
          {
            baslik: 'Bu dükkânla bağlantımı kaldır',
            onPress: () => setAcik(true),
            simge: 'xmark.circle',
            ton: 'red',
            testID: 'duzenle-baglanti',
          },
        ]}
      />
    )
  }
  const kaldir = () =>
    kaldirma.mutate(undefined, {
      onSuccess() {
        duyur('Bağlantı kaldırıldı')
        don()
        unut()
      },
    })
  return (
    <Kart>
      <Metin>
        {`${name} hesabınızdan ve işletmenizden ayrılır: rozet, düzenleme ve fotoğraflar gider. Sonra yeniden sahiplenebilirsiniz.`}
      </Metin>
      <FormHatasi hata={kaldirma.error} />
      <Dugme
        baslik={kaldirma.isPending ? 'Kaldırılıyor' : 'Bağlantımı kaldır'}
        mesgul={kaldirma.isPending}
        onPress={kaldir}
        testID="duzenle-baglanti-onay"
        tur="yikici"
      />
      <Dugme
        baslik="Vazgeç"
        devreDisi={kaldirma.isPending}
        onPress={() => setAcik(false)}
        tur="sade"
      />
    </Kart>
  )
}
