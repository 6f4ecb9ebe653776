import { useEffect, useRef } from 'react'
import { duyur } from './duyur'

/**
 * Has the screen reader say a text that has taken the place of another. With `ilki` also one that was
 * there from the first.
 */
export function useDuyuru(metin: string | null, ilki = false): void {
  const duyulan = useRef(ilki ? null : metin)
  useEffect(() => {
    if (duyulan.current === metin) return
    duyulan.current = metin
    if (metin) duyur(metin)
  }, [metin])
}
