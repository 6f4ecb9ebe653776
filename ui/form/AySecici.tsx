import { View } from 'react-native'
import { ayAdi, ayBasi, ayKaydir } from '@/domain'
import { Dugme } from '../dugme/Dugme'
import { Metin } from '../yazi/Metin'
import { useBuyukYazi } from '../yazi/yazi'
import { useEnYeni } from './useEnYeni'

interface Props {
  /** "2026-12" */
  ay: string
  setAy: (ay: string) => void | Promise<void>
  /** The latest month that may be shown. */
  enGec?: string
}

/** Leads from one month to the next. */
export function AySecici({ ay, setAy, enGec = ayBasi() }: Props) {
  // In large text only the signs leave room for the month.
  const yalnizIsaret = useBuyukYazi()
  const degistir = useEnYeni(ay, setAy)
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row' }} testID="hat-ay">
      <Dugme
        baslik={yalnizIsaret ? '‹' : '‹ Önceki'}
        etiket="Önceki ay"
        hizli
        onPress={() => degistir((onceki) => ayKaydir(onceki, -1))}
        testID="hat-ay-geri"
        tur="sade"
      />
      <Metin sayi style={{ flex: 1, textAlign: 'center' }} tur="baslik">
        {ayAdi(ay)}
      </Metin>
      <Dugme
        baslik={yalnizIsaret ? '›' : 'Sonraki ›'}
        devreDisi={ay >= enGec}
        etiket="Sonraki ay"
        hizli
        onPress={() => degistir((onceki) => (onceki < enGec ? ayKaydir(onceki, 1) : onceki))}
        testID="hat-ay-ileri"
        tur="sade"
      />
    </View>
  )
}
