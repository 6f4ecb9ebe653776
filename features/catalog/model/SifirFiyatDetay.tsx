import { Redirect, useLocalSearchParams } from 'expo-router'

/** An address that leads on to the model's page. */
export function SifirFiyatDetay() {
  const { marka, model, gb } = useLocalSearchParams<{
    marka?: string
    model?: string
    gb?: string
  }>()
  return (
    <Redirect href={{ pathname: '/fiyat/model', params: { marka, model, gb, bolum: 'sifir' } }} />
  )
}
