import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import type { OkumaAlani } from '@/domain'
import { Metin } from '@/ui'

const BANT = 230
const GENISLIK = 0.86
const KOSE = 18
const MASKE_RENGI = 'rgba(0, 0, 0, 0.55)'
/** The mask above the frame takes one share of the free height, the one below it more. */
const ALT_PAY = 1.4

type Props = { baslik: string; alanDegisti?: (alan: OkumaAlani) => void }

/** Darkens the camera's picture but for the frame in which codes are to be held. */
export function Cerceve({ baslik, alanDegisti }: Props) {
  return (
    <View
      onLayout={({ nativeEvent }) => alanDegisti?.(cerceveAlani(nativeEvent.layout.height))}
      style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
    >
      <View style={[stiller.maske, stiller.ust]}>
        <Metin role="heading" style={stiller.baslik} tur="baslik">
          {baslik}
        </Metin>
      </View>
      <View style={stiller.bant}>
        <View style={stiller.maske} />
        <View style={stiller.pencere} testID="tarayici-cerceve">
          <View style={stiller.koseler} />
          <View style={stiller.cerceve} />
        </View>
        <View style={stiller.maske} />
      </View>
      <View style={[stiller.maske, { flex: ALT_PAY }]} />
    </View>
  )
}

/** Where the frame lies in a picture of that height, as fractions of it. */
function cerceveAlani(yukseklik: number): OkumaAlani {
  const ust = Math.max(0, yukseklik - BANT) / (1 + ALT_PAY)
  return {
    x: (1 - GENISLIK) / 2,
    y: ust / yukseklik,
    w: GENISLIK,
    h: BANT / yukseklik,
  }
}

const stiller = StyleSheet.create({
  maske: { backgroundColor: MASKE_RENGI, flex: 1 },
  ust: { alignItems: 'center', justifyContent: 'flex-end' },
  // Padding of the mask itself would move the frame away from where it is reckoned to be.
  baslik: { padding: space[4], textAlign: 'center' },
  bant: { flexDirection: 'row', height: BANT },
  pencere: { overflow: 'hidden', width: `${GENISLIK * 100}%` },
  cerceve: {
    borderColor: 'rgba(255, 255, 255, 0.9)',
    borderRadius: KOSE,
    borderWidth: 2,
    flex: 1,
  },
  // A border around the window, of which only the inner corners reach into it.
  koseler: {
    borderColor: MASKE_RENGI,
    borderRadius: 2 * KOSE,
    borderWidth: KOSE,
    inset: -KOSE,
    position: 'absolute',
  },
})
