import { Text } from 'react-native'
import { dene } from '@/domain'
export default function Rota() {
  return <Text>{dene}</Text>
}
