import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { fmtPhone, type Kullanici, tekBosluk } from '@/domain'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, Grup, Kart, Satir, Sayfa, useFormHatalari } from '@/ui'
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
  // Nothing until someone types: so an untouched field follows the account.
  const [yazilan = ad, setYazilan] = useState<string>()
  const kayit = useAdKaydi((kayitli) =>
    // What was typed on meanwhile stays.
    setYazilan((son) => (son && tekBosluk(son) === kayitli ? undefined : son)),
  )
  const { hatasi, formHatasi, degisti: duzeltildi } = useFormHatalari(['name'], kayit.error)
  const yeniAd = tekBosluk(yazilan)
  const degisti = yeniAd !== ad
  const kaydet = () => degisti && kayit.mutate(yeniAd)
  return (
    <Kart testID="hesap-ad">
      <AdAlani
        hata={hatasi('name')}
        ipucu="Personel listesinde ve servis kayıtlarında görünür."
        onChangeText={(yeni) => {
          setYazilan(yeni)
          duzeltildi('name')
        }}
        onSubmitEditing={kaydet}
        returnKeyType="done"
        testID="hesap-ad-alan"
        value={yazilan}
      />
      <FormHatasi hata={formHatasi} />
      {degisti && (
        <Dugme
          baslik="Adı kaydet"
          mesgul={kayit.isPending}
          onPress={kaydet}
          testID="hesap-ad-kaydet"
        />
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
