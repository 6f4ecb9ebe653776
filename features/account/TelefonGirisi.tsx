import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, Metin } from '@/ui'
import { KodAlani, kodTamam, TelefonAlani } from './alanlar'
import { type KodCevabi, telefonOku } from './iletisim'
import { useGir } from './useGir'
import { useIslem } from './useIslem'

type KodIstegi = KodCevabi & { phone: string }

export function TelefonGirisi() {
  const { api } = useOturum()
  const [numara, setNumara] = useState('')
  const [alanHatasi, setAlanHatasi] = useState<string>()
  const [istek, setIstek] = useState<KodIstegi | null>(null)

  const kodIste = useIslem(async () => {
    const { phone, hata } = telefonOku(numara)
    setAlanHatasi(hata)
    if (!phone) return
    const { challengeId } = await api.acik<KodCevabi>('POST', '/auth/otp', { phone })
    setIstek({ challengeId, phone })
  })

  if (istek) return <TelefonKodu istek={istek} vazgec={() => setIstek(null)} />
  return (
    <>
      <TelefonAlani
        hata={alanHatasi}
        ipucu="Telefonunuza 6 haneli giriş kodu gönderilir."
        onChangeText={setNumara}
        onSubmitEditing={() => kodIste.baslat()}
        returnKeyType="go"
        testID="telefon"
        value={numara}
      />
      <FormHatasi hata={kodIste.hata} />
      <Dugme
        baslik={kodIste.suruyor ? 'Gönderiliyor' : 'Kod gönder'}
        devreDisi={!numara.trim()}
        mesgul={kodIste.suruyor}
        onPress={() => kodIste.baslat()}
        testID="kod-gonder"
      />
    </>
  )
}

function TelefonKodu({ istek, vazgec }: { istek: KodIstegi; vazgec: () => void }) {
  const gir = useGir()
  const [kod, setKod] = useState('')
  const giris = useIslem(() => gir('/auth/verify', { ...istek, code: kod }))
  return (
    <>
      <Metin tur="ikincil">{fmtPhone(istek.phone)} numarasına gelen 6 haneli kodu girin.</Metin>
      <KodAlani
        etiket="Giriş kodu"
        onChangeText={setKod}
        onSubmitEditing={() => kodTamam(kod) && giris.baslat()}
        returnKeyType="go"
        testID="kod"
        value={kod}
      />
      <FormHatasi hata={giris.hata} />
      <Dugme
        baslik={giris.suruyor ? 'Doğrulanıyor' : 'Giriş yap'}
        devreDisi={!kodTamam(kod)}
        mesgul={giris.suruyor}
        onPress={() => giris.baslat()}
        testID="giris-yap"
      />
      <Dugme baslik="Numarayı değiştir" devreDisi={giris.suruyor} onPress={vazgec} tur="sade" />
    </>
  )
}
