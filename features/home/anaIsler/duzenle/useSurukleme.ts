import { useMemo, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { secim } from '@/platform/titresim'
import { azHareket } from '@/ui'
import { acilma, suruklemeYolu, uzerindekiYer } from './surukleme'

const KAYMA_MS = 140

function kaydir(kayma: Animated.Value, toValue: number) {
  const duration = azHareket() ? 0 : KAYMA_MS
  Animated.timing(kayma, { toValue, duration, useNativeDriver: false }).start()
}

interface Liste {
  anahtarlar: readonly string[]
  /** The height of each row. */
  boy: number
  /** Asked only when the row has come to another place. */
  tasi: (nereden: number, nereye: number) => void
  suruklerken?: (surukleniyor: boolean) => void
}

/** One row goes along with the finger, and the others make room for it. */
export function useSurukleme({ anahtarlar, boy, tasi, suruklerken }: Liste) {
  const adet = anahtarlar.length
  const sira = anahtarlar.join('\n')
  // Another order gets values of its own: it is never drawn with the shifts of the one before.
  const kaymalar = useMemo(() => sira.split('\n').map(() => new Animated.Value(0)), [sira])
  const tutus = useRef<{ sira: string; nereden: number; nereye: number; ilkY: number }>(null)
  const [tutulan, setTutulan] = useState<string | null>(null)

  return {
    /** How far each row is drawn from its place. */
    kaymalar,
    /** The row under the finger. */
    tutulan,

    tut(nereden: number, ilkY: number) {
      tutus.current = { sira, nereden, nereye: nereden, ilkY }
      setTutulan(anahtarlar[nereden] ?? null)
      suruklerken?.(true)
      secim()
    },

    surukle(y: number) {
      const { current } = tutus
      if (current?.sira !== sira) return
      const { nereden, ilkY } = current
      const suruklenen = { nereden, adet, boy }
      kaymalar[nereden]?.setValue(suruklemeYolu(suruklenen, y - ilkY))
      const nereye = uzerindekiYer(suruklenen, y - ilkY)
      if (nereye === current.nereye) return
      current.nereye = nereye
      secim()
      kaymalar.forEach((kayma, yer) => {
        if (yer !== nereden) kaydir(kayma, boy * acilma(yer, nereden, nereye))
      })
    },

    birak() {
      const { current } = tutus
      tutus.current = null
      setTutulan(null)
      suruklerken?.(false)
      if (current?.sira !== sira) return
      if (current.nereye !== current.nereden) tasi(current.nereden, current.nereye)
      else for (const kayma of kaymalar) kaydir(kayma, 0)
    },
  }
}
