import { View } from 'react-native'
import type { Place } from '@/domain'
import { Simge, useTema } from '@/ui'
import { yerSimgesi } from '../../turSimgesi'

type Props = { yer: Pick<Place, 'type' | 'member'>; boyut: number }

/** What kind of business a place is, green for those of the app's own shops. */
export function YerSimgesi({ yer: { type, member }, boyut }: Props) {
  const { renk } = useTema()
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: member ? renk.successSoft : renk.accentSoft,
        borderRadius: boyut / 2,
        height: boyut,
        justifyContent: 'center',
        width: boyut,
      }}
    >
      <Simge
        ad={yerSimgesi({ type })}
        boyut={boyut / 2}
        renk={member ? renk.success : renk.accent}
      />
    </View>
  )
}
