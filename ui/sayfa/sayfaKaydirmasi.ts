import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import type { HostInstance } from 'react-native'
import { haberci } from '@/domain'

interface SayfaKaydirmasi {
  /** Hears each scroll of the page, until the answer is called. */
  dinle: (duy: () => void) => () => void
  /** Scrolls the page until this part of it stands at the top, or as far as it goes. */
  usteGetir: (oge: HostInstance | null) => void
  /** Scrolls the page until this part of it stands amid what is around it, unless all of it is in sight. */
  ortayaGetir: (oge: HostInstance | null) => void
  /** Scrolls the page by so much, unless it stands at its very top. */
  izle: (fark: number) => void
  /** The part of the page that scrolls. */
  pencere?: () => HostInstance | null | undefined
}

/** How a part of a `Sayfa` follows and moves the page that it stands in. */
export const KaydirmaBaglami = createContext<SayfaKaydirmasi>({
  dinle: () => () => {},
  usteGetir: () => {},
  ortayaGetir: () => {},
  izle: () => {},
})

export const useSayfaKaydirmasi = () => useContext(KaydirmaBaglami)

/** The page's own end of it. */
export function useKaydirmaYayini(hareketler: Partial<Omit<SayfaKaydirmasi, 'dinle'>> = {}) {
  const [{ haberVer, dinle }] = useState(() => haberci())
  const [baglam] = useState<SayfaKaydirmasi>(() => ({
    dinle,
    usteGetir: () => {},
    ortayaGetir: () => {},
    izle: () => {},
    ...hareketler,
  }))
  return { baglam, kaydirildi: haberVer }
}

/**
 * For an element that the page brings to its top as soon as `gerekli` holds. A search box, for one: what it
 * finds stands under it, where the keyboard would cover it.
 *
 * Where `gerekli` may also come to hold by itself, while somebody types or because of another phone, `basis` counts
 * the presses that ask for the element. The page moves only with those.
 */
export function useUsteGetir(gerekli: boolean, basis?: number) {
  const { usteGetir } = useSayfaKaydirmasi()
  const yer = useRef<HostInstance>(null)
  const getir = useEffectEvent(() => {
    if (gerekli && basis !== 0) usteGetir(yer.current)
  })
  const neZaman = basis ?? gerekli
  // biome-ignore lint/correctness/useExhaustiveDependencies: it says when to look, not what for.
  useEffect(() => getir(), [neZaman])
  return yer
}

/**
 * For a list whose choices make the page grow above it: the row under the finger stays there. `ref` goes on
 * the list, and `degistir` makes the change. Browsers do this by themselves, phones don't.
 */
export function useYerindeListe() {
  const { izle } = useSayfaKaydirmasi()
  const ref = useRef<HostInstance>(null)
  const onceki = useRef<number>(undefined)
  useLayoutEffect(() => {
    const once = onceki.current
    if (once === undefined) return
    onceki.current = undefined
    ref.current?.measureInWindow((_x, simdi) => {
      if (simdi !== once) izle(simdi - once)
    })
  })
  return {
    ref,
    degistir: (degisiklik: () => void) =>
      ref.current?.measureInWindow((_x, simdi) => {
        onceki.current = simdi
        degisiklik()
      }),
  }
}
