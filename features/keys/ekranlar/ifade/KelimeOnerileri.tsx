import { ScrollView, View } from 'react-native'
import { suggest } from '@/crypto'
import { space } from '@/design'
import { Dugme, Metin, useBuyukYazi } from '@/ui'
import type { IfadeGirdisi } from './IfadeGirisi'

/**
 * Words of the list that begin like the one being typed. Always takes the same room: the page must not
 * move under the finger when a field loses the focus.
 */
export function KelimeOnerileri({ giris }: { giris: IfadeGirdisi }) {
  const { kelimeler, odak, yaz, odaklan } = giris
  // In large text the hint takes two lines.
  const minHeight = useBuyukYazi() ? 72 : 36
  const oneriler = odak === null ? [] : suggest(kelimeler[odak] ?? '')

  function sec(kelime: string) {
    if (odak === null) return
    yaz(odak, kelime)
    odaklan(odak + 1)
  }

  return (
    <View {...ODAGI_KORU} style={{ justifyContent: 'center', minHeight }}>
      {oneriler.length === 0 ? (
        <Metin tur="dipnot">Her kelimenin ilk 4 harfi yeterli.</Metin>
      ) : (
        <ScrollView
          contentContainerStyle={ONERILER}
          horizontal
          keyboardShouldPersistTaps="always"
          showsHorizontalScrollIndicator={false}
        >
          {oneriler.map((kelime) => (
            <Dugme
              baslik={kelime}
              key={kelime}
              kucuk
              onPress={() => sec(kelime)}
              testID={`oneri-${kelime}`}
              tur="ikincil"
            />
          ))}
        </ScrollView>
      )}
    </View>
  )
}

/** In a browser a press would take the focus from the field, and the words away with it. */
const ODAGI_KORU = { onMouseDown: (olay: Event) => olay.preventDefault() } as object

const ONERILER = { alignItems: 'center', gap: space[2] } as const
