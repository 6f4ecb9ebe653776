import { useState } from 'react'
import { useOturum } from '@/session'
import { alanHatalari, Dugme, FormHatasi, Kart } from '@/ui'
import { AdAlani } from '../alanlar'
import { adDuzelt, useAdKaydi } from '../hesap/useAdKaydi'
import { KayitSayfasi } from './adimlar'

type Props = { ad: string; degistir: (ad: string) => void; ileri: () => void }

export function KisiAdimi({ ad, degistir, ileri }: Props) {
  const { kullanici } = useOturum()
  const [hata, setHata] = useState<string>()
  const kayit = useAdKaydi(ileri)

  function devam() {
    const yeniAd = adDuzelt(ad)
    if (yeniAd.length < 2) setHata('Adınızı yazın.')
    else if (yeniAd === kullanici?.name) ileri()
    else kayit.mutate(yeniAd)
  }
  return (
    <KayitSayfasi adim="ad">
      <Kart>
        <AdAlani
          autoFocus
          hata={hata ?? alanHatalari(kayit.error).name}
          ipucu="Uygulamayı kullanan kişi. Personel listesinde ve servis kayıtlarında görünür."
          onChangeText={(yazilan) => {
            degistir(yazilan)
            setHata(undefined)
          }}
          onSubmitEditing={devam}
          returnKeyType="next"
          testID="kurulum-ad"
          value={ad}
        />
      </Kart>
      <FormHatasi hata={kayit.error} />
      <Dugme baslik="Devam" mesgul={kayit.isPending} onPress={devam} testID="kurulum-devam" />
    </KayitSayfasi>
  )
}
