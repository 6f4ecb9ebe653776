import { View } from 'react-native'
import { space } from '@/design'
import { sabitGiderUyarisi } from '@/domain'
import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'
import { useSabitGider } from './sorgular'

/** The fixed expenses that are due. Without a readable answer the day does without them. */
export function SabitGiderUyarisi() {
  const git = useGit()
  const { data } = useSabitGider()
  const bekleyen = data?.ozet.bekleyen ?? []
  if (!bekleyen.length) return null
  return (
    <View style={{ gap: space[2] }}>
      <Uyari
        baslik="Günü gelen sabit giderler"
        simge="clock"
        testID="kasa-sabit-kart"
        ton="warning"
      >
        {bekleyen.map(sabitGiderUyarisi).join('\n')}
      </Uyari>
      <Dugme
        baslik="Sabit giderleri aç"
        onPress={() => git('/kasa/sabit')}
        testID="kasa-sabit-ac"
        tur="ikincil"
      />
    </View>
  )
}
