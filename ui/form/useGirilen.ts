import { useState } from 'react'
import { useYarimIs } from '@/session'

/**
 * Marks the screen for as long as a field holds something else than before the user came to it, or than what
 * is stored of it. Gives what to call when they enter something.
 */
export function useGirilen<Deger>(deger: Deger, kayitli?: Deger): () => void {
  // Scans and other screens fill empty fields without anybody touching them.
  const [ilk, setIlk] = useState(() => (deger === '' ? { deger } : undefined))
  useYarimIs(ilk !== undefined && deger !== (kayitli ?? ilk.deger))
  return () => setIlk((onceki) => onceki ?? { deger })
}
