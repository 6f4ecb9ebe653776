import type { PropsWithChildren } from 'react'
import { Modal, View } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { Dugme } from '../dugme/Dugme'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'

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
    <Modal
      animationType="slide"
      onRequestClose={sayfa.kapat}
      presentationStyle="pageSheet"
      visible={acik}
    >
      {/* The sheet begins elsewhere than the screen under it, so it measures its own insets. */}
      <SafeAreaProvider>{acik && <Icerik {...sayfa} />}</SafeAreaProvider>
    </Modal>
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
  paddingLeft: space[4],
  paddingTop: space[3],
} as const
