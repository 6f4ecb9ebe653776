import { Children, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { useBuyukYazi } from './yazi'

/** Short fields or buttons that share a line. In large text each has one of its own. */
export function YanYana({ children }: PropsWithChildren) {
  const altAlta = useBuyukYazi()
  return (
    <View style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
      {Children.map(children, (oge) => (
        <View style={!altAlta && { flex: 1 }}>{oge}</View>
      ))}
    </View>
  )
}
