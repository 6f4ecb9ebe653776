import { createContext, useContext, useEffect, useRef, useState } from 'react'
import type { HostInstance } from 'react-native'

interface SayfaKaydirmasi {
  /** Hears each scroll of the page, until the answer is called. */
  dinle: (duy: () => void) => () => void
  /** Scrolls the page until this part of it stands at the top, or as far as it goes. */
  usteGetir: (oge: HostInstance | null) => void
}

/** How a part of a `Sayfa` follows and moves the page that it stands in. */
export const KaydirmaBaglami = createContext<SayfaKaydirmasi>({
  dinle: () => () => {},
  usteGetir: () => {},
})

export const useSayfaKaydirmasi = () => useContext(KaydirmaBaglami)

/** The page's own end of it. */
export function useKaydirmaYayini(usteGetir: SayfaKaydirmasi['usteGetir']) {
  const [duyanlar] = useState(() => new Set<() => void>())
  const [baglam] = useState<SayfaKaydirmasi>(() => ({
    dinle: (duy) => {
      duyanlar.add(duy)
      return () => duyanlar.delete(duy)
    },
    usteGetir,
  }))
  return {
    baglam,
    kaydirildi: () => {
      for (const duy of duyanlar) duy()
    },
  }
}

/**
 * For an element that the page brings to its top as soon as `gerekli` holds. A search box, for one: what it
 * finds stands under it, where the keyboard would cover it.
 */
export function useUsteGetir(gerekli: boolean) {
  const { usteGetir } = useSayfaKaydirmasi()
  const yer = useRef<HostInstance>(null)
  useEffect(() => {
    if (gerekli) usteGetir(yer.current)
  }, [gerekli, usteGetir])
  return yer
}
