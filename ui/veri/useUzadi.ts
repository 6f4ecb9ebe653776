import { useEffect, useState } from 'react'

/** Whether something has gone on for so long already. */
export function useUzadi(suruyor: boolean, ms: number): boolean {
  const [doldu, setDoldu] = useState(false)
  useEffect(() => {
    if (!suruyor) return
    const sure = setTimeout(() => setDoldu(true), ms)
    return () => {
      clearTimeout(sure)
      setDoldu(false)
    }
  }, [suruyor, ms])
  return suruyor && doldu
}
