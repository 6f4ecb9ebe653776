/*
 * Asks for the user's own name before anything about the shop. The text lives in the parent; devam
 * checks it and either goes straight on or saves it to the account first.
 */
import { tekBosluk } from '@/domain'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, Kart, useFormHatalari } from '@/ui'
import { AdAlani } from '../alanlar'
import { useAdKaydi } from '../hesap/useAdKaydi'
import { KayitSayfasi } from './adimlar'

type Props = { ad: string; degistir: (ad: string) => void; ileri: () => void }

export function KisiAdimi({ ad, degistir, ileri }: Props) {
  const { kullanici } = useOturum()
  // ileri is handed over here, which is why the branch in devam that saves doesn't call it.
  const kayit = useAdKaydi(ileri)
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(['name'], kayit.error)

  function devam() {
    // Compared and saved in its normalised form, so a name that differs from the account's only in
    // surplus blanks isn't sent again. One remaining letter gives length 1 and is refused; two
    // pass.
    const yeniAd = tekBosluk(ad)
    if (yeniAd.length < 2) goster({ name: 'Adınızı yazın.' })
    else if (yeniAd === kullanici?.name) ileri()
    else kayit.mutate(yeniAd)
  }
  return (
    <KayitSayfasi adim="ad">
      <Kart>
        <AdAlani
          autoFocus
          hata={hatasi('name')}
          ipucu="Uygulamayı kullanan kişi. Personel listesinde ve servis kayıtlarında görünür."
          onChangeText={(yazilan) => {
            degistir(yazilan)
            degisti('name')
          }}
          onSubmitEditing={devam}
          returnKeyType="next"
          testID="kurulum-ad"
          value={ad}
        />
      </Kart>
      <FormHatasi hata={formHatasi} />
      <Dugme baslik="Devam" yazma={kayit} onPress={devam} testID="kurulum-devam" />
    </KayitSayfasi>
  )
}
