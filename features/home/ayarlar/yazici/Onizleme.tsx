import { Platform, ScrollView } from 'react-native'
import { radius, space } from '@/design'
import { type FisSatiri, fisOnizleme, type YaziciAyari } from '@/domain'
import { Metin, useTema } from '@/ui'

type Props = { satirlar: readonly FisSatiri[]; ayar: YaziciAyari }

/** A document as the printer will lay it out. */
export function Onizleme({ satirlar, ayar }: Props) {
  const { renk } = useTema()
  return (
    <ScrollView
      accessibilityLabel="Fiş önizlemesi"
      contentContainerStyle={{ padding: space[3] }}
      horizontal
      style={{ backgroundColor: renk.surface, borderRadius: radius.card, flexGrow: 0 }}
      testID="yazici-onizleme"
    >
      <Metin style={YAZI}>{fisOnizleme(satirlar, ayar).join('\n')}</Metin>
    </ScrollView>
  )
}

const YAZI = {
  fontFamily: Platform.select({ ios: 'Menlo', default: 'monospace' }),
  fontSize: 10,
  lineHeight: 14,
}
