import { type PropsWithChildren, useEffect, useState } from 'react'
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native'
import { azHareket } from './azHareket'

/** How a notice enters: it fades in while it rises to its place. */
const GIRIS = { sureMs: 260, yukselme: 8 } as const

type Props = PropsWithChildren<{ style?: StyleProp<ViewStyle>; testID?: string }>

export function Giris({ children, style, testID }: Props) {
  const [yol] = useState(() => new Animated.Value(azHareket() ? 1 : 0))
  useEffect(() => {
    Animated.timing(yol, {
      toValue: 1,
      duration: GIRIS.sureMs,
      useNativeDriver: Platform.OS !== 'web',
    }).start()
  }, [yol])
  const translateY = yol.interpolate({ inputRange: [0, 1], outputRange: [GIRIS.yukselme, 0] })
  return (
    <Animated.View style={[style, { opacity: yol, transform: [{ translateY }] }]} testID={testID}>
      {children}
    </Animated.View>
  )
}
