import { Modal, View } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { fmtDate, type LegalDocument } from '@/domain'
import { Bekleme, Dugme, Metin, Sayfa, useTema } from '@/ui'
import { useSozlesmeMetni } from './sozlesmeSorgulari'

type Props = {
  /** The text to read; nothing while the reader is closed. */
  belge: LegalDocument | null | undefined
  kapat: () => void
}

/** Reads one legal text, over the screen that asks for its acceptance. */
export function SozlesmeMetni({ belge, kapat }: Props) {
  return (
    <Modal
      animationType="slide"
      onRequestClose={kapat}
      presentationStyle="pageSheet"
      visible={Boolean(belge)}
    >
      {/* The sheet begins elsewhere than the screen under it, so it measures its own insets. */}
      <SafeAreaProvider>{belge && <Okuyucu belge={belge} kapat={kapat} />}</SafeAreaProvider>
    </Modal>
  )
}

function Okuyucu({ belge, kapat }: { belge: LegalDocument; kapat: () => void }) {
  const { renk } = useTema()
  const ust = useSafeAreaInsets().top
  const metin = useSozlesmeMetni(belge)
  return (
    <View style={{ backgroundColor: renk.bg, flex: 1, paddingTop: ust }}>
      <View style={BASLIK}>
        <Metin role="heading" style={{ flex: 1 }} tur="baslik">
          {belge.title}
        </Metin>
        <Dugme baslik="Kapat" kucuk onPress={kapat} testID="sozlesme-kapat" tur="sade" />
      </View>
      <Sayfa>
        {metin.data ? (
          <>
            <Metin tur="dipnot">
              Sürüm {belge.version} · {fmtDate(metin.data.publishedAt)}
            </Metin>
            <Metin selectable>{metin.data.bodyMd}</Metin>
            <Metin sayi selectable tur="dipnot">
              SHA-256: {metin.data.sha256}
            </Metin>
          </>
        ) : (
          <Bekleme okumalar={[metin]} />
        )}
      </Sayfa>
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
