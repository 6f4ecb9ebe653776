import { View } from 'react-native'
import { ayAdi, ayBasi, ayKaydir } from '@/domain'
import { Dugme, Metin } from '@/ui'

interface Props {
  /** "2026-12" */
  ay: string
  setAy: (ay: string) => void
  /** The latest month that may be shown. */
  enGec?: string
}

export function AySecici({ ay, setAy, enGec = ayBasi() }: Props) {
  return (
    <View style={SIRA} testID="hat-ay">
      <Dugme
        baslik="‹ Önceki"
        onPress={() => setAy(ayKaydir(ay, -1))}
        testID="hat-ay-geri"
        tur="sade"
      />
      <Metin sayi style={{ flex: 1, textAlign: 'center' }} tur="baslik">
        {ayAdi(ay)}
      </Metin>
      <Dugme
        baslik="Sonraki ›"
        devreDisi={ay >= enGec}
        onPress={() => setAy(ayKaydir(ay, 1))}
        testID="hat-ay-ileri"
        tur="sade"
      />
    </View>
  )
}

const SIRA = { alignItems: 'center', flexDirection: 'row' } as const
