import { ScrollView, View } from 'react-native'
import { suggest } from '@/crypto'
import { space } from '@/design'
import { Dugme, Metin } from '@/ui'
import type { IfadeGirdisi } from './IfadeGirisi'

/**
 * Words of the list that begin like the one being typed. Always takes the room of one row: the page
 * must not move under the finger when a field loses the focus.
 */
export function KelimeOnerileri({ giris }: { giris: IfadeGirdisi }) {
  const { kelimeler, odak, yaz, odaklan } = giris
  const oneriler = odak === null ? [] : suggest(kelimeler[odak] ?? '')

  function sec(kelime: string) {
    if (odak === null) return
    yaz(odak, kelime)
    odaklan(odak + 1)
  }

  return (
    <View {...ODAGI_KORU}>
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
        {oneriler.length === 0 && <Metin tur="dipnot">Her kelimenin ilk 4 harfi yeterli.</Metin>}
      </ScrollView>
    </View>
  )
}

/** In a browser a press would take the focus from the field, and the words away with it. */
const ODAGI_KORU = { onMouseDown: (olay: Event) => olay.preventDefault() } as object

const ONERILER = { alignItems: 'center', gap: space[2], minHeight: 36 } as const
