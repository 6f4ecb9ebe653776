import { Children, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { useBuyukYazi } from '@/ui'

/** Short fields that share a line. In large text each has one of its own. */
export function YanYana({ children }: PropsWithChildren) {
  const altAlta = useBuyukYazi()
  return (
    <View style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
      {Children.map(children, (alan) => (
        <View style={!altAlta && { flex: 1 }}>{alan}</View>
      ))}
    </View>
  )
}
