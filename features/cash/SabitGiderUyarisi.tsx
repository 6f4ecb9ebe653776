import { View } from 'react-native'
import { space } from '@/design'
import { type SabitGiderSatiri, sabitGiderUyarisi } from '@/domain'
import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'

export function SabitGiderUyarisi({ vadeler }: { vadeler: readonly SabitGiderSatiri[] }) {
  const git = useGit()
  return (
    <View style={{ gap: space[2] }}>
      <Uyari
        baslik="Günü gelen sabit giderler"
        simge="clock"
        testID="kasa-sabit-kart"
        ton="warning"
      >
        {vadeler.map(sabitGiderUyarisi).join('\n')}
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
