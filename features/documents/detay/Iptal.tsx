import { type ReactNode, useState } from 'react'
import { Alan, duyur } from '@/ui'
import type { Kagit } from '../kagitlar'
import { IptalinKasasi } from './KagitKasasi'
import { onEk, turuBilinir, useDuzenleyen } from './kagit'
import { OnayKarti } from './OnayKarti'
import { useIptal } from './sorgular'

const EN_KISA_SEBEP = 3

type Props = {
  kagit: Kagit
  baslik: string
  /** What becomes of the phones. */
  aciklama: string
  onay: string
  /** What else goes with it. */
  uyari?: ReactNode
}

export function Iptal({ kagit, baslik, aciklama, onay, uyari }: Props) {
  const [yazilan, setYazilan] = useState('')
  const iptal = useIptal(kagit)
  const duzenleyen = useDuzenleyen(kagit)
  if (kagit.status !== 'issued' || !turuBilinir(kagit) || !duzenleyen) return null

  const sebep = yazilan.trim()
  return (
    <OnayKarti
      ac={{ baslik, testID: `${onEk(kagit)}-iptal-ac`, tur: 'yikici' }}
      aciklama={aciklama}
      baslik={baslik}
      is={iptal}
      olmadi="İptal edilmedi"
      onay={{
        baslik: onay,
        devreDisi: sebep.length < EN_KISA_SEBEP,
        onPress: () => iptal.mutate(sebep, { onSuccess: () => duyur('İptal edildi') }),
        testID: 'iptal-onayla',
      }}
    >
      {uyari}
      <IptalinKasasi kagit={kagit} />
      <Alan
        autoFocus
        etiket="İptal sebebi"
        ipucu="En az 3 karakter; kayda geçer."
        maxLength={500}
        multiline
        onChangeText={setYazilan}
        testID="iptal-sebep"
        value={yazilan}
      />
    </OnayKarti>
  )
}
