import { useState } from 'react'

/**
 * A signature holds for the text that it was put under: `birak` drops it once that says something else.
 * `konu` gives all that the text names, or null while something is missing; `ilkKonu` is that of a form that
 * was put aside with its signature. Gives the text that was signed, to be put aside with the form: until all is
 * there again nobody can make it anew.
 */
export function useImzaKonusu(
  imza: string | null,
  konu: () => string | null,
  birak: () => void,
  ilkKonu?: string | null,
): string | null {
  const simdiki = imza && konu()
  const [imzalanan, setImzalanan] = useState({
    imza,
    konu: ilkKonu === undefined ? simdiki : ilkKonu,
  })
  if (imza !== imzalanan.imza) setImzalanan({ imza, konu: simdiki })
  else if (simdiki && simdiki !== imzalanan.konu) birak()
  return imza && imzalanan.konu
}
