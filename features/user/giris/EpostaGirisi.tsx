import { useState } from 'react'
import { View } from 'react-native'
import type { KodCevabi } from '@/domain'
import { useOturum } from '@/session'
import { Dugme, Metin } from '@/ui'
import { EpostaFormu } from './EpostaFormu'
import { EpostaKodu } from './EpostaKodu'
import { useGir } from './useGir'
import type { KodAmaci, KodBekleyen, YarimKod } from './useYarimKod'

type Adres = { eposta: string; setEposta: (eposta: string) => void }

/** Each step is a form of its own: only the address stays from one to the next. */
export function EpostaGirisi({ kod, sakla, unut }: KodBekleyen) {
  const [eposta, setEposta] = useState(kod?.hedef ?? '')
  const [adim, setAdim] = useState(kod?.amac ?? 'giris')
  const adres = { eposta, setEposta }

  if (kod) return <EpostaKodu istek={kod} vazgec={unut} />
  if (adim === 'giris') {
    return (
      <SifreyleGiris
        {...adres}
        kaydol={() => setAdim('kayit')}
        sifreYenile={() => setAdim('yenileme')}
      />
    )
  }
  return <KodIste {...adres} kodGitti={sakla} amac={adim} vazgec={() => setAdim('giris')} />
}

type SifreyleGirisProps = Adres & { kaydol: () => void; sifreYenile: () => void }

function SifreyleGiris({ kaydol, sifreYenile, ...adres }: SifreyleGirisProps) {
  const gir = useGir()
  return (
    <EpostaFormu
      {...adres}
      dugme={{ baslik: 'Giriş yap', suruyor: 'Giriş yapılıyor', testID: 'eposta-giris' }}
      gonder={(email, password) => gir('/auth/email/login', { email, password })}
      sifre="kendi"
    >
      {(suruyor) => (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly' }}>
          <Dugme
            baslik="Hesap oluştur"
            devreDisi={suruyor}
            onPress={kaydol}
            testID="eposta-kayit"
            tur="sade"
          />
          <Dugme
            baslik="Şifremi unuttum"
            devreDisi={suruyor}
            onPress={sifreYenile}
            testID="eposta-sifre"
            tur="sade"
          />
        </View>
      )}
    </EpostaFormu>
  )
}

type KodIsteProps = Adres & {
  amac: KodAmaci
  kodGitti: (istek: YarimKod) => void
  vazgec: () => void
}

function KodIste({ amac, kodGitti, vazgec, ...adres }: KodIsteProps) {
  const { api } = useOturum()
  const kayit = amac === 'kayit'
  return (
    <>
      <Metin tur="ikincil">
        {kayit
          ? 'Telefon numarası gerekmez. Adresinize gelen kodla hesabınız açılır.'
          : 'Adresinize şifre yenileme kodu gönderilir.'}
      </Metin>
      <EpostaFormu
        {...adres}
        dugme={{ baslik: 'Kod gönder', suruyor: 'Gönderiliyor', testID: 'eposta-kod-gonder' }}
        gonder={async (email, password) => {
          const { challengeId } = kayit
            ? await api.acik<KodCevabi>('POST', '/auth/email/register', { email, password })
            : await api.acik<KodCevabi>('POST', '/auth/email/reset', { email })
          kodGitti({ amac, challengeId, hedef: email })
        }}
        sifre={kayit ? 'yeni' : undefined}
      >
        {(suruyor) => <Dugme baslik="Girişe dön" devreDisi={suruyor} onPress={vazgec} tur="sade" />}
      </EpostaFormu>
    </>
  )
}
