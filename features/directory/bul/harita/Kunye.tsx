import { space } from '@/design'
import { Disari } from '@/features/keys'
import { Metin, Pressable, useTema } from '@/ui'

/** Says what the map may be used for. */
const ADRES = 'https://www.openstreetmap.org/copyright'

/** Names those who made the map, `kenar` points from its lower left corner. The map itself would do so in English. */
export function Kunye({ kenar }: { kenar: number }) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-label="Haritayı hazırlayanlar"
      hitSlop={space[2]}
      onPress={() => void Disari.tarayici(ADRES).catch(() => {})}
      role="link"
      style={{
        backgroundColor: renk.surface,
        borderRadius: 4,
        bottom: kenar,
        left: kenar,
        opacity: 0.85,
        paddingHorizontal: 4,
        position: 'absolute',
      }}
      testID="harita-kunye"
    >
      <Metin maxFontSizeMultiplier={1} style={{ fontSize: 10, lineHeight: 12 }} tur="dipnot">
        {'© OpenMapTiles\n© OpenStreetMap'}
      </Metin>
    </Pressable>
  )
}
