import { View } from 'react-native'
import { fmtAdet, type Place } from '@/domain'
import { Bekleme, Dugme, ListeSayfasi, Metin } from '@/ui'
import type { useYerler } from './useYerler'
import { DukkanSatiri } from './yer/DukkanSatiri'

type Props = Omit<ReturnType<typeof useYerler>, 'tumu' | 'bolgeDegisti'> & {
  /** What the places are called together. */
  ad: string
  ac: (yer: Place) => void
}

/** The places in sight on the map, or else all that are known. */
export function Liste({
  okuma,
  yerler,
  bolgede,
  yaricap,
  eksik,
  yoldaki,
  devaminiOku,
  ad,
  ac,
}: Props) {
  const gorunenler = bolgede ?? yerler
  const adet = `${fmtAdet(gorunenler.length)} ${ad}`
  return (
    <View style={{ flex: 1 }} testID="bul-listesi">
      <ListeSayfasi
        anahtar={({ id }) => id}
        devam={
          !bolgede &&
          (yoldaki ? (
            <Bekleme okumalar={[yoldaki]} />
          ) : (
            devaminiOku && (
              <Dugme
                baslik="Daha fazla göster"
                onPress={devaminiOku}
                testID="bul-devam"
                tur="ikincil"
              />
            )
          ))
        }
        kayitlar={gorunenler}
        okumalar={[okuma]}
        satir={(yer, _, son) => <DukkanSatiri onPress={() => ac(yer)} p={yer} son={son} />}
      >
        <Metin tur="dipnot">
          {bolgede
            ? `Haritadaki bölgede ${adet}`
            : eksik || yoldaki
              ? `${yerler[0]?.km == null ? 'İlk' : 'En yakın'} ${adet}`
              : [adet, yaricap && `${yaricap} km içinde`].filter(Boolean).join(' · ')}
        </Metin>
      </ListeSayfasi>
    </View>
  )
}
