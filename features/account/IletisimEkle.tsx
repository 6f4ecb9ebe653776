import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { type Kullanici, useOturum } from '@/session'
import { alanHatalari, Dugme, FormHatasi, Kart, Metin } from '@/ui'
import { EpostaAlani, KodAlani, kodTamam, TelefonAlani, YeniSifreAlani } from './alanlar'
import { epostaOku, type KodCevabi, telefonOku, yeniSifreHatasi } from './iletisim'
import { useAlanSirasi } from './useAlanSirasi'
import { useIslem } from './useIslem'

// Adds a second way of signing in. A code that was sent there proves that it is the person's own.

type Props = { kapat: () => void }

export function TelefonEkle({ kapat }: Props) {
  const { api } = useOturum()
  const [numara, setNumara] = useState('')
  const [alanHatasi, setAlanHatasi] = useState<string>()
  const [istek, setIstek] = useState<(KodCevabi & { phone: string }) | null>(null)

  const kodIste = useIslem(async () => {
    const { phone, hata } = telefonOku(numara)
    setAlanHatasi(hata)
    if (!phone) return
    const { challengeId } = await api.post<KodCevabi>('/me/phone', { phone })
    setIstek({ challengeId, phone })
  })

  if (istek) {
    return (
      <KoduOnayla
        hedef={`${fmtPhone(istek.phone)} numarasına`}
        istek={istek}
        kapat={kapat}
        yol="/me/phone/verify"
      />
    )
  }
  return (
    <Kart testID="hesap-ekle">
      <TelefonAlani
        autoFocus
        hata={alanHatasi ?? alanHatalari(kodIste.hata).phone}
        ipucu="Numaranıza 6 haneli kod gönderilir. Numara işletmesi olmayan boş bir hesaptaysa o hesap kapanır, numara bu hesaba geçer."
        onChangeText={setNumara}
        onSubmitEditing={() => kodIste.baslat()}
        returnKeyType="go"
        testID="hesap-ekle-deger"
        value={numara}
      />
      <KodIsteDugmeleri bos={!numara.trim()} islem={kodIste} kapat={kapat} />
    </Kart>
  )
}

export function EpostaEkle({ kapat }: Props) {
  const { api } = useOturum()
  const [eposta, setEposta] = useState('')
  const [sifre, setSifre] = useState('')
  const [hatalar, setHatalar] = useState<{ email?: string; password?: string }>({})
  const [istek, setIstek] = useState<(KodCevabi & { email: string }) | null>(null)

  const kodIste = useIslem(async () => {
    const { email, hata } = epostaOku(eposta)
    const sifreHatasi = yeniSifreHatasi(sifre, email)
    setHatalar({ email: hata, password: sifreHatasi })
    if (!email || sifreHatasi) return
    const { challengeId } = await api.post<KodCevabi>('/me/email', { email, password: sifre })
    setIstek({ challengeId, email })
  })
  const { alan } = useAlanSirasi(2, kodIste.baslat)
  const alanHatasi = { ...hatalar, ...alanHatalari(kodIste.hata) }

  if (istek) {
    return (
      <KoduOnayla
        hedef={`${istek.email} adresine`}
        istek={istek}
        kapat={kapat}
        yol="/me/email/verify"
      />
    )
  }
  return (
    <Kart testID="hesap-ekle">
      <EpostaAlani
        {...alan(0)}
        autoFocus
        hata={alanHatasi.email}
        ipucu="Adres işletmesi olmayan boş bir hesaptaysa o hesap kapanır, adres bu hesaba geçer."
        onChangeText={setEposta}
        testID="hesap-ekle-deger"
        value={eposta}
      />
      <YeniSifreAlani
        {...alan(1)}
        hata={alanHatasi.password}
        ipucu="E-postayla girerken kullanılır. En az 8 karakter."
        onChangeText={setSifre}
        testID="hesap-ekle-sifre"
        value={sifre}
      />
      <KodIsteDugmeleri bos={!eposta.trim()} islem={kodIste} kapat={kapat} />
    </Kart>
  )
}

type KodIsteProps = Props & { islem: ReturnType<typeof useIslem<[]>>; bos: boolean }

function KodIsteDugmeleri({ islem, bos, kapat }: KodIsteProps) {
  return (
    <>
      <FormHatasi hata={islem.hata} />
      <Dugme
        baslik={islem.suruyor ? 'Gönderiliyor' : 'Kod gönder'}
        devreDisi={bos}
        mesgul={islem.suruyor}
        onPress={() => islem.baslat()}
        testID="hesap-ekle-gonder"
      />
      <Dugme baslik="Vazgeç" devreDisi={islem.suruyor} onPress={kapat} tur="sade" />
    </>
  )
}

type OnayProps = Props & { istek: KodCevabi; hedef: string; yol: string }

function KoduOnayla({ istek, hedef, yol, kapat }: OnayProps) {
  const { api, kullaniciGuncelle } = useOturum()
  const [kod, setKod] = useState('')
  const onay = useIslem(async () => {
    const { user } = await api.post<{ user: Kullanici }>(yol, { ...istek, code: kod })
    kullaniciGuncelle(user)
    kapat()
  })
  const onayla = () => kodTamam(kod) && onay.baslat()
  return (
    <Kart testID="hesap-ekle-kod">
      <Metin tur="ikincil">{hedef} gelen 6 haneli kodu girin.</Metin>
      <KodAlani
        etiket="Doğrulama kodu"
        onChangeText={setKod}
        onSubmitEditing={onayla}
        returnKeyType="go"
        testID="hesap-kod"
        value={kod}
      />
      <FormHatasi hata={onay.hata} />
      <Dugme
        baslik={onay.suruyor ? 'Doğrulanıyor' : 'Ekle'}
        devreDisi={!kodTamam(kod)}
        mesgul={onay.suruyor}
        onPress={onayla}
        testID="hesap-ekle-onayla"
      />
      <Dugme baslik="Vazgeç" devreDisi={onay.suruyor} onPress={kapat} tur="sade" />
    </Kart>
  )
}
