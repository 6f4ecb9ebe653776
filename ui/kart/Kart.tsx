import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { radius, space } from '@/design'
import { FormSiniri } from '../dugme/formKilidi'
import { useTema } from '../tema/Tema'

type Props = PropsWithChildren<{ style?: StyleProp<ViewStyle>; testID?: string }>

export function Kart({ children, style, testID }: Props) {
  const { renk } = useTema()
  return (
    <View
      style={[
        {
          backgroundColor: renk.surface,
          borderCurve: 'continuous',
          borderRadius: radius.card,
          gap: space[3],
          padding: space[4],
        },
        style,
      ]}
      testID={testID}
    >
      <FormSiniri>{children}</FormSiniri>
    </View>
  )
}
