import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { radius, space } from '@/design'
import { buyukHarf } from '@/domain'
import { HataSatiri } from '../form/HataSatiri'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'

type Props = PropsWithChildren<{
  baslik?: string
  /** Stands under the rows. */
  not?: string
  /** What is wrong with the choice made in the rows; stands in place of `not`. */
  hata?: string
  style?: StyleProp<ViewStyle>
  testID?: string
}>

/** A titled box of rows. */
export function Grup({ baslik, not, hata, children, style, testID }: Props) {
  const { renk } = useTema()
  return (
    <View style={[{ gap: 6 }, style]} testID={testID}>
      {baslik && <GrupBasligi>{baslik}</GrupBasligi>}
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
      {hata ? (
        <HataSatiri style={KENAR} testID={testID && `${testID}-hata`}>
          {hata}
        </HataSatiri>
      ) : (
        not && (
          <Metin style={KENAR} tur="dipnot">
            {not}
          </Metin>
        )
      )}
    </View>
  )
}

export function GrupBasligi({ children }: { children: string }) {
  return (
    <Metin role="heading" style={KENAR} tur="dipnot">
      {buyukHarf(children)}
    </Metin>
  )
}

const KENAR = { paddingHorizontal: space[4] }
