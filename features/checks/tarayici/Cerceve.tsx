import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import type { OkumaAlani } from '@/domain'
import { Metin } from '@/ui'

const BANT = 230
/** In large text the picture may be so low that its frame has to be lower, too. */
const EN_COK_BANT_PAYI = 0.6
/** What the title takes above the frame, with the phone's own bar. */
const BASLIK_YERI = 90
const GENISLIK = 0.86
const KOSE = 18
const MASKE_RENGI = 'rgba(0, 0, 0, 0.55)'
/** The mask above the frame takes one share of the free height, the one below it more. */
const ALT_PAY = 1.4

type Props = { baslik: string; alanDegisti?: (alan: OkumaAlani) => void }

/** Darkens the camera's picture but for the frame in which codes are to be held. */
export function Cerceve({ baslik, alanDegisti }: Props) {
  const [yukseklik, setYukseklik] = useState(Number.POSITIVE_INFINITY)
  const { ust, bant } = cerceveYeri(yukseklik)
  const adi = (
    <Metin role="heading" style={stiller.baslik} tur="baslik">
      {baslik}
    </Metin>
  )
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        setYukseklik(layout.height)
        alanDegisti?.(cerceveAlani(layout.height))
      }}
      style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
    >
      <View style={[stiller.maske, stiller.ust]}>{ust >= BASLIK_YERI && adi}</View>
      <View style={[stiller.bant, { height: bant }]}>
        <View style={stiller.maske} />
        <View style={stiller.pencere} testID="tarayici-cerceve">
          <View style={stiller.koseler} />
          <View style={stiller.cerceve} />
        </View>
        <View style={stiller.maske} />
      </View>
      <View style={[stiller.maske, { flex: ALT_PAY }]}>{ust < BASLIK_YERI && adi}</View>
    </View>
  )
}

/** Where the frame begins in a picture of that height, and its own height. */
function cerceveYeri(yukseklik: number) {
  const bant = Math.min(BANT, EN_COK_BANT_PAYI * yukseklik)
  return { ust: (yukseklik - bant) / (1 + ALT_PAY), bant }
}

/** The same as fractions of the picture. */
function cerceveAlani(yukseklik: number): OkumaAlani {
  const { ust, bant } = cerceveYeri(yukseklik)
  return { x: (1 - GENISLIK) / 2, y: ust / yukseklik, w: GENISLIK, h: bant / yukseklik }
}

const stiller = StyleSheet.create({
  maske: { backgroundColor: MASKE_RENGI, flex: 1 },
  ust: { alignItems: 'center', justifyContent: 'flex-end' },
  // Padding of the mask itself would move the frame away from where it is reckoned to be.
  baslik: { paddingHorizontal: space[4], paddingVertical: space[3], textAlign: 'center' },
  bant: { flexDirection: 'row' },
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
