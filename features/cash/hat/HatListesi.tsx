import { useState } from 'react'
import type { HatKaydi } from '@/domain'
import { Alan, Dugme, duyur, FormHatasi, Grup, Kart, Satir } from '@/ui'
import { type HatListesi as Liste, useHatKatalogYaz } from './sorgular'

interface Props {
  baslik: string
  kind: Liste
  kayitlar: readonly HatKaydi[]
}

const YENI: Readonly<Record<Liste, string>> = { operator: 'Yeni operatör', kind: 'Yeni işlem' }
const EN_KISA_AD = 2

/** The shop's operators, or its kinds of sale. */
export function HatListesi({ baslik, kind, kayitlar }: Props) {
  const kayit = useHatKatalogYaz()
  const [yazilan, setYazilan] = useState('')
  const ad = yazilan.trim()
  const eklenir = ad.length >= EN_KISA_AD

  const yaz: typeof kayit.mutate = (yazilacak) =>
    kayit.mutate(yazilacak, {
      onSuccess: () => {
        setYazilan('')
        duyur(`${yazilacak.name} kaydedildi`)
      },
    })
  const ekle = () => eklenir && yaz({ kind, name: ad })
  return (
    <>
      <Grup baslik={baslik} not="Kapatılan listeden çıkar, eski satışlarda adı kalır.">
        {kayitlar.map((satir, sira) => (
          <Satir
            alt={satir.active ? undefined : 'Kapalı'}
            baslik={satir.name}
            key={satir.id}
            sag={
              <Dugme
                baslik={satir.active ? 'Kapat' : 'Aç'}
                devreDisi={kayit.isPending}
                onPress={() => yaz({ kind, ...satir, active: !satir.active })}
                testID={`hat-liste-${kind}-${sira}`}
                tur="sade"
              />
            }
            son={sira === kayitlar.length - 1}
          />
        ))}
      </Grup>
      <Kart>
        <Alan
          etiket={YENI[kind]}
          maxLength={60}
          onChangeText={setYazilan}
          onSubmitEditing={ekle}
          returnKeyType="done"
          testID={`hat-liste-${kind}-ad`}
          value={yazilan}
        />
        <FormHatasi hata={kayit.error} />
        <Dugme
          baslik="Ekle"
          devreDisi={!eklenir}
          mesgul={kayit.isPending}
          onPress={ekle}
          testID={`hat-liste-${kind}-ekle`}
          tur="ikincil"
        />
      </Kart>
    </>
  )
}
