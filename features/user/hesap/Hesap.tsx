import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { fmtPhone, type Kullanici, tekBosluk } from '@/domain'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, Grup, Kart, Satir, Sayfa, useFormHatalari, useKayitliForm } from '@/ui'
import { AdAlani } from '../alanlar'
import { useKodEkrani } from '../giris/useYarimKod'
import { HesapSil } from './HesapSil'
import { EpostaEkle, TelefonEkle } from './IletisimEkle'
import { useAdKaydi } from './useAdKaydi'

/** Who the account belongs to, how its owner signs in, and the way to delete it. */
export function Hesap() {
  const { kullanici, kullaniciTazele } = useOturum()
  // Another phone of theirs may have added a number meanwhile. What can't be asked stays as it is.
  useFocusEffect(useCallback(() => void kullaniciTazele().catch(() => {}), [kullaniciTazele]))
  return (
    <Sayfa>
      {kullanici && (
        <>
          <AdKarti ad={kullanici.name ?? ''} />
          <GirisBilgileri kullanici={kullanici} />
          <HesapSil />
        </>
      )}
    </Sayfa>
  )
}

function AdKarti({ ad }: { ad: string }) {
  const kayit = useAdKaydi()
  const { form, degisti, degistir, kaydedildi } = useKayitliForm({ ad }, { error: kayit.error })
  const { hatasi, formHatasi, degisti: duzeltildi } = useFormHatalari(['name'], kayit.error)
  const kaydet = () =>
    degisti && kayit.mutate(tekBosluk(form.ad), { onSuccess: () => kaydedildi(form) })
  return (
    <Kart testID="hesap-ad">
      <AdAlani
        hata={hatasi('name')}
        ipucu="Personel listesinde ve servis kayıtlarında görünür."
        kayitli={ad}
        onChangeText={(yeni) => {
          degistir({ ad: yeni })
          duzeltildi('name')
        }}
        onSubmitEditing={kaydet}
        returnKeyType="done"
        testID="hesap-ad-alan"
        value={form.ad}
      />
      <FormHatasi hata={formHatasi} />
      {degisti && (
        <Dugme baslik="Adı kaydet" yazma={kayit} onPress={kaydet} testID="hesap-ad-kaydet" />
      )}
    </Kart>
  )
}

function GirisBilgileri({ kullanici: { phone, email } }: { kullanici: Kullanici }) {
  const bekleyen = useKodEkrani()
  const [acilan, setAcilan] = useState<'phone' | 'email' | null>(null)
  const eklenen = bekleyen.kod?.amac ?? acilan
  function ac(yeni: typeof acilan) {
    if (yeni !== eklenen) bekleyen.unut()
    setAcilan(yeni)
  }
  const ekleme = { bekleyen, kapat: () => ac(null) }
  return (
    <>
      <Grup
        baslik="Giriş bilgileri"
        not="İkisi de eklenirse hangisiyle girerseniz girin aynı hesaba girersiniz."
      >
        <Satir
          alt={phone ? 'Telefon' : 'Eklerseniz SMS koduyla da girersiniz'}
          baslik={phone ? fmtPhone(phone) : 'Telefon eklenmedi'}
          onPress={phone ? undefined : () => ac('phone')}
          simge="iphone"
          testID="hesap-telefon"
        />
        <Satir
          alt={email ? 'E-posta' : 'Eklerseniz e-posta ve şifreyle de girersiniz'}
          baslik={email ?? 'E-posta eklenmedi'}
          onPress={email ? undefined : () => ac('email')}
          simge="envelope"
          son
          testID="hesap-eposta"
        />
      </Grup>
      {eklenen === 'phone' && <TelefonEkle {...ekleme} />}
      {eklenen === 'email' && <EpostaEkle {...ekleme} />}
    </>
  )
}
