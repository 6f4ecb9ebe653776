import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { type Kullanici, useOturum } from '@/session'
import { Dugme, Kart } from '@/ui'
import { EpostaFormu } from '../giris/EpostaFormu'
import type { KodCevabi } from '../giris/iletisim'
import { KodFormu } from '../giris/KodFormu'
import { TelefonFormu } from '../giris/TelefonFormu'

// Adds a second way of signing in. A code that was sent there proves that it is the person's own.

type Props = { kapat: () => void }

export function TelefonEkle({ kapat }: Props) {
  const { api } = useOturum()
  const [numara, setNumara] = useState('')
  const [istek, setIstek] = useState<(KodCevabi & { phone: string }) | null>(null)

  if (istek) {
    const hedef = `${fmtPhone(istek.phone)} numarasına`
    return <KoduOnayla hedef={hedef} istek={istek} kapat={kapat} yol="/me/phone/verify" />
  }
  return (
    <Kart testID="hesap-ekle">
      <TelefonFormu
        autoFocus
        dugmeID="hesap-ekle-gonder"
        gonder={async (phone) => {
          const { challengeId } = await api.post<KodCevabi>('/me/phone', { phone })
          setIstek({ challengeId, phone })
        }}
        ipucu="Numaranıza 6 haneli kod gönderilir. Numara işletmesi olmayan boş bir hesaptaysa o hesap kapanır, numara bu hesaba geçer."
        numara={numara}
        setNumara={setNumara}
        testID="hesap-ekle-deger"
      >
        {(suruyor) => <Vazgec devreDisi={suruyor} kapat={kapat} />}
      </TelefonFormu>
    </Kart>
  )
}

export function EpostaEkle({ kapat }: Props) {
  const { api } = useOturum()
  const [eposta, setEposta] = useState('')
  const [istek, setIstek] = useState<(KodCevabi & { email: string }) | null>(null)

  if (istek) {
    const hedef = `${istek.email} adresine`
    return <KoduOnayla hedef={hedef} istek={istek} kapat={kapat} yol="/me/email/verify" />
  }
  return (
    <Kart testID="hesap-ekle">
      <EpostaFormu
        dugme={{ baslik: 'Kod gönder', suruyor: 'Gönderiliyor', testID: 'hesap-ekle-gonder' }}
        eposta={eposta}
        epostaAlani={{
          autoFocus: true,
          ipucu:
            'Adres işletmesi olmayan boş bir hesaptaysa o hesap kapanır, adres bu hesaba geçer.',
          testID: 'hesap-ekle-deger',
        }}
        gonder={async (email, password) => {
          const { challengeId } = await api.post<KodCevabi>('/me/email', { email, password })
          setIstek({ challengeId, email })
        }}
        setEposta={setEposta}
        sifre="yeni"
        sifreAlani={{
          ipucu: 'E-postayla girerken kullanılır. En az 8 karakter.',
          testID: 'hesap-ekle-sifre',
        }}
      >
        {(suruyor) => <Vazgec devreDisi={suruyor} kapat={kapat} />}
      </EpostaFormu>
    </Kart>
  )
}

function Vazgec({ devreDisi, kapat }: Props & { devreDisi: boolean }) {
  return <Dugme baslik="Vazgeç" devreDisi={devreDisi} onPress={kapat} tur="sade" />
}

type OnayProps = Props & { istek: KodCevabi; hedef: string; yol: string }

function KoduOnayla({ istek, hedef, yol, kapat }: OnayProps) {
  const { api, kullaniciGuncelle } = useOturum()
  return (
    <Kart testID="hesap-ekle-kod">
      <KodFormu
        baslik="Ekle"
        dugmeID="hesap-ekle-onayla"
        etiket="Doğrulama kodu"
        geri={{ baslik: 'Vazgeç', onPress: kapat }}
        gonder={async (code) => {
          const { user } = await api.post<{ user: Kullanici }>(yol, { ...istek, code })
          kullaniciGuncelle(user)
          kapat()
        }}
        hedef={hedef}
        testID="hesap-kod"
      />
    </Kart>
  )
}
