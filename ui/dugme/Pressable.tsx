import { type ComponentProps, useRef } from 'react'
import { Pressable as RNPressable } from 'react-native'
import { type HizliTus, sayilirMi } from '@/platform/ciftDokunus'
import { parmaklaMi } from '@/platform/dokunus'

type Props = ComponentProps<typeof RNPressable> & {
  /** Tapped fast on purpose, as plus and minus are. Elsewhere two quick taps in one place count as one. */
  hizli?: boolean
}

/** What every control is made of. */
export function Pressable({ hizli = false, onPress, ...props }: Props) {
  const tus = useRef<HizliTus>({})
  return (
    <RNPressable
      {...props}
      onPress={
        onPress &&
        ((olay) => {
          if (!parmaklaMi(olay) || sayilirMi(hizli ? tus.current : undefined)) onPress(olay)
        })
      }
    />
  )
}
