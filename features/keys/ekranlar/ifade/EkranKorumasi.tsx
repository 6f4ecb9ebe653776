import { useCallback, useEffectEvent } from 'react'
import * as ekran from '@/platform/ekran'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useOndeyken } from '@/ui'

const KORUMA = 'kurtarma-ifadesi'
const BULANIKLIK = 0.9

// One screen with words may lie above another, and leaving it must not uncover the one below.
let korunanlar = 0

type Props = {
  /** Whether the app is away from the foreground. */
  arkada: (arkada: boolean) => void
  goruntuAlindi?: () => void
}

/** Keeps recovery words out of screenshots, recordings and the app switcher. Draws nothing. */
export function EkranKorumasi(props: Props) {
  const arkada = useEffectEvent(props.arkada)
  const goruntuAlindi = useEffectEvent(() => props.goruntuAlindi?.())

  // A screenshot of another tab shows no words.
  useOndeyken(
    useCallback(() => {
      const birakilacaklar = [
        durumDinle((durum) => arkada(durum !== 'active')),
        ekran.goruntuDinle(() => goruntuAlindi()),
      ]
      korunanlar += 1
      if (korunanlar === 1) koru()
      return () => {
        for (const birak of birakilacaklar) birak()
        korunanlar -= 1
        if (korunanlar === 0) korumayiBirak()
      }
    }, []),
  )
  return null
}

// A phone that can't do one of these still shows the words: they have to be written down.
function koru() {
  ekran.goruntuyuEngelle(KORUMA).catch(() => {})
  ekran.gecisteBulaniklastir(BULANIKLIK).catch(() => {})
}

function korumayiBirak() {
  ekran.goruntuyeIzinVer(KORUMA).catch(() => {})
  ekran.gecisteGoster().catch(() => {})
}
