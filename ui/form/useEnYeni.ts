import { useLayoutEffect, useRef } from 'react'

/**
 * Changes the newest value, whatever stands on the screen: a busy phone tells of several taps before it has drawn
 * what the first of them did.
 */
export function useEnYeni<Deger>(deger: Deger, yaz: (yeni: Deger) => void | Promise<void>) {
  const enYeni = useRef(deger)
  const gorulen = useRef(deger)
  useLayoutEffect(() => {
    enYeni.current = deger
    gorulen.current = deger
  }, [deger])
  return async (degisim: (onceki: Deger) => Deger) => {
    enYeni.current = degisim(enYeni.current)
    const soru = yaz(enYeni.current)
    if (!soru) return
    // The answer may have been to leave it as it is.
    await soru
    enYeni.current = gorulen.current
  }
}
