import { View } from 'react-native'
import { calismaDurumu, fmtPuan, type Place } from '@/domain'
import { GorselliSatir, Metin, useBuyukYazi, useTema } from '@/ui'
import { useReklamGorulme } from './useReklamGorulme'
import { YerRozeti } from './YerRozeti'
import { YerSimgesi } from './YerSimgesi'
import { uzakligi } from './yerTanimi'

type Props = {
  p: Place
  onPress: () => void
  /** The last row of its group has no line under it. */
  son?: boolean
}

/** A place in a list. */
export function DukkanSatiri({ p, onPress, son = false }: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  const kart = useReklamGorulme(p)
  const ayrinti = [
    uzakligi(p),
    p.mahalle ?? p.ilce,
    p.rating !== null && p.reviewCount ? `${fmtPuan(p.rating)} puan` : null,
  ]
  const saat = calismaDurumu(p.openHours)
  const rozet = <YerRozeti yer={p} />
  return (
    <GorselliSatir
      ac={onPress}
      gorsel={<YerSimgesi boyut={40} yer={p} />}
      ref={kart}
      son={son}
      testID={`dukkan-${p.name}`}
    >
      <View style={{ flex: 1, gap: 1 }}>
        <Metin numberOfLines={buyukYazi ? undefined : 1}>{p.name}</Metin>
        <Metin tur="dipnot">{ayrinti.filter(Boolean).join(' · ')}</Metin>
        {saat && (
          <Metin style={saat.acik && { color: renk.success }} tur="dipnot">
            {saat.metin}
          </Metin>
        )}
        {buyukYazi && rozet}
      </View>
      {!buyukYazi && rozet}
    </GorselliSatir>
  )
}
