import { ActivityIndicator, View } from 'react-native'
import { space } from '@/design'

export function Yukleniyor() {
  return (
    <View style={{ alignItems: 'center', padding: space[8] }}>
      <ActivityIndicator accessibilityLabel="Yükleniyor" />
    </View>
  )
}
