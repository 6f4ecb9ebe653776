import { useEffect } from 'react'
import { duyur } from '@/ui'

/** Has the screen reader say an answer that comes by itself, long after its question. */
export function useDuyuru(metin: string | null): void {
  useEffect(() => {
    if (metin) duyur(metin)
  }, [metin])
}
