import { useState } from 'react'
import type { GidenCihazKodu } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { Dugme, FormHatasi, KodAlani, kodTamam, Metin, useKonusuzIs } from '@/ui'

const GONDER_KIMLIGI = { approve: 'onayla-evet', revoke: 'kaldir-evet', reset: 'sifirla-evet' }

export type CihazKoduGirdisi = { challengeId: string; code: string }

type Props = {
  deviceId: string
  action: keyof typeof GONDER_KIMLIGI
  gonderBaslik: string
  yapBaslik: string
  yikici?: boolean
  /** What the code confirms. */
  islem: {
    mutate: (kod: CihazKoduGirdisi) => void
    reset: () => void
    isPending: boolean
    error: Error | null
  }
}

/** Confirms one action on one device with a code that goes to the owner's account. */
export function CihazKodu(props: Props) {
  const { deviceId, action, gonderBaslik, yapBaslik, yikici = false, islem } = props
  const { api } = useOturum()
  const { id } = useIsletme()
  const [giden, setGiden] = useState<GidenCihazKodu>()
  const [kod, setKod] = useState('')
  const gonderim = useKonusuzIs(async () => {
    setGiden(await api.post<GidenCihazKodu>(yol`/shops/${id}/devices/${deviceId}/code`, { action }))
    setKod('')
    // What was wrong with an earlier code no longer matters.
    islem.reset()
  })
  const tur = yikici ? 'yikici' : 'birincil'

  if (!giden) {
    return (
      <>
        <Dugme
          baslik={gonderBaslik}
          yazma={gonderim}
          onPress={() => gonderim.mutate()}
          testID={`${GONDER_KIMLIGI[action]}-${deviceId}`}
          tur={tur}
        />
        <FormHatasi hata={gonderim.error} />
      </>
    )
  }
  return (
    <>
      <Metin testID={`cihaz-kod-gitti-${deviceId}`} tur="ikincil">
        {giden.channel === 'sms'
          ? `Kod ${giden.to} numarasına SMS ile gönderildi. 10 dakika geçerli.`
          : `Kod ${giden.to} adresine e-postayla gönderildi. 10 dakika geçerli.`}
      </Metin>
      <KodAlani
        etiket="Doğrulama kodu"
        onChangeText={setKod}
        testID={`cihaz-kod-${deviceId}`}
        value={kod}
      />
      <FormHatasi hata={islem.error ?? gonderim.error} />
      <Dugme
        baslik={yapBaslik}
        devreDisi={!kodTamam(kod)}
        mesgul={islem.isPending}
        onPress={() => islem.mutate({ challengeId: giden.challengeId, code: kod })}
        testID={`cihaz-kod-tamam-${deviceId}`}
        tur={tur}
      />
      <Dugme
        baslik="Yeni kod gönder"
        devreDisi={islem.isPending}
        yazma={gonderim}
        onPress={() => gonderim.mutate()}
        testID={`cihaz-kod-yeni-${deviceId}`}
        tur="sade"
      />
    </>
  )
}
