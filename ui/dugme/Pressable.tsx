import { type ComponentProps, useContext, useRef } from 'react'
import { Pressable as RNPressable } from 'react-native'
import { sayilirMi, type Tus } from '@/platform/ciftDokunus'
import { parmaklaMi } from '@/platform/dokunus'
import { useSayfaKaydirmasi } from '../sayfa/sayfaKaydirmasi'
import { EkranEylemi } from '../tema/eylem'
import { yazisi } from '../yazi/yazisi'
import { useFormKilitli } from './formKilidi'
import { okunus } from './okunus'

type Props = ComponentProps<typeof RNPressable> & {
  /**
   * Tapped fast on purpose, as plus and minus are. Elsewhere two quick taps in one place count as one, and a slower
   * one counts only if the control is still the same.
   */
  hizli?: boolean
}

/** What every control is made of. */
export function Pressable({ hizli = false, onPress, disabled, ...props }: Props) {
  const tus = useRef<Tus>({})
  const { basildi } = useSayfaKaydirmasi()
  const eylem = useContext(EkranEylemi)
  const kilitli = useFormKilitli()
  return (
    <RNPressable
      {...okunus(props)}
      disabled={disabled || kilitli}
      onPress={
        onPress &&
        ((olay) => {
          const ad = typeof props.children === 'function' ? '' : yazisi(props.children)
          if (parmaklaMi(olay) && !sayilirMi(tus.current, { ad, hizli })) return
          // A slow phone still gives this the second of two taps, after the first has opened another screen.
          if (!eylem.onde) return
          eylem.yapildi = true
          basildi(olay.currentTarget)
          onPress(olay)
        })
      }
    />
  )
}
