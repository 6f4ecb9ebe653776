import { useEffect, useEffectEvent, useRef } from 'react'
import type { ImeiReading } from '@/domain'
import type { Fotografci } from '@/platform/kamera'
import { goruntudenImei } from './fotograf'

const ARA_MS = 1500
const KALITE = 0.7

/**
 * Reads printed IMEIs from still pictures, one after the other, where the build has no live view. A
 * picture that can't be taken or read is skipped.
 */
export function useFotoOkuma(etkin: boolean, okundu: (sonuc: ImeiReading) => void) {
  const fotografci = useRef<Fotografci>(null)
  const bildir = useEffectEvent(okundu)

  useEffect(() => {
    if (!etkin) return
    let bekleyen: ReturnType<typeof setTimeout> | undefined
    let durdu = false
    async function oku() {
      try {
        const foto = await fotografci.current?.cek(KALITE)
        const sonuc = foto && (await goruntudenImei(foto))
        if (sonuc && !durdu) bildir(sonuc)
      } catch {
        // The next one may do.
      }
      if (!durdu) bekleyen = setTimeout(oku, ARA_MS)
    }
    bekleyen = setTimeout(oku, ARA_MS)
    return () => {
      durdu = true
      clearTimeout(bekleyen)
    }
  }, [etkin])

  return fotografci
}
