import { useState } from 'react'
import { fmtPhone, type KodCevabi } from '@/domain'
import { useOturum } from '@/session'
import { KodFormu } from './KodFormu'
import { NumaraFormu } from './NumaraFormu'
import { useGir } from './useGir'

export function TelefonGirisi() {
  const { api } = useOturum()
  const gir = useGir()
  const [numara, setNumara] = useState('')
  const [istek, setIstek] = useState<(KodCevabi & { phone: string }) | null>(null)

  if (istek) {
    return (
      <KodFormu
        baslik="Giriş yap"
        dugmeID="giris-yap"
        etiket="Giriş kodu"
        geri={{ baslik: 'Numarayı değiştir', onPress: () => setIstek(null) }}
        gonder={(code) => gir('/auth/verify', { ...istek, code })}
        hedef={`${fmtPhone(istek.phone)} numarasına`}
        testID="kod"
      />
    )
  }
  return (
    <NumaraFormu
      dugmeID="kod-gonder"
      gonder={async (phone) => {
        const { challengeId } = await api.acik<KodCevabi>('POST', '/auth/otp', { phone })
        setIstek({ challengeId, phone })
      }}
      ipucu="Telefonunuza 6 haneli giriş kodu gönderilir."
      numara={numara}
      setNumara={setNumara}
      testID="telefon"
    />
  )
}
