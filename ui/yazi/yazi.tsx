// Text and text input as the platform draws them, enlarged by the phone's own text size.
import { useWindowDimensions } from 'react-native'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

export { Text, TextInput } from 'react-native'

export function useBuyukYazi(): boolean {
  const { width, fontScale } = useWindowDimensions()
  return buyukYaziMi(fontScale) || yerDarMi(width, fontScale)
}
