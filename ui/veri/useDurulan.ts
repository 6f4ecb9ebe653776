import { useEffect, useState } from 'react'

/** The last value that has stood still for so long; the first one at once. */
export function useDurulan<Deger>(deger: Deger, ms: number): Deger {
  const [durulan, setDurulan] = useState(deger)
  useEffect(() => {
    const sure = setTimeout(() => setDurulan(deger), ms)
    return () => clearTimeout(sure)
  }, [deger, ms])
  return durulan
}
