import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { duyur } from './duyur'
import { EkranEylemi } from './eylem'

/** A sum changes with each key, and is said once nobody types any more. */
const DURULMA_MS = 700

/**
 * Has the screen reader say a text that has taken the place of another. With `ilki` also one that was
 * there from the first. Screens that lie beneath others keep silent.
 */
export function useDuyuru(metin: string | null, ilki = false): void {
  useDegisen(metin, ilki, true)
}

/** The same for what may also come up by itself: it is said where its user has done something on the screen. */
export function useSonucDuyurusu(metin: string | null, ilki = false): void {
  useDegisen(metin, ilki, ilki)
}

function useDegisen(metin: string | null, ilki: boolean, herZaman: boolean) {
  const eylem = useContext(EkranEylemi)
  const duyulan = useRef(ilki || (!herZaman && eylem.yapildi) ? null : metin)
  const soyle = useEffectEvent(() => {
    duyulan.current = metin
    if (metin && eylem.onde && (herZaman || eylem.yapildi)) duyur(metin)
  })
  useEffect(() => {
    if (duyulan.current === metin) return
    if (duyulan.current === null || metin === null) return soyle()
    const sure = setTimeout(() => soyle(), DURULMA_MS)
    return () => clearTimeout(sure)
  }, [metin])
}
