import { hitTarget, space } from '@/design'
import { Pressable, Simge, useTema } from '@/ui'
import { yuzer } from '../yer/YuzenKart'

/** Leads the map back to the user. */
export function KonumaDon({ onPress }: { onPress: () => void }) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-label="Konumuma dön"
      onPress={onPress}
      role="button"
      style={{
        ...yuzer(renk),
        alignItems: 'center',
        borderRadius: hitTarget / 2,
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
