import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { radius, space } from '@/design'
import { buyukHarf } from '@/domain'
import { HataSatiri } from '../form/HataSatiri'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { grupBasligiSiniri } from '../yazi/yaziSiniri'

type Props = PropsWithChildren<{
  baslik?: string
  /** The title holds a name, so it stays as it is written: capitals would make "İPHONE" of an iPhone. */
  ozelAd?: boolean
  /** Stands under the rows. */
  not?: string
  /** What is wrong with the choice made in the rows; stands in place of `not`. */
  hata?: string
  style?: StyleProp<ViewStyle>
  testID?: string
}>

/** A titled box of rows. */
export function Grup({ baslik, ozelAd, not, hata, children, style, testID }: Props) {
  const { renk } = useTema()
  return (
    <View style={[{ gap: 6 }, style]} testID={testID}>
      {baslik && <GrupBasligi ozelAd={ozelAd}>{baslik}</GrupBasligi>}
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
        not && <GrupNotu>{not}</GrupNotu>
      )}
    </View>
  )
}

export function GrupBasligi({ children, ozelAd }: { children: string; ozelAd?: boolean }) {
  return (
    <Metin
      maxFontSizeMultiplier={grupBasligiSiniri(children)}
      role="heading"
      style={KENAR}
      tur="dipnot"
    >
      {ozelAd ? children : buyukHarf(children)}
    </Metin>
  )
}

export const GrupNotu = ({ children }: { children: string }) => (
  <Metin style={KENAR} tur="dipnot">
    {children}
  </Metin>
)

const KENAR = { paddingHorizontal: space[4] }
