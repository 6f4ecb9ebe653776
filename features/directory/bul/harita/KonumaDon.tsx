import { Pressable } from 'react-native'
import { hitTarget, space } from '@/design'
import { Simge, useTema } from '@/ui'

export function KonumaDon({ onPress }: { onPress: () => void }) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-label="Konumuma dön"
      onPress={onPress}
      role="button"
      style={{
        alignItems: 'center',
        backgroundColor: renk.surface,
        borderRadius: hitTarget / 2,
        boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
        height: hitTarget,
        justifyContent: 'center',
        position: 'absolute',
        right: space[3],
        top: space[3],
        width: hitTarget,
      }}
    >
      <Simge ad="location.fill" boyut={22} />
    </Pressable>
  )
}
