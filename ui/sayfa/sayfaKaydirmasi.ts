import { createContext, useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { HostInstance } from 'react-native'
import { space } from '@/design'
import { haberci } from '@/domain'
import { icindekiYeri, konumu, type Pencere, parmakAlti } from './parmakAlti'

interface SayfaKaydirmasi {
  /** Hears each scroll of the page, until the answer is called. */
  dinle: (duy: () => void) => () => void
  /** Scrolls the page until this part of it stands at the top, or as far as it goes. The answer takes it back. */
  usteGetir: (oge: HostInstance | null) => () => void
  /** Scrolls the page until this part of it stands amid what is around it, unless all of it is in sight. */
  ortayaGetir: (oge: HostInstance | null) => void
  /** Keeps what was pressed under the finger while the page changes above it. */
  basildi: (oge: number | HostInstance | null) => void
  /** An answer has come up that has to be seen, even if it moves what was pressed. */
  cevapGeldi: () => void
  /** The part of the page that scrolls. */
  pencere?: () => Pencere
}

/** How a part of a `Sayfa` follows and moves the page that it stands in. */
export const KaydirmaBaglami = createContext<SayfaKaydirmasi>({
  dinle: () => () => {},
  usteGetir: () => () => {},
  ortayaGetir: () => {},
  basildi: () => {},
  cevapGeldi: () => {},
})

export const useSayfaKaydirmasi = () => useContext(KaydirmaBaglami)

/** The page's own end of it. `kaydir` takes the page to a place at once. */
export function useKaydirmaYayini(pencere: () => Pencere, kaydir: (konum: number) => void) {
  const [yayin] = useState(() => {
    const { haberVer, dinle } = haberci()
    const { basilaniTut, birak, cevapGeldi, yerindeTut } = parmakAlti(pencere, kaydir)
    const baglam: SayfaKaydirmasi = {
      dinle,
      usteGetir(oge) {
        const yer = icindekiYeri(oge, pencere())
        const once = konumu(oge, pencere())
        if (yer === undefined) return () => {}
        birak()
        kaydir(Math.max(0, yer - space[4]))
        return () => kaydir(once)
      },
      ortayaGetir(oge) {
        const yer = icindekiYeri(oge, pencere())
        if (!oge || yer === undefined) return
        const bas = konumu(oge, pencere())
        const boy = oge.getBoundingClientRect().height
        const sayfaBoyu = pencere()?.getBoundingClientRect().height ?? 0
        if (yer >= bas && yer + boy <= bas + sayfaBoyu) return
        birak()
        kaydir(Math.max(0, yer - (sayfaBoyu - boy) / 2))
      },
      basildi(oge) {
        basilaniTut(oge)
        // By then the phone has drawn what the press has changed.
        requestAnimationFrame(yerindeTut)
      },
      cevapGeldi,
      pencere,
    }
    return { baglam, kaydirildi: haberVer, boyDegisti: yerindeTut, birak }
  })
  return yayin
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
