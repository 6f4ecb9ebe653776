import { type ComponentProps, useState } from 'react'
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native'
import { azHareket } from '../tema/azHareket'
import { Pressable } from './Pressable'

// A spring of 180 ms with a damping ratio of 0.85, as stiffness and damping of a unit mass.
const SURE = 0.18
const YAY = {
  stiffness: ((2 * Math.PI) / SURE) ** 2,
  damping: (4 * Math.PI * 0.85) / SURE,
  mass: 1,
  useNativeDriver: Platform.OS !== 'web',
}

const HareketliBasilan = Animated.createAnimatedComponent(Pressable)

type Props = Omit<ComponentProps<typeof Pressable>, 'style'> & {
  /** The scale while pressed. */
  olcek?: number
  stil: (basili: boolean) => StyleProp<ViewStyle>
}

/** A pressable that shrinks a little under the finger. */
export function Basilan({ olcek = 0.97, stil, onPressIn, onPressOut, ...props }: Props) {
  const [basili, setBasili] = useState(false)
  const [boy] = useState(() => new Animated.Value(1))
  const yaylan = (toValue: number) => Animated.spring(boy, { ...YAY, toValue }).start()
  return (
    <HareketliBasilan
      {...props}
      onPressIn={(olay) => {
        setBasili(true)
        if (!azHareket()) yaylan(olcek)
        onPressIn?.(olay)
      }}
      onPressOut={(olay) => {
        setBasili(false)
        yaylan(1)
        onPressOut?.(olay)
      }}
      style={[stil(basili), { transform: [{ scale: boy }] }]}
    />
  )
}
