import { useEffect, useRef, useState } from 'react'
import { RefreshControl } from 'react-native'
import { useTema } from '../tema/Tema'

const HABERSIZ_MS = 1500

/**
 * The pull-to-refresh of a scrolling page; none without `yenile`. Its spinner turns until the reload
 * that the screen reports has ended, or for a moment when the screen reports none.
 */
export function useCekipYenileme(yenile: (() => void) | undefined, yenileniyor: boolean) {
  const { renk } = useTema()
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

  if (!yenile) return undefined
  return (
    <RefreshControl
      colors={[renk.accent]}
      onRefresh={() => {
        goruldu.current = false
        setDonuyor(true)
        yenile()
      }}
      progressBackgroundColor={renk.surface}
      refreshing={donuyor}
      tintColor={renk.textSecondary}
    />
  )
}
