import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { radius, space } from '@/design'
import { buyukHarf } from '@/domain'
import { Metin } from './Metin'
import { useTema } from './Tema'

type Props = PropsWithChildren<{
  baslik?: string
  /** Stands under the rows. */
  not?: string
  style?: StyleProp<ViewStyle>
}>

/** A titled box of rows. */
export function Grup({ baslik, not, children, style }: Props) {
  const { renk } = useTema()
  return (
    <View style={[{ gap: 6 }, style]}>
      {baslik && (
        <Metin role="heading" style={{ paddingHorizontal: space[4] }} tur="dipnot">
          {buyukHarf(baslik)}
        </Metin>
      )}
      <View
        style={{
          backgroundColor: renk.surface,
          borderCurve: 'continuous',
          borderRadius: radius.card,
          overflow: 'hidden',
        }}
      >
        {children}
      </View>
      {not && (
        <Metin style={{ paddingHorizontal: space[4] }} tur="dipnot">
          {not}
        </Metin>
      )}
    </View>
  )
}
