import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { bugun, kisiKimligi, type Taslak } from '@/domain'
import { fotoSil, kisiyiBirak, type TaslakYaz } from '../adimlar'

/**
 * Notice, consents, ticks and signature are those of one person. They end once the form names another, which
 * it doesn't before its user has left the person's step.
 */
export function useKisiKonusu({ kisi, kimlikFoto }: Taslak, yaziliyor: boolean, yaz: TaslakYaz) {
  const kim = kisiKimligi(kisi, bugun())
  const onaylayan = useRef(kim)
  const denetle = useEffectEvent(() => {
    if (yaziliyor || !kim) return
    if (onaylayan.current && onaylayan.current !== kim) {
      fotoSil(kimlikFoto)
      yaz(kisiyiBirak)
    }
    onaylayan.current = kim
  })
  // The next step must never show them for a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the person's step is left in between.
  useLayoutEffect(() => denetle(), [kim, yaziliyor])
}
