import { useLayoutEffect, useRef } from 'react'

/**
 * Changes the newest value, whatever stands on the screen: a busy phone tells of several taps before it has drawn
 * what the first of them did.
 */
export function useEnYeni<Deger>(deger: Deger, yaz: (yeni: Deger) => void) {
  const enYeni = useRef(deger)
  useLayoutEffect(() => {
    enYeni.current = deger
  }, [deger])
  return (degisim: (onceki: Deger) => Deger) => {
    enYeni.current = degisim(enYeni.current)
    yaz(enYeni.current)
  }
}
