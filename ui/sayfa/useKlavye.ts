import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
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
 * room to leave at the page's bottom. `kaydir` gets the offset at which the keyboard covers no field. Call
 * `yazilaniGoster` when the page has grown: an error may have come up under the field.
 */
export function useKlavye(kaydir: (konum: number) => void) {
  const sayfa = useRef<HostInstance>(null)
  const konum = useRef(0)
  const altBoyu = useRef(0)
  const [bosluk, setBosluk] = useState(0)
  const klavyeUstu = useRef<number>(undefined)
  const ortuleniGoster = useEffectEvent(kaydir)
  const yaprakUstu = useYaprakUstu()

  const yazilaniGoster = useCallback(() => {
    const ust = klavyeUstu.current
    if (ust === undefined) return
    const alan = TextInput.State.currentlyFocusedInput()
    // Pages further down the stack hear the same keyboard.
    if (!alan || !sayfa.current?.contains(alan)) return
    const altYazi = altYazisi(alan)
    alan.measureInWindow((_x, y, _en, boy) => {
      const ortulen = y + boy + altYazi + space[6] + altBoyu.current - ust
      if (ortulen > 0) ortuleniGoster(konum.current + ortulen)
    })
  }, [])

  useEffect(() => {
    function kapat() {
      klavyeUstu.current = undefined
      setBosluk(0)
    }
    const acildi = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
      // iPhones also tell of the empty one that a field for hand-held readers has.
      if (endCoordinates.height === 0) return kapat()
      const ust = endCoordinates.screenY - yaprakUstu
      klavyeUstu.current = ust
      sayfa.current?.measureInWindow((_x, y, _en, boy) => {
        setBosluk(Math.max(0, Math.round(y + boy - ust)))
        // The next frame has the room that the scroll may need.
        requestAnimationFrame(yazilaniGoster)
      })
    })
    const kapandi = Keyboard.addListener('keyboardDidHide', kapat)
    return () => {
      acildi.remove()
      kapandi.remove()
    }
  }, [yaprakUstu, yazilaniGoster])

  return { sayfa, konum, altBoyu, bosluk, yazilaniGoster }
}

/** Three lines, in larger text two. */
const EN_UZUN_ALT_YAZI = 60

/** How far what stands under a field goes below it: a hint, or what is wrong. */
function altYazisi(alan: HostInstance): number {
  const dip = (oge: { getBoundingClientRect: () => DOMRect }) => oge.getBoundingClientRect().bottom
  const yazi = alan.nextElementSibling
  return yazi ? Math.min(Math.max(dip(yazi) - dip(alan), 0), EN_UZUN_ALT_YAZI) : 0
}
