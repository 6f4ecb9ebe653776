import { hitTarget, space } from '@/design'
import { Basilan, Metin, Simge, useTema } from '@/ui'

type Props = { metin: string; isaretli: boolean; degistir: () => void; testID: string }

/** A statement that the owner ticks before going on. */
export function IsaretSatiri({ metin, isaretli, degistir, testID }: Props) {
  const { renk } = useTema()
  return (
    <Basilan
      aria-checked={isaretli}
      aria-label={metin}
      olcek={0.985}
      onPress={degistir}
      role="checkbox"
      stil={() => SATIR}
      testID={testID}
    >
      <Simge
        ad={isaretli ? 'checkmark.square.fill' : 'square'}
        boyut={24}
        renk={isaretli ? renk.accent : renk.textTertiary}
      />
      <Metin style={{ flex: 1 }}>{metin}</Metin>
    </Basilan>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: hitTarget + 8,
  paddingHorizontal: space[4],
  paddingVertical: space[3],
} as const
