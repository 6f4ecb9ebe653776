import { useState } from 'react'
import { fmtPhone, type KodCevabi, phoneLocal } from '@/domain'
import { useOturum } from '@/session'
import { KodFormu } from './KodFormu'
import { NumaraFormu } from './NumaraFormu'
import { useGir } from './useGir'
import type { KodBekleyen } from './useYarimKod'

export function TelefonGirisi({ kod, sakla, unut }: KodBekleyen) {
  const { api } = useOturum()
  const gir = useGir()
  const [numara, setNumara] = useState(kod ? phoneLocal(kod.hedef) : '')

  if (kod) {
    const { challengeId, hedef: phone } = kod
    return (
      <KodFormu
        baslik="Giriş yap"
        dugmeID="giris-yap"
        etiket="Giriş kodu"
        geri={{ baslik: 'Numarayı değiştir', onPress: unut }}
        gonder={(code) => gir('/auth/verify', { challengeId, phone, code })}
        hedef={`${fmtPhone(phone)} numarasına`}
        testID="kod"
      />
    )
  }
  return (
    <NumaraFormu
      dugmeID="kod-gonder"
      gonder={async (phone) => {
        const { challengeId } = await api.acik<KodCevabi>('POST', '/auth/otp', { phone })
        sakla({ amac: 'giris', challengeId, hedef: phone })
      }}
      ipucu="Telefonunuza 6 haneli giriş kodu gönderilir."
      numara={numara}
      setNumara={setNumara}
      testID="telefon"
    />
  )
}
