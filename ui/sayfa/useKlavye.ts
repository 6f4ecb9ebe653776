import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type HostInstance, Keyboard, Platform, TextInput, useWindowDimensions } from 'react-native'
import { useSafeAreaFrame } from 'react-native-safe-area-context'
import { space } from '@/design'

/** On iPhones a sheet begins further down than its screen, and what is in it is measured from its edge. */
function useYaprakUstu(): number {
  const pencere = useWindowDimensions().height
  const yaprak = useSafeAreaFrame().height
  return Platform.OS === 'ios' ? pencere - yaprak : 0
}

/**
 * Keeps a page's bottom bar and the field being typed into above the keyboard. Put `sayfa` on the
 * page, and keep `konum` (scroll offset) and `altBoyu` (height of the bar) current. `bosluk` is the
 * room to leave at the page's bottom. `kaydir` gets the offset at which the keyboard covers no field.
 */
export function useKlavye(kaydir: (konum: number) => void) {
  const sayfa = useRef<HostInstance>(null)
  const konum = useRef(0)
  const altBoyu = useRef(0)
  const [bosluk, setBosluk] = useState(0)
  const ortuleniGoster = useEffectEvent(kaydir)
  const yaprakUstu = useYaprakUstu()

  useEffect(() => {
    const acildi = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
      const klavyeUstu = endCoordinates.screenY - yaprakUstu
      sayfa.current?.measureInWindow((_x, y, _en, boy) => {
        setBosluk(Math.max(0, Math.round(y + boy - klavyeUstu)))
        // The next frame has the room that the scroll may need.
        requestAnimationFrame(() => yazilaniGoster(klavyeUstu))
      })
    })
    const kapandi = Keyboard.addListener('keyboardDidHide', () => setBosluk(0))
    return () => {
      acildi.remove()
      kapandi.remove()
    }

    function yazilaniGoster(klavyeUstu: number) {
      const alan = TextInput.State.currentlyFocusedInput()
      // Pages further down the stack hear the same keyboard.
      if (!alan || !sayfa.current?.contains(alan)) return
      alan.measureInWindow((_x, y, _en, boy) => {
        const ortulen = y + boy + space[6] + altBoyu.current - klavyeUstu
        if (ortulen > 0) ortuleniGoster(konum.current + ortulen)
      })
    }
  }, [yaprakUstu])

  return { sayfa, konum, altBoyu, bosluk }
}
