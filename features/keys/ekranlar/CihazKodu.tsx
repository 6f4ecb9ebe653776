import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { font } from '@/design'
import { useIsletme, useOturum, yol } from '@/session'
import { Alan, Dugme, FormHatasi, Metin } from '@/ui'

const KOD_BOYU = 6

const GONDER_KIMLIGI = { approve: 'onayla-evet', revoke: 'kaldir-evet', reset: 'sifirla-evet' }

type GidenKod = { channel: string; to: string; challengeId: string }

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
  const [giden, setGiden] = useState<GidenKod>()
  const [kod, setKod] = useState('')
  const gonderim = useMutation({
    mutationFn: () => api.post<GidenKod>(yol`/shops/${id}/devices/${deviceId}/code`, { action }),
    onSuccess: (yeni) => {
      setGiden(yeni)
      setKod('')
      // What was wrong with an earlier code no longer matters.
      islem.reset()
    },
  })
  const tur = yikici ? 'yikici' : 'birincil'

  if (!giden) {
    return (
      <>
        <Dugme
          baslik={gonderBaslik}
          mesgul={gonderim.isPending}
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
      <Alan
        autoComplete="one-time-code"
        autoFocus
        etiket="Doğrulama kodu"
        keyboardType="number-pad"
        // No length limit of the field's own: a code pasted as "123 456" must arrive whole.
        onChangeText={(yazilan) => setKod(yazilan.replace(/\D/g, '').slice(0, KOD_BOYU))}
        style={KOD}
        testID={`cihaz-kod-${deviceId}`}
        value={kod}
      />
      <FormHatasi hata={islem.error ?? gonderim.error} />
      <Dugme
        baslik={yapBaslik}
        devreDisi={kod.length < KOD_BOYU}
        mesgul={islem.isPending}
        onPress={() => islem.mutate({ challengeId: giden.challengeId, code: kod })}
        testID={`cihaz-kod-tamam-${deviceId}`}
        tur={tur}
      />
      <Dugme
        baslik="Yeni kod gönder"
        devreDisi={islem.isPending}
        mesgul={gonderim.isPending}
        onPress={() => gonderim.mutate()}
        testID={`cihaz-kod-yeni-${deviceId}`}
        tur="sade"
      />
    </>
  )
}

const KOD = {
  fontSize: font.size.title1,
  fontVariant: ['tabular-nums'],
  letterSpacing: 8,
  textAlign: 'center',
} as const
