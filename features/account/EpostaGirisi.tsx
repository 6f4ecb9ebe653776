import { useState } from 'react'
import { View } from 'react-native'
import { useOturum } from '@/session'
import { alanHatalari, Dugme, FormHatasi, Metin } from '@/ui'
import { EpostaAlani, SifreAlani, YeniSifreAlani } from './alanlar'
import { type EpostaKodIstegi, EpostaKodu } from './EpostaKodu'
import { epostaOku, type KodCevabi, yeniSifreHatasi } from './iletisim'
import { useAlanSirasi } from './useAlanSirasi'
import { useGir } from './useGir'
import { useIslem } from './useIslem'

type AlanHatalari = { email?: string; password?: string }
type Adres = { eposta: string; setEposta: (eposta: string) => void }

/** Each step is a form of its own: only the address stays from one to the next. */
export function EpostaGirisi() {
  const [eposta, setEposta] = useState('')
  const [adim, setAdim] = useState<'giris' | 'kayit' | 'yenileme'>('giris')
  const [istek, setIstek] = useState<EpostaKodIstegi | null>(null)
  const adres = { eposta, setEposta }

  if (istek) {
    return <EpostaKodu istek={istek} kayit={adim === 'kayit'} vazgec={() => setIstek(null)} />
  }
  if (adim === 'giris') {
    return (
      <SifreyleGiris
        {...adres}
        kaydol={() => setAdim('kayit')}
        sifreYenile={() => setAdim('yenileme')}
      />
    )
  }
  return (
    <KodIste
      {...adres}
      kayit={adim === 'kayit'}
      kodGitti={setIstek}
      vazgec={() => setAdim('giris')}
    />
  )
}

type SifreyleGirisProps = Adres & { kaydol: () => void; sifreYenile: () => void }

function SifreyleGiris({ eposta, setEposta, kaydol, sifreYenile }: SifreyleGirisProps) {
  const gir = useGir()
  const [sifre, setSifre] = useState('')
  const [hatalar, setHatalar] = useState<AlanHatalari>({})

  const giris = useIslem(async () => {
    const { email, hata } = epostaOku(eposta)
    setHatalar({ email: hata, password: sifre ? undefined : 'Şifrenizi girin.' })
    if (email && sifre) await gir('/auth/email/login', { email, password: sifre })
  })
  const { alan } = useAlanSirasi(2, giris.baslat)
  const alanHatasi = { ...hatalar, ...alanHatalari(giris.hata) }

  return (
    <>
      <EpostaAlani
        {...alan(0)}
        hata={alanHatasi.email}
        onChangeText={setEposta}
        testID="eposta"
        value={eposta}
      />
      <SifreAlani
        {...alan(1)}
        hata={alanHatasi.password}
        onChangeText={setSifre}
        testID="sifre"
        value={sifre}
      />
      <FormHatasi hata={giris.hata} />
      <Dugme
        baslik={giris.suruyor ? 'Giriş yapılıyor' : 'Giriş yap'}
        devreDisi={!eposta.trim()}
        mesgul={giris.suruyor}
        onPress={() => giris.baslat()}
        testID="eposta-giris"
      />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly' }}>
        <Dugme
          baslik="Hesap oluştur"
          devreDisi={giris.suruyor}
          onPress={kaydol}
          testID="eposta-kayit"
          tur="sade"
        />
        <Dugme
          baslik="Şifremi unuttum"
          devreDisi={giris.suruyor}
          onPress={sifreYenile}
          testID="eposta-sifre"
          tur="sade"
        />
      </View>
    </>
  )
}

type KodIsteProps = Adres & {
  /** Opens an account; otherwise renews a forgotten password. */
  kayit: boolean
  kodGitti: (istek: EpostaKodIstegi) => void
  vazgec: () => void
}

function KodIste({ eposta, setEposta, kayit, kodGitti, vazgec }: KodIsteProps) {
  const { api } = useOturum()
  const [sifre, setSifre] = useState('')
  const [hatalar, setHatalar] = useState<AlanHatalari>({})

  const kodIste = useIslem(async () => {
    const { email, hata } = epostaOku(eposta)
    const sifreHatasi = kayit ? yeniSifreHatasi(sifre, email) : undefined
    setHatalar({ email: hata, password: sifreHatasi })
    if (!email || sifreHatasi) return
    const { challengeId } = kayit
      ? await api.acik<KodCevabi>('POST', '/auth/email/register', { email, password: sifre })
      : await api.acik<KodCevabi>('POST', '/auth/email/reset', { email })
    kodGitti({ challengeId, email })
  })
  const { alan } = useAlanSirasi(kayit ? 2 : 1, kodIste.baslat)
  const alanHatasi = { ...hatalar, ...alanHatalari(kodIste.hata) }

  return (
    <>
      <Metin tur="ikincil">
        {kayit
          ? 'Telefon numarası gerekmez. Adresinize gelen kodla hesabınız açılır.'
          : 'Adresinize şifre yenileme kodu gönderilir.'}
      </Metin>
      <EpostaAlani
        {...alan(0)}
        hata={alanHatasi.email}
        onChangeText={setEposta}
        testID="eposta"
        value={eposta}
      />
      {kayit && (
        <YeniSifreAlani
          {...alan(1)}
          hata={alanHatasi.password}
          onChangeText={setSifre}
          testID="sifre"
          value={sifre}
        />
      )}
      <FormHatasi hata={kodIste.hata} />
      <Dugme
        baslik={kodIste.suruyor ? 'Gönderiliyor' : 'Kod gönder'}
        devreDisi={!eposta.trim()}
        mesgul={kodIste.suruyor}
        onPress={() => kodIste.baslat()}
        testID="eposta-kod-gonder"
      />
      <Dugme baslik="Girişe dön" devreDisi={kodIste.suruyor} onPress={vazgec} tur="sade" />
    </>
  )
}
