import { useRouter } from 'expo-router'
import { space } from '@/design'
import { Simge } from '../simge/Simge'
import { Basilan } from './Basilan'

/** The header's way back, where the stack has none of its own. */
export function GeriDugmesi({ testID }: { testID?: string }) {
  const router = useRouter()
  return (
    <Basilan
      accessibilityLabel="Geri"
      hitSlop={12}
      hizli
      onPress={() => router.back()}
      role="button"
      stil={() => ({ paddingLeft: space[2], paddingRight: space[3], paddingVertical: space[2] })}
      testID={testID}
    >
      <Simge ad="chevron.left" boyut={22} />
    </Basilan>
  )
}
