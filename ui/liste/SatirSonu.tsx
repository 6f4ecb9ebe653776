import { Children, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import { useBuyukYazi } from '../yazi/yazi'

type Props = PropsWithChildren<{
  /** Badges longer than this take two lines, so that the names beside them have room. */
  enCok?: number
}>

/** What a row has at its right, one under the other. In large text it stands under the title. */
export function SatirSonu({ enCok, children }: Props) {
  const altta = useBuyukYazi()
  return (
    <View
      style={{
        alignItems: altta ? 'flex-start' : 'flex-end',
        gap: 4,
        maxWidth: altta ? '100%' : enCok,
      }}
    >
      {Children.map(children, (oge) => oge && <View>{oge}</View>)}
    </View>
  )
}
