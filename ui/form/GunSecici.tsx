import { View } from 'react-native'
import { gunAdi, gunKaydir } from '@/domain'
import { Dugme } from '../dugme/Dugme'
import { useBugun } from '../veri/useBugun'
import { Metin } from '../yazi/Metin'
import { useEnYeni } from './useEnYeni'

type Props = {
  /** "2026-12-17" */
  gun: string
  sec: (gun: string) => void
  testID: string
  /** Begins the names of the two buttons, where that isn't the row's own. */
  tuslarID?: string
}

/** Leads from one business day to the next, as far as today. */
export function GunSecici({ gun, sec, testID, tuslarID = testID }: Props) {
  const bugun = useBugun()
  const degistir = useEnYeni(gun, sec)
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row' }} testID={testID}>
      <Dugme
        baslik="‹"
        etiket="Önceki gün"
        hizli
        onPress={() => degistir((onceki) => gunKaydir(onceki, -1))}
        testID={`${tuslarID}-geri`}
        tur="sade"
      />
      <Metin style={{ flex: 1, textAlign: 'center' }} tur="baslik">
        {gunAdi(gun)}
      </Metin>
      <Dugme
        baslik="›"
        devreDisi={gun >= bugun}
        etiket="Sonraki gün"
        hizli
        onPress={() => degistir((onceki) => (onceki < bugun ? gunKaydir(onceki, 1) : onceki))}
        testID={`${tuslarID}-ileri`}
        tur="sade"
      />
    </View>
  )
}
