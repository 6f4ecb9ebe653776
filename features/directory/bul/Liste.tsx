import { View } from 'react-native'
import { fmtAdet, type Place } from '@/domain'
import { ListeSayfasi, Metin } from '@/ui'
import type { useYerler } from './useYerler'
import { DukkanSatiri } from './yer/DukkanSatiri'

type Props = Pick<ReturnType<typeof useYerler>, 'okuma' | 'yerler' | 'bolgede' | 'yaricap'> & {
  /** What the places are called together. */
  ad: string
  ac: (yer: Place) => void
}

/** The places in sight on the map, or else all that are known. */
export function Liste({ okuma, yerler, bolgede, yaricap, ad, ac }: Props) {
  const gorunenler = bolgede ?? yerler
  const adet = `${fmtAdet(gorunenler.length)} ${ad}`
  return (
    <View style={{ flex: 1 }} testID="bul-listesi">
      <ListeSayfasi
        anahtar={({ id }) => id}
        kayitlar={gorunenler}
        okumalar={[okuma]}
        satir={(yer, _, son) => <DukkanSatiri onPress={() => ac(yer)} p={yer} son={son} />}
      >
        <Metin tur="dipnot">
          {bolgede
            ? `Haritadaki bölgede ${adet}`
            : [adet, yaricap && `${yaricap} km içinde`].filter(Boolean).join(' · ')}
        </Metin>
      </ListeSayfasi>
    </View>
  )
}
