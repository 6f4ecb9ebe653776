import { useRouter } from 'expo-router'
import { Text } from 'react-native'
import { useIsletmeBaglami, useOturum } from '@/session'
import { Dugme, Sayfa } from '@/ui'
export function Hesabim() {
  const r = useRouter()
  const o = useOturum()
  const b = useIsletmeBaglami()
  return (
    <Sayfa>
      <Text>Hesabim {o.durum}</Text>
      <Dugme testID="hesap" baslik="hesap" onPress={() => r.push('/hesap')} />
      <Dugme
        testID="isletme-modu"
        baslik="işletme modu"
        onPress={() => {
          b.gorunumSec(false)
          r.replace('/')
        }}
      />
    </Sayfa>
  )
}
export function Baglanti() {
  return <Text>baglanti</Text>
}
export function Bulunamadi() {
  return <Text>bulunamadi</Text>
}
export function baglantiYolu({ path }: { path: string }) {
  return path
}
