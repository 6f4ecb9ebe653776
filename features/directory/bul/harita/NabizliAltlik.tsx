import { useIsFocused } from 'expo-router'
import { type ComponentProps, useEffect, useMemo, useState } from 'react'
import { Harita } from '@/platform/harita'
import { azHareket, useTema } from '@/ui'
import type { isaretle } from './isaretler'
import { haritaKaynaklari, NABIZ_MS } from './katmanlar'

type Props = Omit<ComponentProps<typeof Harita>, 'kaynaklar' | 'zemin'> & {
  isaretler: ReturnType<typeof isaretle>
  /** The chosen place. */
  secili: string | undefined
}

const isikli = ({ kumelenen, oneCikan }: Props['isaretler']) =>
  [kumelenen, oneCikan].some(({ features }) =>
    features.some(({ properties }) => properties?.sponsor),
  )

/** The map with its pins. The light under those that are paid for swells and fades, and redraws this alone. */
export function NabizliAltlik({ isaretler, secili, ...harita }: Props) {
  const { renk } = useTema()
  const odakta = useIsFocused()
  const isikVar = useMemo(() => isikli(isaretler), [isaretler])
  const nabiz = useNabiz(odakta && isikVar)
  return (
    <Harita
      {...harita}
      onde={odakta}
      kaynaklar={haritaKaynaklari(isaretler, { renk, secili, nabiz })}
      zemin={renk.surfaceAlt}
    />
  )
}

/** Null where nothing should move. Each beat has the whole map drawn anew, 60 times a second. */
function useNabiz(gorunur: boolean): boolean | null {
  const [dolu, setDolu] = useState(false)
  const duragan = azHareket()
  useEffect(() => {
    if (!gorunur || duragan) return
    const nabiz = setInterval(() => setDolu((onceki) => !onceki), NABIZ_MS)
    return () => clearInterval(nabiz)
  }, [gorunur, duragan])
  return duragan ? null : dolu
}
