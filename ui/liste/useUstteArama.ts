import { useEffect, useEffectEvent, useState } from 'react'
import type { LayoutChangeEvent, ScrollEvent } from 'react-native'
import { useKlavye } from '../sayfa/useKlavye'

/**
 * Brings the search box of a list to the top while it is typed into, with the rows that it finds right
 * under it. The results go to the list, the box and the element around it.
 */
export function useUstteArama(kaydir: (konum: number) => void) {
  const [boy, setBoy] = useState(0)
  const [yer, setYer] = useState(0)
  const [odakta, setOdakta] = useState(false)
  // Few rows leave the box no way to the top, so they get room under them. Were it taken away with the
  // focus, they would jump: it stays until the page has been scrolled back.
  const [bosluklu, setBosluklu] = useState(false)

  const klavye = useKlavye((konum) => kaydir(odakta ? yer : konum))
  const usteGetir = useEffectEvent(kaydir)
  useEffect(() => {
    if (odakta) usteGetir(yer)
  }, [odakta, yer])

  return {
    klavye,
    enAzBoy: bosluklu ? yer + boy : undefined,
    liste: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setBoy(nativeEvent.layout.height),
      onScroll: ({ nativeEvent }: ScrollEvent) => {
        const konum = nativeEvent.contentOffset.y
        klavye.konum.current = konum
        if (bosluklu && !odakta && konum <= Math.max(0, yer - boy)) setBosluklu(false)
      },
    },
    cevre: { onLayout: ({ nativeEvent }: LayoutChangeEvent) => setYer(nativeEvent.layout.y) },
    kutu: {
      onFocus: () => {
        setOdakta(true)
        setBosluklu(true)
      },
      onBlur: () => setOdakta(false),
    },
  }
}
