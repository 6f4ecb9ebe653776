import { useIsFocused } from 'expo-router'
import { type ComponentProps, useEffect, useState } from 'react'
import { Harita } from '@/platform/harita'
import { azHareket, useTema } from '@/ui'
import type { isaretle } from './isaretler'
import { haritaKaynaklari, NABIZ_MS } from './katmanlar'

type Props = Omit<ComponentProps<typeof Harita>, 'kaynaklar' | 'zemin'> & {
  isaretler: ReturnType<typeof isaretle>
  /** The chosen place. */
  secili: string | undefined
}

/** The map with its pins. The light under those that are paid for swells and fades, and redraws this alone. */
export function NabizliAltlik({ isaretler, secili, ...harita }: Props) {
  const { renk } = useTema()
  const nabiz = useNabiz()
  return (
    <Harita
      {...harita}
      kaynaklar={haritaKaynaklari(isaretler, { renk, secili, nabiz })}
      zemin={renk.surfaceAlt}
    />
  )
}

/** Null where nothing should move. */
function useNabiz(): boolean | null {
  const odakta = useIsFocused()
  const [dolu, setDolu] = useState(false)
  const duragan = azHareket()
  useEffect(() => {
    if (!odakta || duragan) return
    const nabiz = setInterval(() => setDolu((onceki) => !onceki), NABIZ_MS)
    return () => clearInterval(nabiz)
  }, [odakta, duragan])
  return duragan ? null : dolu
}
