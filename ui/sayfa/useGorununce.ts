import { useRef } from 'react'
import { type HostInstance, useWindowDimensions } from 'react-native'
import { useArada } from '../veri/useArada'
import { cercevesi, yarisiGorunur } from './gorunen'
import { useSayfaKaydirmasi } from './sayfaKaydirmasi'

/** Neither phones nor lists tell of every way in which something comes into sight, so it is looked for. */
const BAKMA = { araMs: 500 }

/**
 * Tells that an element is in sight, again and again while that is awaited. Lists draw more than the screen
 * shows. `ref` goes on the element.
 */
export function useGorununce(beklenir: boolean, gorundu: () => void) {
  const { pencere } = useSayfaKaydirmasi()
  const { width: en, height: boy } = useWindowDimensions()
  const ref = useRef<HostInstance>(null)
  useArada(beklenir, BAKMA, async () => {
    const oge = await cercevesi(ref.current)
    const gosteren = pencere ? await cercevesi(pencere()) : { x: 0, y: 0, en, boy }
    if (oge && gosteren && yarisiGorunur(oge, gosteren)) gorundu()
  })
  return ref
}
