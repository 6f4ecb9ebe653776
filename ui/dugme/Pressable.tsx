import { type ComponentProps, useContext, useRef } from 'react'
import { Pressable as RNPressable } from 'react-native'
import { type HizliTus, sayilirMi } from '@/platform/ciftDokunus'
import { parmaklaMi } from '@/platform/dokunus'
import { EkranEylemi } from '../tema/eylem'
import { useFormKilitli } from './formKilidi'
import { okunus } from './okunus'

type Props = ComponentProps<typeof RNPressable> & {
  /** Tapped fast on purpose, as plus and minus are. Elsewhere two quick taps in one place count as one. */
  hizli?: boolean
}

/** What every control is made of. */
export function Pressable({ hizli = false, onPress, disabled, ...props }: Props) {
  const tus = useRef<HizliTus>({})
  const eylem = useContext(EkranEylemi)
  const kilitli = useFormKilitli()
  return (
    <RNPressable
      {...okunus(props)}
      disabled={disabled || kilitli}
      onPress={
        onPress &&
        ((olay) => {
          if (parmaklaMi(olay) && !sayilirMi(hizli ? tus.current : undefined)) return
          // A slow phone still gives this the second of two taps, after the first has opened another screen.
          if (!eylem.onde) return
          eylem.yapildi = true
          onPress(olay)
        })
      }
    />
  )
}
