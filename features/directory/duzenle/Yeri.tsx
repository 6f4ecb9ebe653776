import { useState } from 'react'
import type { Konum, SahipGorunumu } from '@/domain'
import { Dugme, FormHatasi, FormSiniri, Grup, Uyari } from '@/ui'
import { IgneSec } from './IgneSec'
import { useSahipIslemleri } from './sorgular'

/** Where the place stands on the map. */
export function Yeri({ yer }: { yer: SahipGorunumu }) {
  const { konum: tasima } = useSahipIslemleri(yer.id)
  const [secilen, setSecilen] = useState<Konum>()
  const { lat, lng } = secilen ?? yer
  const oynadi = lat !== yer.lat || lng !== yer.lng
  return (
    <FormSiniri>
      <Grup
        baslik="Haritadaki yeri"
        not={
          yer.locationSetBy
            ? 'Haritayı kaydırıp iğnenin ucunu kapıya getirin. Taşıdığınız yeri Google güncellemesi değiştirmez.'
            : "Şu an Google'daki iğne gösteriliyor. Yanlışsa haritayı kaydırıp iğnenin ucunu kapıya getirin; adres yazısı değişmez."
        }
      >
        <IgneSec
          lat={lat}
          lng={lng}
          onMove={(yeni) => {
            setSecilen(yeni)
            if (tasima.isSuccess) tasima.reset()
          }}
        />
      </Grup>
      <FormHatasi hata={tasima.error} />
      {tasima.isSuccess && (
        <Uyari baslik="İğne taşındı" simge="checkmark.seal" testID="igne-tasindi" ton="success">
          Müşteriler dükkânınızı haritada yeni yerinde görür.
        </Uyari>
      )}
      {oynadi && (
        <>
          <Dugme
            baslik={tasima.isPending ? 'Kaydediliyor' : 'İğneyi buraya taşı'}
            yazma={tasima}
            onPress={() =>
              tasima.mutate(
                { lat, lng },
                { onSuccess: () => setSecilen((son) => (son === secilen ? undefined : son)) },
              )
            }
            testID="igne-kaydet"
          />
          <Dugme
            baslik="Vazgeç"
            devreDisi={tasima.isPending}
            onPress={() => setSecilen(undefined)}
            testID="igne-vazgec"
            tur="sade"
          />
        </>
      )}
    </FormSiniri>
  )
}
