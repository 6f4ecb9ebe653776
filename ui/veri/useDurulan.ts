import { useEffect, useState } from 'react'

/** The last value that has stood still for so long; until one has, `ilk`. */
export function useDurulan<Deger>(deger: Deger, ms: number, ilk = deger): Deger {
  const [durulan, setDurulan] = useState(ilk)
  useEffect(() => {
    const sure = setTimeout(() => setDurulan(deger), ms)
    return () => clearTimeout(sure)
  }, [deger, ms])
  return durulan
}
