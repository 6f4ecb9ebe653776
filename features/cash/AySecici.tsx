import { View } from 'react-native'
import { ayAdi, ayBasi, ayKaydir } from '@/domain'
import { Dugme, Metin, useBuyukYazi } from '@/ui'

interface Props {
  /** "2026-12" */
  ay: string
  setAy: (ay: string) => void
  /** The latest month that may be shown. */
  enGec?: string
}

export function AySecici({ ay, setAy, enGec = ayBasi() }: Props) {
  const buyukYazi = useBuyukYazi()
  const ad = (
    <Metin sayi style={{ textAlign: 'center' }} tur="baslik">
      {ayAdi(ay)}
    </Metin>
  )
  return (
    <View testID="hat-ay">
      {buyukYazi && ad}
      <View style={SIRA}>
        <Dugme
          baslik="‹ Önceki"
          etiket="Önceki ay"
          onPress={() => setAy(ayKaydir(ay, -1))}
          testID="hat-ay-geri"
          tur="sade"
        />
        {!buyukYazi && ad}
        <Dugme
          baslik="Sonraki ›"
          devreDisi={ay >= enGec}
          etiket="Sonraki ay"
          onPress={() => setAy(ayKaydir(ay, 1))}
          testID="hat-ay-ileri"
          tur="sade"
        />
      </View>
    </View>
  )
}

const SIRA = {
  alignItems: 'center',
  flexDirection: 'row',
  justifyContent: 'space-between',
} as const
