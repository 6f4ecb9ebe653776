import { useEffect, useRef, useState } from 'react'

const HABERSIZ_MS = 1500

/**
 * The spinner of pull-to-refresh. It turns until the reload that the screen reports has ended, or for
 * a moment when the screen reports none.
 */
export function useCekipYenileme(yenile: (() => void) | undefined, yenileniyor: boolean) {
  const [donuyor, setDonuyor] = useState(false)
  const goruldu = useRef(false)

  useEffect(() => {
    if (!donuyor) return
    if (yenileniyor) {
      goruldu.current = true
      return
    }
    if (goruldu.current) {
      setDonuyor(false)
      return
    }
    const sayac = setTimeout(() => setDonuyor(false), HABERSIZ_MS)
    return () => clearTimeout(sayac)
  }, [donuyor, yenileniyor])

  function cek() {
    goruldu.current = false
    setDonuyor(true)
    yenile?.()
  }
  return { donuyor, cek }
}
