import { useLocalSearchParams } from 'expo-router'
import { useMarkalar, useSifirSatirlari } from '@/features/market'
import { ListeSayfasi, useSayfaAdi } from '@/ui'
import { useSifirListesi } from './useSifirListesi'

/** A shop's view of what stores ask for new phones. */
export function SifirFiyatlar() {
  const { marka } = useLocalSearchParams<{ marka?: string }>()
  const fiyatlar = useSifirSatirlari()
  const markalar = useMarkalar()
  useSayfaAdi(marka)
  return <ListeSayfasi {...useSifirListesi({ fiyatlar, markalar, marka, yol: '/fiyat/sifir' })} />
}
