import { Children, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { useBuyukYazi } from '../yazi/yazi'

type Props = PropsWithChildren<{
  /** How they share it, where not evenly. */
  oranlar?: readonly number[]
}>

/** Short fields or buttons that share a line. In large text each has one of its own. */
export function YanYana({ oranlar, children }: Props) {
  const altAlta = useBuyukYazi()
  return (
    <View style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
      {Children.map(children, (oge, sira) => (
        <View style={!altAlta && { flex: oranlar?.[sira] ?? 1 }}>{oge}</View>
      ))}
    </View>
  )
}
