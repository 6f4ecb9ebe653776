import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { type Kullanici, useOturum } from '@/session'
import { alanHatalari, Dugme, FormHatasi, Grup, Kart, Satir, Sayfa } from '@/ui'
import { AdAlani } from '../alanlar'
import { HesapSil } from './HesapSil'
import { EpostaEkle, TelefonEkle } from './IletisimEkle'
import { adDuzelt, useAdKaydi } from './useAdKaydi'

/** Who the account belongs to, how its owner signs in, and the way to delete it. */
export function Hesap() {
  const { kullanici } = useOturum()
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
  const [yazilan, setYazilan] = useState(ad)
  const kayit = useAdKaydi(setYazilan)
  const yeniAd = adDuzelt(yazilan)
  const degisti = yeniAd !== ad
  const kaydet = () => degisti && kayit.mutate(yeniAd)
  return (
    <Kart testID="hesap-ad">
      <AdAlani
        hata={alanHatalari(kayit.error).name}
        ipucu="Personel listesinde ve servis kayıtlarında görünür."
        onChangeText={setYazilan}
        onSubmitEditing={kaydet}
        returnKeyType="done"
        testID="hesap-ad-alan"
        value={yazilan}
      />
      <FormHatasi hata={kayit.error} />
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
  const [eklenen, setEklenen] = useState<'telefon' | 'eposta' | null>(null)
  const kapat = () => setEklenen(null)
  return (
    <>
      <Grup
        baslik="Giriş bilgileri"
        not="İkisi de eklenirse hangisiyle girerseniz girin aynı hesaba girersiniz."
      >
        <Satir
          alt={phone ? 'Telefon' : 'Eklerseniz SMS koduyla da girersiniz'}
          baslik={phone ? fmtPhone(phone) : 'Telefon eklenmedi'}
          onPress={phone ? undefined : () => setEklenen('telefon')}
          simge="iphone"
          testID="hesap-telefon"
        />
        <Satir
          alt={email ? 'E-posta' : 'Eklerseniz e-posta ve şifreyle de girersiniz'}
          baslik={email ?? 'E-posta eklenmedi'}
          onPress={email ? undefined : () => setEklenen('eposta')}
          simge="envelope"
          son
          testID="hesap-eposta"
        />
      </Grup>
      {eklenen === 'telefon' && <TelefonEkle kapat={kapat} />}
      {eklenen === 'eposta' && <EpostaEkle kapat={kapat} />}
    </>
  )
}
