import { useState } from 'react'

/**
 * Whether a signature holds: it does for the text that it was put under. What says something else meanwhile may be
 * put back, so nobody deletes the signature over that. `konu` gives all that the text names, or null while something
 * is missing.
 */
export function useImzaKonusu(imza: string | null, konu: () => string | null) {
  const simdiki = imza && konu()
  const [imzalanan, setImzalanan] = useState(simdiki)
  return {
    tutar: !simdiki || simdiki === imzalanan,
    /** To be called with each new signature. */
    imzalandi: () => setImzalanan(konu()),
  }
}
