import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { Dugme } from '../dugme/Dugme'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { Pencere } from './Pencere'

type Props = PropsWithChildren<{
  acik: boolean
  kapat: () => void
  baslik: string
  /** The line under the title. */
  alt?: string
  testID: string
}>

/** A sheet that slides over the screen. It holds a `Sayfa` or `ListeSayfasi` of its own. */
export function UstSayfa({ acik, ...sayfa }: Props) {
  return (
    <Pencere acik={acik} kapat={sayfa.kapat} tur="sayfa">
      <Icerik {...sayfa} />
    </Pencere>
  )
}

function Icerik({ kapat, baslik, alt, testID, children }: Omit<Props, 'acik'>) {
  const { renk } = useTema()
  const ust = useSafeAreaInsets().top
  return (
    <View style={{ backgroundColor: renk.bg, flex: 1, paddingTop: ust }}>
      <View style={BASLIK}>
        <View style={{ flex: 1 }}>
          <Metin role="heading" tur="baslik">
            {baslik}
          </Metin>
          {alt && <Metin tur="dipnot">{alt}</Metin>}
        </View>
        <Dugme baslik="Kapat" kucuk onPress={kapat} testID={`${testID}-kapat`} tur="sade" />
      </View>
      {children}
    </View>
  )
}

const BASLIK = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  paddingHorizontal: space[4],
  paddingTop: space[3],
} as const
