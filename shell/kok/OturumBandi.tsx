import { useEffect } from 'react'
import { jetonuSakla, type OturumEksigi, useOturumEksigi } from '@/session'
import { OkunanBant } from './OkunanBant'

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
  return eksik && <OkunanBant {...METINLER[eksik]} key={eksik} testID={`oturum-eksik-${eksik}`} />
}
