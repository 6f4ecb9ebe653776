import { useEffect, useMemo, useState } from 'react'
import { useKilitSerbest } from '@/features/keys'
import { jetonuSakla, type OturumEksigi, useOturumEksigi } from '@/session'
import { Dugme } from '@/ui'
import { UstBant, useUstBant } from './UstBant'

const DENEME_ARASI_MS = 15_000

const METINLER: Record<OturumEksigi, { baslik: string; metin: string }> = {
  giris: {
    baslik: 'Telefonun belleği dolu olabilir',
    metin:
      'Oturumunuz telefona kaydedilemedi: uygulama kapanırsa yeniden giriş yapmanız gerekir. Telefonda yer açın, gerisi kendiliğinden olur.',
  },
  cikis: {
    baslik: 'Çıkış tamamlanamadı',
    metin:
      'Telefonun belleği dolu olabilir. Uygulama şimdi kapanırsa oturumunuz yeniden açılır. Telefonda yer açın, çıkış kendiliğinden tamamlanır.',
  },
}

/** Tells that the phone's store doesn't know yet who is signed in, and goes on trying to let it know. */
export function OturumBandi() {
  const eksik = useOturumEksigi()
  useEffect(() => {
    if (!eksik) return
    const saat = setInterval(jetonuSakla, DENEME_ARASI_MS)
    return () => clearInterval(saat)
  }, [eksik])
  return eksik && <Bant eksik={eksik} key={eksik} />
}

function Bant({ eksik }: { eksik: OturumEksigi }) {
  const serbest = useKilitSerbest()
  const [okundu, setOkundu] = useState(false)
  const gorunur = serbest && !okundu
  const bant = useMemo(
    () =>
      gorunur && (
        <UstBant
          {...METINLER[eksik]}
          simge="exclamationmark.triangle"
          testID={`oturum-eksik-${eksik}`}
        >
          <Dugme
            baslik="Tamam"
            onPress={() => setOkundu(true)}
            testID="oturum-eksik-tamam"
            tur="sade"
          />
        </UstBant>
      ),
    [gorunur, eksik],
  )
  useUstBant(bant)
  return null
}
